#pragma once

#include <optional>

#include "data/gift_data.h"
#include "kit/events/event_form.h"
#include "kit/events/ranking_list.h"
#include "kit/events/ranking_row.h"

namespace game {

// Explains the trophy competition. Its button starts no level: that is done on the map.
class CompetitionStartUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  void Init();
};

class CompetitionItem : public RankingRow {
 public:
  using RankingRow::RankingRow;
  void RefreshData() override;

 private:
  void ShowReward(int rank);
};

// The trophy ranking. In its end stage the only way out is the claim, or the close button once a claim has failed.
class CompetitionUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;

  void Init(bool endStage);

 private:
  void Draw(bool endStage, RankingList::Scroll scroll);
  void Receive();
  void OnClaimed(const std::optional<GiftContent>& items);
};

}  // namespace game
