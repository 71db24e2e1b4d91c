#include "features/teams/forms/team_ui_form.h"

#include "data/game_data.h"
#include "engine/core/scene.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "features/shop/shop_ui_form.h"
#include "features/teams/dfa_algorithm.h"
#include "features/teams/forms/team_info_ui_form.h"
#include "features/teams/forms/team_panel.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/effects/put_grey.h"
#include "frame/forms/afterimage.h"
#include "frame/lists/slide_list.h"
#include "frame/text/text_units.h"
#include "frame/time/time_mgr.h"
#include "kit/people/awaiting.h"
#include "kit/people/empty_list.h"
#include "kit/people/fitted_text.h"
#include "kit/people/pictures.h"
#include "kit/people/prompts.h"
#include "kit/people/tab_button.h"
#include "kit/pop_ups/event_steps.h"

namespace game {
namespace {

using engine::InputField;

constexpr int kOwnTab = 3;
constexpr int kMinTeamNameLength = 3;
constexpr size_t kMaxLivesWaiting = 10;

}  // namespace

void TeamUIForm::Create() {
  ReceiveMessage(ProConst::MESSAGE_SHOW_TEAM_RESOURCES, this, &TeamUIForm::DisplayResources);
  // The list stays where it is: the launch's answer may come while the player looks through it.
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM, [this] {
    auto& list = Bind<engine::Rect>("TeamList");
    const engine::Vec2 scrolled = list.Anchored();
    Display();
    list.SetAnchored(scrolled);
  });
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_INFO_INIT, this, &TeamUIForm::Display);
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_JOIN, [this] { ShowTab(TeamBtnType::Search); });
  // What was written for one team isn't for the next.
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_ID, [this] { Bind<InputField>("ChatInput").SetText(""); });
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_CHAT_RCTH, [this] { Bind("NoChat").SetActive(false); });
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_ASK_LIVES_TIME_BTN, this, &TeamUIForm::AskLivesTime);
  ReceiveMessage(ProConst::MESSAGE_MAIN_END_DRAG_ITEM, [this](int page) {
    if (page == kOwnTab) return Refresh();
    showsFound = false;
    if (Bind("SearchFace").Active()) InitSeatch();
    Bind<InputField>("SearchInput").SetText("");
  });
  BindButtons();
  DisplayResources(false);
  AskLivesTime();
}

void TeamUIForm::BindButtons() {
  OnRowButton("UnlockBtn", [this] {
    context.Get<TeamServices>().Unlocked();
    SendMessage(ProConst::MESSAGE_UPDATE_TEAM);
  });
  OnRowButton("SearchTab", [this] { ShowTab(TeamBtnType::Search); });
  OnRowButton("CreateTab", [this] { ShowTab(TeamBtnType::Create); });
  OnRowButton("SearchBtn", [this] { Search(); });
  OnRowButton("CreateBtn", [this] { CreateTeam(); });
  OnRowButton("TeamInfoBtn", [this] { TeamInfoUIForm::VisitOwn(context); });
  OnRowButton("AskLivesBtn", [this] { AskLives(); });
  Keep(Bind<InputField>("ChatInput").ended.On([this](std::string text) { Say(std::move(text)); }));
  Bind<engine::Text>("Price").SetText(engine::ToText(TeamServices::kFoundingPrice));
}

void TeamUIForm::Display() {
  const TeamUnlockEnum state = context.Get<TeamServices>().GetTeamUnlockEnum();
  Bind("LockedFace").SetActive(state != TeamUnlockEnum::Unlocked);
  Bind("LockedText").SetActive(state == TeamUnlockEnum::NotUnlocked);
  Bind("UnlockBtn").SetActive(state == TeamUnlockEnum::Unlock);
  if (state == TeamUnlockEnum::Unlocked) Init();
}

void TeamUIForm::ShowTab(TeamBtnType chosen) {
  if (chosen != tab) Turn(Bind("Faces"));
  tab = chosen;
  showsFound = false;
  Bind<InputField>("SearchInput").SetText("");
  if (tab == TeamBtnType::Create) Bind<TeamPanel>("Panel").ShowTerms(0, TeamTypeEnum::OPEN);
  Display();
}

