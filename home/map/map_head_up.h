#pragma once

#include <functional>
#include <vector>

#include "frame/forms/base_item.h"

namespace game {

// The bars and columns around the map. They leave the screen before the return from a level and swing back in.
class MapHeadUp : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) {
    f("upDownWait", upDown.WaitTime), f("upDownTime", upDown.EntryTime);
    f("upDownMove", upDown.Move), f("upDownResilience", upDown.ResilienceMove);
    f("leftRightWait", leftRight.WaitTime), f("leftRightTime", leftRight.EntryTime);
    f("leftRightMove", leftRight.Move), f("leftRightResilience", leftRight.ResilienceMove);
    f("waiting", HomeScreenWaiting);
  }
  void Init() override;

  void ExitAnimation();
  // `callback` may be empty. It is called even if the map is hidden.
  void EnterAnimation(const std::function<void()>& callback);

 private:
  struct Entry {
    float WaitTime = 0, EntryTime = 0, Move = 0, ResilienceMove = 0;
  };
  struct Piece {
    // Moves it along its own axis only, so that other code can place it along the other one.
    void SetAway(float distance);

    engine::Ref<engine::Object> object;
    engine::Vec2 outwards;
    const Entry* entry = nullptr;
    float away = 0;
    engine::Handle motion{};
  };

  void CollectActivitye();
  void PlaceColumns(bool belowCollectBar);
  void MessageUpdateTeamFreeLives();

  Entry upDown, leftRight;
  float HomeScreenWaiting = 0;
  std::vector<Piece> pieces;
};

// Shrinks the columns "Left" and "Right" where one of them would come nearer to this object's lower edge than `Higth`.
class ColumnScale : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("height", Higth); }
  void Create() override;
  void Update() override;

 private:
  float Higth = 0;
  engine::Ref<engine::Object> LeftObj, RightObj;
};

}  // namespace game
