// The forms around the challenge's lake. An action that a form takes may be empty, and runs when the player is through.
#pragma once

#include <vector>

#include "kit/events/event_form.h"

namespace game {

class HeadItem;

class MagmaStartUIForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;
  void Init();

 private:
  void Play() override;
};

// The wait after a loss.
class MagmaFailUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }
  void Init();
};

class MagmaTutorialUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void Init(Action action) { continuation = std::move(action); }
};

// A form whose parts pop up one after another, a crowd of avatars among them.
class MagmaShowForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Hiding() override;

 protected:
  struct Member {
    HeadItem* head;
    float scale;  // as the template has it
  };

  void BindCrowd(std::string_view name);
  // Hides the part now, and after `delay` lets it swell and settle. `atLargest` and `atRest` may be empty.
  void PopUp(std::string_view name, float delay, float settleTime, Action atLargest = {}, Action atRest = {});
  void Arrive(const Member& member, float delay, float settleTime);

  std::vector<Member> crowd;
};

// Shows the players as they gather for a run.
class MagmaJoinUIForm : public MagmaShowForm {
 public:
  using MagmaShowForm::MagmaShowForm;
  void Create() override;
  void Init(Action action);

 private:
  void CountPlayers();
};

// Shows the finalists and the player's share, which the last win has paid.
class MagmaRewardUIForm : public MagmaShowForm {
 public:
  using MagmaShowForm::MagmaShowForm;
  void Create() override;
  void OnClose() override;
  void Init(Action action);

 private:
  void Collect();

  int coins = 0;
  bool collected = false;
};

}  // namespace game