void TeamUIForm::Init() {
  auto& teams = context.Get<TeamServices>();
  const bool searching = !teams.IsTeam() && tab == TeamBtnType::Search, founding = !teams.IsTeam() && !searching;
  Bind<TabButton>("SearchTab").Select(searching);
  Bind<TabButton>("CreateTab").Select(founding);
  Bind("TabBar").SetActive(!teams.IsTeam());
  Bind("SearchFace").SetActive(searching);
  Bind("CreateFace").SetActive(founding);
  Bind("ChatFace").SetActive(teams.IsTeam());
  if (teams.IsTeam()) return InitChat();

  if (searching) InitSeatch();
  // Drops the messages together with their rows, since a message that is still held would get no row again.
  teams.ClearChatRcth();
  teams.RefreshTeamMsgDic();
}

void TeamUIForm::DisplayResources(bool shown) {
  Bind("Header/Title").SetActive(!shown);
  Bind("Resources").SetActive(shown);
}

void TeamUIForm::InitSeatch() {
  if (showsFound) return;
  auto& teams = context.Get<TeamServices>();
  const auto& offered = teams.GetTeamQuery();
  ShowTeams(offered ? offered->teamBaseInfoList : teams.GetSearchList());
  const ListState unanswered = teams.AsksForTeams() ? ListState::OnItsWay : ListState::Missing;
  ShowWhyEmpty(Bind("_NoNetwork"), Succeeded(offered) ? ListState::Received : unanswered);
}

// Asks for the player's team, whose badge may have changed, or for teams on offer if there are none yet.
void TeamUIForm::Refresh() {
  auto& teams = context.Get<TeamServices>();
  if (teams.IsTeam()) return teams.TeamQueryInfo(teams.GetTeamID(), /*myTeam=*/true, [](const auto&) {});
  const auto& offered = teams.GetTeamQuery();
  if (!Bind("SearchFace").Active() || (Succeeded(offered) && !offered->teamBaseInfoList.empty())) return;
  teams.TeamQuery([page = engine::Ref(*this)](bool) {
    if (page && page->Bind("SearchFace").Active()) page->InitSeatch();
  });
  InitSeatch();
}

void TeamUIForm::ShowTeams(std::vector<TeamBaseInfo> teams) {
  const auto count = static_cast<int>(teams.size());
  context.Get<TeamServices>().SetSearchList(std::move(teams));
  Bind<SlideItemBase>("TeamList").SetCount(count);
  Bind("_NoNetwork").SetActive(count == 0);
}

void TeamUIForm::Search() {
  const std::string name = Bind<InputField>("SearchInput").GetText();
  if (UnitCount(name) < kMinTeamNameLength) return ErrorPromptUIForm::Prompt(context, Prompts::kBadLength);
  if (context.Get<DFAAlgorithm>().IsSensitiveWords(name))
    return ErrorPromptUIForm::Prompt(context, Prompts::kNoTeamFound);
  context.Get<TeamServices>().TeamSearch(name, Awaiting(*this, [this](const auto& reply) {
                                           if (!Succeeded(reply)) return PromptFailure(context);
                                           if (reply->teamBaseInfoList.empty())
                                             return ErrorPromptUIForm::Prompt(context, Prompts::kNoTeamFound);
                                           ShowTeams(reply->teamBaseInfoList);
                                           showsFound = true;
                                         }));
}

