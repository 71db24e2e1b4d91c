#pragma once

#include <optional>

#include "frame/forms/base_item.h"
#include "home/map/map_layout.h"

namespace game {

class MapAvatarBtn;
class ScrollRectBase;
class SlideList;
struct MessageMapPage;

// The map page: all levels from the bottom upwards, and the player's avatar on the newest.
class LogonUIForm : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("pushedBack", NumberOfLevelsPushedBack), f("glow", glowTemplate); }
  void Create() override;
  void Init() override;
  void Update() override;

  // The last row of the sheet, on which the avatar stands only during a trophy competition.
  int TrophyLevel() const;
  float SpecifyLevelHeighr(int level) const { return layout.PositionOf(level).y; }
  // The button that shows the level now; null while its segment is far out of view.
  engine::Object* FindlevelObj(int level) const;
  // Brings a level to the middle of the screen, as far as the map's ends allow.
  void SpecifiedLevelLocation(int level, bool animation);
  void Avatar(int level);

  bool IsSlidering() const;
  // For the buttons on the map. A tap that only catches the rolling map is refused, and a coin level is played once.
  bool RefusesTap() const;
  bool CanOpen(int level) const;
  void OpenLevel(int level, std::function<void()> whenClosed = {}) const;

 private:
  int NewestLevel() const;
  void LayOut();
  void Cloud();
  void MessageMapRefreshPage(const MessageMapPage& row);
  void MessageMapReturnCurrentLevel(std::optional<int> level);

  void MoveAvatar();
  void Arrive(int level);
  void StandOn(int level);
  void OpenButton(int level) const;
  void MarkCurrentButton();
  void LevelCanvasManage(engine::Object* button);
  void CurrentAvatarEffect(engine::Object* button);
  void ShowLevelFrontUIForm(int level);

  void ShowGlow() const;
  void AvatarMainUp();
  void AvatarMainDown();

  int NumberOfLevelsPushedBack = 0;
  std::string glowTemplate;

  engine::Ref<ScrollRectBase> scrollView;
  engine::Ref<SlideList> slideList;
  engine::Ref<MapAvatarBtn> avatar, avatarMainUp, avatarMainDown;
  MapLayout layout;

  int avatarLevel = 0;                                        // 0 while it walks
  engine::Ref<engine::Object> crrLevel, effect_guanka_anniu;  // its button, and the glow on that
  bool AvatarDisplay = true;                                  // The avatar is within the view.
  engine::Handle scroll, walk;
};

}  // namespace game
