#pragma once

#include <string>

#include "kit/events/event_form.h"
#include "kit/events/ranking_list.h"
#include "kit/events/ranking_row.h"

namespace game {

class CrownCompetition;

class CrownRow : public RankingRow {
 public:
  using RankingRow::RankingRow;

 protected:
  void Draw(const CrownCompetition& competition);
};

class IndividualCompetitionItem : public CrownRow {
 public:
  using CrownRow::CrownRow;
  void RefreshData() override;
};

class DoublingIndividualCompetitionItem : public CrownRow {
 public:
  using CrownRow::CrownRow;
  void RefreshData() override;
};

// A crown ranking, and after the end its result. A gift must be claimed; without one, closing ends the competition.
class CrownRankingForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Fields(auto& f) { EventForm::Fields(f), f("row", rowPool); }
  void Create() override;

 protected:
  void Open(CrownCompetition& shown);
  bool OffersClaim() const { return Bind("_Play").Active(); }
  // Pays the rank's gift and unwraps it. False if none was due.
  bool ClaimAndShow(bool announce, Action then);
  // Closes the form, unless a gift must be claimed first. Returns `continuation`.
  Action Leave();

 private:
  virtual void Explain() = 0;
  virtual void Claim() = 0;

  void Draw(RankingList::Scroll scroll);
  void DrawResult();

  std::string rowPool;
  CrownCompetition* competition = nullptr;
};

class IndividualCompetitionUIForm : public CrownRankingForm {
 public:
  using CrownRankingForm::CrownRankingForm;

  void Init();

 private:
  void Explain() override;
  void Claim() override;
};

class DoublingIndividualCompetitionUIForm : public CrownRankingForm {
 public:
  using CrownRankingForm::CrownRankingForm;

  void Init();

 private:
  void Explain() override;
  void Claim() override;
};

}  // namespace game
