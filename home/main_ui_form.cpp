#include "home/main_ui_form.h"

#include "account/cloud/cloud_archive_service.h"
#include "account/identity/strategy_info_services.h"
#include "analytics/tracker.h"
#include "data/all_level_data.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "engine/ui/ui.h"
#include "features/ranking/leaderboard_interface_service.h"
#include "features/teams/forms/team_ui_form.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/pop_up_positions.h"
#include "frame/constants/topics.h"
#include "frame/dialogs/game_quit_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/sound_mgr.h"
#include "frame/time/time_mgr.h"
#include "home/map/logon_ui_form.h"
#include "home/navigation/navigation.h"
#include "kit/pager/home_pages.h"
#include "kit/pager/scroll_rect_base.h"
#include "kit/pop_ups/pop_up_services.h"

namespace game {
namespace {

constexpr int kPageSlots = 7;

void TrackTeamPage(Context& context) {
  const auto word = [](bool yes) { return yes ? "True" : "False"; };
  const auto& teams = context.Get<TeamServices>();
  const bool knowsTeams = teams.GetTeamQuery() && !teams.GetTeamQuery()->teamBaseInfoList.empty();
  context.Get<Tracker>().TrackEvent(ProConst::ENTER_CLUB_MAIN,
                                    {engine::ToText(context.Get<AllLevelData>().CurrentMaxLevel()),
                                     word(!teams.GetTeamID().empty()), teams.GetTeamID(), word(knowsTeams)});
}

}  // namespace

void MainUIForm::Create() { scrollRectBase = Bind<ScrollRectBase>("Pager"); }

void MainUIForm::Init() {
  scrollRectBase->Drag = std::bind_front(&Navigation::Drag, &Bind<Navigation>("Navigation"));
  scrollRectBase->EndDragItem = [this](int page, bool) { OnPageChanged(page); };
  scrollRectBase->SetPageGrid(scrollRectBase->Content().object, kPageSlots, HomePages::kShop, HomePages::kSettings,
                              MainPageSlidingTime, MainPageSlidingCurve);
  scrollRectBase->SetPage(HomePages::kMap);

  ReceiveMessage(ProConst::MESSAGE_MAP_SHOP, [this] { scrollRectBase->SetPage(HomePages::kShop); });
  ReceiveMessage(ProConst::MESSAGE_MAP_TEAM, [this] { scrollRectBase->SetPage(HomePages::kTeam); });
  ReceiveMessage(ProConst::MESSAGE_MAP_SETTING, [this] { scrollRectBase->SetPage(HomePages::kSettings); });
  ReceiveMessage(ProConst::MESSAGE_REVISE_SORT_ORDER, [this] { RebaseSortingOrders(); });
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_RED_DOT, this, &MainUIForm::TeamRedDot);
  TeamRedDot(context.Get<TeamServices>().GetRedDotNum());
  ReceiveMessage(ProConst::MESSAGE_MAIN_END_DRAG_SELECTED, [this](int tab) { record = tab; });
  Bind<LogonUIForm>("LogonUIForm").Init();
}

void MainUIForm::Display() {
  BaseUIForm::Display();
  context.sound.PlayBGAudio("sound_main");
  context.Get<StrategyInfoServices>().SendUserStrategies();
  Bind<TeamUIForm>("TeamUIForm").Display();
  SendMessage(ProConst::MAIN_UI_FORM_DISPKAY);
  SendMessage(ProConst::MESSAGE_UPDATE_LEADERBOARD);
  context.Get<TeamServices>().RefreshTeamMsgDic();
}

// Starts the pop-ups of the idle map. Not during an upload, which may bring another phone's save: the player has seen
// them there already.
void MainUIForm::Update() {
  auto& popUps = context.Get<PopUpServices>();
  const bool isTyping = static_cast<bool>(scene.ui.focus);
  const bool isUploading = context.Get<CloudArchiveService>().IsUploading();
  if (context.ui.CurrentShowUIFormsTop() != this || isTyping || isUploading || popUps.IsPopUp()) return;
  popUps.InitPopUp(ProConst::UPDATE_LONG_MAP);
  if (popUps.IsPopUp()) popUps.NextPopUp();
}

void MainUIForm::ShowMap() { scrollRectBase->SetPage(HomePages::kMap); }

void MainUIForm::OnClose() { context.ui.ShowUIForms<GameQuitUIForm>(); }

void MainUIForm::OnPageChanged(int page) {
  Bind<Navigation>("Navigation").DirectMovement(page);
  if (page == HomePages::kLeaderboard) context.Get<LeaderboardInterfaceService>().CacheQueryTopInfo();
  if (page == HomePages::kTeam) TrackTeamPage(context);
}

// Invites a player without a team to join one, or else counts what waits on the team page.
void MainUIForm::TeamRedDot(const TeamTips& tips) {
  const TeamServicesData& team = context.Get<TeamServices>().GetTeam();
  const bool invites = team.TeamID.empty() && team.Reddot < context.time.GetDateTime();
  const int waiting = std::max(tips.askLivesNum, 0) + std::max(tips.welfareNum, 0);
  engine::Object& badge = Bind("TeamRedDot");
  badge.SetActive(team.teamUnlockEnum == TeamUnlockEnum::Unlocked && (invites || waiting > 0));
  if (!badge.Active()) return;
  Bind<engine::Text>("TeamRedDotText").SetText(invites ? "!" : engine::ToText(waiting));
  if (!invites) badge.Need<engine::Image>().SetPicture(RedSprite);
}

}  // namespace game
