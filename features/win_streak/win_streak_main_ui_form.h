#pragma once

#include <string_view>

#include "frame/forms/base_item.h"
#include "kit/events/event_form.h"

namespace engine {
class Rect;
}

namespace game {

class ScrollView;
struct WinStreakActivityInfo;

// The player in a submarine.
class WinStreakAvatar : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void Init() override;
  void DriftAnimation() { PlayAnimation("idle"); }
  void MoveAnimation() { PlayAnimation("up"); }

 private:
  void PlayAnimation(std::string_view name);
};

// Swims to and fro. Its picture faces right.
class WinStreakFishSpine : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("speed", speed), f("startX", startX), f("endX", endX); }
  void Update() override;

 private:
  float speed = 10, startX = -360, endX = 360;
};

// The streak as a path from the bottom of a glass to its rim. The back key doesn't close it.
class WinStreakMainUIForm : public EventForm {
 public:
  enum class AnimationType {
    Normal = 0,      // The avatar catches up with the streak.
    FirstEnter = 1,  // The view travels down from the last gift.
    Reward = 2,      // As `Normal`; then the form gives way to the gifts that are due.
    Failure = 3,     // The avatar sinks, and the form closes.
  };

  using EventForm::EventForm;
  void Fields(auto& f) { EventForm::Fields(f), f("numberHeight", numberHeight), f("viewShare", viewShare); }
  void Create() override;
  void LateUpdate() override;

  void Init(AnimationType animationType);
  void Close(bool nextPopUp);

 private:
  void BuildPath(const WinStreakActivityInfo& activity);
  void InitSlider();

  // Where a level's number is, from the content's top. A level beyond the path has the position of the last one.
  float HeightOf(int level) const;
  engine::Vec2 GetAvatarPosition(int level) const;
  engine::Vec2 GetScrollViewContentH(int level) const;
  void StandAt(int level);

  engine::Routine Open(AnimationType animationType, int shownLast);
  engine::Routine DoAvatarMoveTween(int startLevel, int endLevel);
  engine::Routine Descend();
  void CheckReward();

  float numberHeight = 0;  // above the foot of its row
  float viewShare = 0.5f;  // the part of the view that lies above the avatar
  engine::Ref<ScrollView> m_ScrollView;
  engine::Ref<engine::Rect> m_Content;
  engine::Ref<WinStreakAvatar> avatar;
  int levelCount = 0;
};

}  // namespace game
