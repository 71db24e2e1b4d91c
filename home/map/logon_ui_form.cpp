#include "home/map/logon_ui_form.h"

#include <algorithm>

#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/map_lands.h"
#include "data/sheets/levels.h"
#include "engine/content/template.h"
#include "engine/core/scene.h"
#include "engine/ui/canvas.h"
#include "engine/ui/rect.h"
#include "features/collection/collect_activity_services.h"
#include "features/collection/names.h"
#include "features/mystery_box/names.h"
#include "features/trophy/competition_services.h"
#include "features/trophy/competition_ui_form.h"
#include "features/trophy/names.h"
#include "frame/animation/tools_animation.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/topics.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "frame/forms/show_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/layout/coordinate_transformation.h"
#include "frame/layout/screen_safe_area_services.h"
#include "frame/layout/ugui_screen.h"
#include "frame/resources/object_pool_mgr.h"
#include "home/map/competition_panel.h"
#include "home/map/map_avatar_btn.h"
#include "home/map/map_head_up.h"
#include "home/map/map_item.h"
#include "home/map/map_level_btn.h"
#include "kit/guide/guide_mrg.h"
#include "kit/pager/scroll_rect_base.h"
#include "kit/people/head_item.h"
#include "levelflow/entry/level_front_ui_form.h"
#include "levelflow/level_entry.h"

