#pragma once

#include <string>
#include <vector>

#include "features/magma/magma_activity_services.h"
#include "kit/events/event_form.h"

namespace game {

class MagmaHeadItem;
class MagmaRock;

// The challenge's lake: a crowd of avatars, the player first, on the rock of the step that has been reached.
class MagmaUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Fields(auto& f) { EventForm::Fields(f), f("avatar", avatarTemplate); }
  void Create() override;
  void Hiding() override;
  void OnClose() override;

  // With an outcome it plays what the last level has done. `action`, which may be empty, runs when the form is left or,
  // after the seventh step, when the finish form is left.
  void Init(Action action, MagmaActivityVictoryOrFailEnum outcome);

  // How many avatars stand for the players that are left.
  static int HeadNum(const MagmaActivityData& run);

 private:
  void Show(int step, int players);
  void ShowHead(const MagmaActivityData& run);
  void ShowRock(int step);
  void VictoryCollectAnimations(const MagmaActivityData& current, const MagmaActivityData& old);
  void FailCollectAnimations(const MagmaActivityData& old);
  void Hop(MagmaHeadItem& avatar, int step, int slot, float delay);
  void Drop(MagmaHeadItem& avatar, int step, int point, float delay);
  void Carry(MagmaHeadItem& avatar, const engine::Object& to, float delay);
  void SinkRockOf(int step, float delay);
  void Finish();
  void Explain();
  void Clear();

  std::string avatarTemplate;
  std::vector<MagmaRock*> rocks;  // that of step 1 first
  std::vector<engine::Ref<MagmaHeadItem>> headItems;
  bool lastClimb = false;
};

}  // namespace game