void TeamUIForm::CreateTeam() {
  const auto& panel = Bind<TeamPanel>("Panel");
  const std::string name = Bind<InputField>("NameInput").GetText();
  if (UnitCount(name) < kMinTeamNameLength) return ErrorPromptUIForm::Prompt(context, Prompts::kBadLength);
  if (context.Get<DFAAlgorithm>().IsSensitiveWords(name)) return ErrorPromptUIForm::Prompt(context, Prompts::kBadName);
  if (!panel.CheckDescription()) return;
  if (context.inventory.GetData(GameDataEnum::CION) < TeamServices::kFoundingPrice) {
    return UIMgrExtension::ShowShopUI(context, "LevelResurreclUIForm", /*inLevelShop=*/true);
  }

  const EditTeamParams chosen = panel.Choices();
  const CreateTeamParams team{chosen.logo, name, chosen.description, chosen.status, chosen.minJoinLevel};
  context.Get<TeamServices>().TeamCreate(team, Awaiting(*this, [this](const auto& reply) {
                                           Succeeded(reply) ? SendMessage(ProConst::MESSAGE_UPDATE_TEAM_JOIN)
                                                            : PromptFailure(context);
                                         }));
}

void TeamUIForm::InitChat() {
  auto& teams = context.Get<TeamServices>();
  if (const auto& team = teams.GetMyTeam()) {
    Bind<engine::Image>("ChatBadge").SetPicture(BadgePicture(team->logo));
    ShowOneLine(Bind<engine::Text>("ChatName"), team->name);
  }
  Bind("Fetching").SetActive(Bind("Rows").ChildCount() == 0);
  Bind("NoChat").SetActive(false);
  teams.TeamQueryMsg([page = engine::Ref(*this)](const auto& reply) {
    if (!page) return;
    page->Bind("Fetching").SetActive(false);
    page->Bind("NoChat").SetActive(!Succeeded(reply) && page->Bind("Rows").ChildCount() == 0);
  });
}

void TeamUIForm::AskLivesTime() {
  countdown.End();
  const int wait = context.Get<TeamServices>().IsChatAskLivesDateTime();
  (wait > 0 ? PutGrey::SetImagesToGray : PutGrey::SetImagesToNormal)(Bind("AskLivesBtn"), true);
  Bind("Cooldown").SetActive(wait > 0);
  Bind<engine::Rect>("AskLivesBtn/Label").SetHeight(wait > 0 ? waitingLabelHeight : labelHeight);
  if (wait == 0) return;
  const auto over = [this](int) { SendMessage(ProConst::MESSAGE_UPDATE_TEAM_ASK_LIVES_TIME_BTN); };
  countdown = context.time.HoldTimer(
      context.time.SetCountdown(wait, &Bind<engine::Text>("Cooldown"), CountdownEnum::UpperLimitDay, over));
}

void TeamUIForm::AskLives() {
  auto& teams = context.Get<TeamServices>();
  if (Bind("Cooldown").Active()) return ErrorPromptUIForm::Prompt(context, Prompts::kAskedTooSoon);
  if (teams.lives.GetUserEmailsList().size() >= kMaxLivesWaiting)
    return ErrorPromptUIForm::Prompt(context, Prompts::kLivesWaiting);
  teams.TeamApplyHelps(Awaiting(*this, [this](bool success) {
    if (!success) PromptFailure(context);
  }));
}

// A message appears in the chat only when the server has it.
engine::Hold TeamUIForm::ShowSending() {
  Bind("Sending").SetActive(++messagesUnderWay > 0);
  return engine::Hold([page = engine::Ref(*this)] {
    if (page) page->Bind("Sending").SetActive(--page->messagesUnderWay > 0);
  });
}

void TeamUIForm::Say(std::string text) {
  Bind<InputField>("ChatInput").SetText("");
  if (context.Get<DFAAlgorithm>().IsSensitiveWords(text)) return ErrorPromptUIForm::Prompt(context, Prompts::kBadWords);
  const auto sign = std::make_shared<engine::Hold>(ShowSending());
  context.Get<TeamServices>().TeamChat(text, [page = engine::Ref(*this), text, sign](bool success) {
    sign->End();
    if (!page) return;
    if (success) return page->scene.log.Info("发送成功 " + text);
    if (auto& field = page->Bind<InputField>("ChatInput"); field.GetText().empty()) field.SetText(text);
    if (page->object.ActiveInTree()) PromptFailure(page->context);
  });
  scene.log.Info("InputField 最终内容" + text);
}

}  // namespace game