namespace game {
namespace {

using engine::Rect;
using engine::Vec2;

constexpr float kAvatarDelay = 0.5f, kWalkSeconds = 0.6f;
constexpr Vec2 kStanding{0, 60}, kHopping{0, 100};  // above the button
constexpr float kSkyAboveTrophy = 676, kLowSkyAboveTrophy = 576, kTrophyHeight = 130;
constexpr float kWideMap = 1590;               // has room beside the counters
constexpr Vec2 kRibbonBesideThem{0.28f, 140};  // in widths from the middle, where the path goes on
constexpr float kScreensPerSecond = 50;
constexpr float kMaxTappableSpeed = 300;
constexpr float kTopBadgeDrop = 110, kCollectBarHeight = 130, kBottomBadgeRise = 180;
constexpr int kCurrentButtonOrder = 2;

}  // namespace

void LogonUIForm::Create() {
  scrollView = Bind<ScrollRectBase>("Scroll View");
  slideList = scrollView->Content().object.Need<SlideList>();
  avatar = Bind<MapAvatarBtn>("Avatar");
  avatarMainUp = Bind<MapAvatarBtn>("AvatarMainUp");
  avatarMainDown = Bind<MapAvatarBtn>("AvatarMainDown");
}

void LogonUIForm::Init() {
  ReceiveMessage(ProConst::MESSAGE_MAP_RETURN_CYRRENT_LEVEL, this, &LogonUIForm::MessageMapReturnCurrentLevel);
  ReceiveMessage(ProConst::MESSAGE_MAP_MOVE_AVATAR, this, &LogonUIForm::MoveAvatar);
  ReceiveMessage(ProConst::MESSAGE_COMPETITION_UPDATE, [this] {
    const GroupType state = context.Get<CompetitionServices>().GetGroupType();
    if (state == GroupType::EndActivity) Avatar(NewestLevel());
  });
  ReceiveMessage(ProConst::MESSAGE_MAP_REFRESH_PAGE, this, &LogonUIForm::MessageMapRefreshPage);
  ReceiveMessage(ProConst::MESSAGE_MAP_SPECIFIED_LEVEL_AVATAR, [this] { Avatar(NewestLevel()); });

  LayOut();
  Cloud();
  SpecifiedLevelLocation(NewestLevel(), /*animation=*/false);
  engine::Sequence(object).Wait(kAvatarDelay).Then([this] { Avatar(NewestLevel()); }).Go();
  for (const auto& pin : {avatar, avatarMainUp, avatarMainDown})
    pin->object.Need<HeadItem>("Head").Init(/*redDot=*/false);
  avatarMainUp->Init();
  avatarMainDown->Init();
  Bind<MapHeadUp>("HeadUp").Init();
  SendMessage(ProConst::MESSAGE_MAIN_COLLECT_INIT);
  Bind<CompetitionPanel>("HeadUp").Init();
}

int LogonUIForm::TrophyLevel() const { return static_cast<int>(context.tables.GetList<Level::Sheet1>().size()); }

int LogonUIForm::NewestLevel() const { return context.Get<AllLevelData>().CurrentMaxLevel(); }

// The segments are measured while they wait in their pools.
void LogonUIForm::LayOut() {
  std::vector<MapSegmentShape> shapes;
  for (const char* pool : ProConst::LEVEL_MAP_ITEM) {
    shapes.push_back(context.pools.PreloadingPrefab(pool, 1).Need<MapItem>().Shape());
  }
  layout = MapLayout(std::move(shapes), TrophyLevel(), NumberOfLevelsPushedBack, slideList->GetScale());
  slideList->mCount = layout.GetMapNum() + 1;
  slideList->Init();
}

void LogonUIForm::Cloud() {
  // A wide screen makes the trophy larger, but not the clouds above it.
  const float trophy = SpecifyLevelHeighr(TrophyLevel()) + kTrophyHeight * (slideList->GetScale() - 1);
  Rect& list = scrollView->Content();
  list.SetHeight(trophy + (list.Height() < trophy + kSkyAboveTrophy ? kLowSkyAboveTrophy : kSkyAboveTrophy));
  Rect& cloud = Bind<Rect>("Cloud");
  cloud.SetWidth(list.Width());
  cloud.object.SetPosition({list.Width() / 2, trophy});
  if (list.Width() < kWideMap) return;
  Bind<Rect>("Ribbon").SetAnchored({kRibbonBesideThem.x * list.Width(), kRibbonBesideThem.y});
}

void LogonUIForm::MessageMapRefreshPage(const MessageMapPage& row) {
  if (const MapMinMaxLevel* levels = layout.Levels(row.id)) {
    row.obj->Init(levels->MinLevel, row.mMaxIndex, row.mMaxShowCount, levels->NumberOfLevelsPushedBack);
    const auto land = [this](int segment) { return LandOf(context.tables, layout.FirstLevel(segment)).Land; };
    row.obj->Dress(land(row.id), land(std::max(row.id - 1, 0)), land(row.id + 1));
  }
  MarkCurrentButton();
}

engine::Object* LogonUIForm::FindlevelObj(int level) const {
  const std::optional<MapLayout::Spot> spot = layout.Find(level);
  if (!spot) return nullptr;
  for (const auto& row : slideList->Rows()) {
    const MapItem* segment = row->object.Need<MapSliderItem>().Showing(spot->segment);
    if (segment) return &segment->GetChildObj(spot->button);
  }
  return nullptr;
}

void LogonUIForm::MessageMapReturnCurrentLevel(std::optional<int> level) {
  if (level) Bind("WonLevel").SetPosition(layout.PositionOf(std::min(*level, TrophyLevel())));
  SpecifiedLevelLocation(level.value_or(NewestLevel()), /*animation=*/true);
}

// The list's position counts from the view's upper left corner.
void LogonUIForm::SpecifiedLevelLocation(int level, bool animation) {
  const float screen = context.screen.UGUIScreenSize.y;
  Rect& list = scrollView->Content();
  const float hidden = std::clamp(SpecifyLevelHeighr(level) - screen / 2, 0.0f, std::max(list.Height() - screen, 0.0f));
  const Vec2 target{0, -hidden - screen};
  scroll.Stop();
  scrollView->StopMovement();
  if (animation) {
    const float seconds = std::abs(hidden - screen + list.object.Position().y) / (screen * kScreensPerSecond);
    scroll = context.animations.AddAnimation(ToolsAnimation::ToolsDOLocalMove(list.object, target, seconds));
  } else {
    list.object.SetPosition(target);
    slideList->UpdateSlideList();
  }
}

bool LogonUIForm::IsSlidering() const { return std::abs(scrollView->velocity.y) > kMaxTappableSpeed; }

bool LogonUIForm::RefusesTap() const {
  if (IsSlidering()) scene.log.Info("滑动中不可点击");
  return IsSlidering();
}

bool LogonUIForm::CanOpen(int level) const {
  if (KindOfMapLevel(context, level) != LevelBtnEnum::GoldLevels) return true;
  const LevelData* progress = context.Get<AllLevelData>().GetLevelDic(level);
  return progress && progress->Type == LevelBtnType::Unlock;
}

void LogonUIForm::OpenLevel(int level, std::function<void()> whenClosed) const {
  if (auto* form = context.ui.ShowUIForms<LevelFrontUIForm>()) form->Init(level, std::move(whenClosed));
}

// --- The avatar.

void LogonUIForm::Avatar(int level) {
  level = std::min(level, TrophyLevel() - 1);
  avatar->KliiDriftAnimation();
  avatar->SetLocalPosition(layout.PositionOf(level) + kStanding);
  avatar->OpenLevel();
  StandOn(level);
}

void LogonUIForm::StandOn(int level) {
  avatarLevel = level;
  avatar->object.SetActive(true);
  avatar->DriftAnimation();
  MarkCurrentButton();
  OpenButton(level);
}

void LogonUIForm::OpenButton(int level) const {
  if (engine::Object* button = FindlevelObj(level)) button->Need<MapLevelBtn>().Open();
}

// Segments come and go as the map scrolls, so the mark is updated whenever a row changes.
void LogonUIForm::MarkCurrentButton() {
  if (engine::Object* button = FindlevelObj(avatarLevel); crrLevel != button) {
    LevelCanvasManage(button);
    CurrentAvatarEffect(button);
  }
  SendMessage(ProConst::MESSAGE_REVISE_SORT_ORDER);
}

// Lifts the button above its neighbours.
void LogonUIForm::LevelCanvasManage(engine::Object* button) {
  if (crrLevel) crrLevel->Remove(crrLevel->Need<engine::Canvas>());
  crrLevel = button;
  if (button) button->Add<engine::Canvas>().order = kCurrentButtonOrder;
}

// The glow is created each time, because it is lost with the map segment that it lies in.
void LogonUIForm::CurrentAvatarEffect(engine::Object* button) {
  if (effect_guanka_anniu) effect_guanka_anniu->Destroy();
  if (button == nullptr) return;
  effect_guanka_anniu = engine::Instantiate(glowTemplate, *button);
  effect_guanka_anniu->SetIndex(0);
  // The trophy stands on its button.
  if (avatarLevel == TrophyLevel()) effect_guanka_anniu->SetPosition({0, kTrophyHeight / 2});
  ShowGlow();
}

void LogonUIForm::ShowGlow() const {
  if (effect_guanka_anniu) effect_guanka_anniu->SetActive(AvatarDisplay);
}

void LogonUIForm::MoveAvatar() {
  const bool toTrophy = context.Get<CompetitionServices>().IsPopUp();
  const int level = toTrophy ? TrophyLevel() : NewestLevel();
  if (!toTrophy && level >= TrophyLevel()) return OccludeUIForm::ResetUIForm(context);

  avatar->KliiDriftAnimation();
  avatarLevel = 0;
  LevelCanvasManage(nullptr);
  CurrentAvatarEffect(nullptr);
  OpenButton(level);
  const Vec2 button = layout.PositionOf(level);
  const auto path = engine::Path::Polyline({avatar->object.Position(), button + kHopping, button + kStanding});
  walk.Stop();
  walk =
      engine::Sequence(object).Follow(avatar->object, path, kWalkSeconds).Then([this, level] { Arrive(level); }).Go();
}

void LogonUIForm::Arrive(int level) {
  OccludeUIForm::ResetUIForm(context);
  StandOn(level);
  auto& guides = context.Get<GuideMrg>();
  if (!guides.IsGuide(ProConst::MAIN_UI_FROMS)) return ShowLevelFrontUIForm(level);
  guides.AddActionDic(ProConst::MAIN_UI_FROMS, [page = engine::Ref(this), level] {
    if (page) page->ShowLevelFrontUIForm(level);
  });
  guides.IsStartGuide(ProConst::MAIN_UI_FROMS);
}

void LogonUIForm::ShowLevelFrontUIForm(int level) {
  const auto offerMysteryBox = [&messages = context.messages] { messages.SendMessage(ProConst::MESSAGE_MYSTERY_BOX); };
  if (auto& competition = context.Get<CompetitionServices>(); competition.IsPopUp()) {
    competition.SetPopUp();
    ShowForm<CompetitionStartUIForm>(context);
    offerMysteryBox();
    SendMessage(ProConst::MESSAGE_COMPETITION_MAIN_SHOW);
  } else if (NewestLevel() > context.tables.Tunable("LevelFrontNotPop").Consume) {
    offerMysteryBox();
  } else {
    OpenLevel(level, offerMysteryBox);
  }
}

// --- The pins at the edges.

void LogonUIForm::Update() {
  if (!avatar->object.Active()) return;
  const Rect& page = Rect::Of(object);
  const float y = CoordinateTransformation::CalPositionAt(Rect::Of(avatar->object), page).y;
  const bool above = y > page.Height() / 2, below = y < -page.Height() / 2;
  if (above && !avatarMainUp->object.Active()) AvatarMainUp();
  if (below && !avatarMainDown->object.Active()) AvatarMainDown();
  avatarMainUp->object.SetActive(above);
  avatarMainDown->object.SetActive(below);
  AvatarDisplay = !above && !below;
  ShowGlow();
}

void LogonUIForm::AvatarMainUp() {
  const float safeTop = context.Get<ScreenSafeAreaServices>().GetTopSafeArea(Rect::Of(object));
  const bool collecting = context.Get<CollectActivityServices>().IsRunning();
  avatarMainUp->SetLocalPosition({0, safeTop - kTopBadgeDrop - (collecting ? kCollectBarHeight : 0)});
}

void LogonUIForm::AvatarMainDown() {
  const Rect& page = Rect::Of(object);
  const float unsafe = std::abs(context.Get<ScreenSafeAreaServices>().GetBottomSafeArea(page));
  avatarMainDown->SetLocalPosition({0, -page.Height() / 2 + kBottomBadgeRise + unsafe});
}

}  // namespace game
