#include "features/teams/forms/team_info_ui_form.h"

#include "data/all_level_data.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/teams/forms/changing_clubs_ui_form.h"
#include "features/teams/forms/kick_out_ui_form.h"
#include "features/teams/forms/team_confirm_ui_form.h"
#include "features/teams/forms/team_edit_ui_form.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/constants/asset_names.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/hooks.h"
#include "frame/language/language_mgr.h"
#include "frame/text/base64_helper.h"
#include "kit/people/awaiting.h"
#include "kit/people/fitted_text.h"
#include "kit/people/pictures.h"
#include "kit/people/prompts.h"
#include "kit/people/row_tap.h"
#include "kit/pop_ups/event_steps.h"

namespace game {
namespace {

using engine::Text;
using engine::ToText;

constexpr int kLeaveTitle = 869, kLeaveQuestion = 870;
constexpr int kCaptainText = 857, kDeputyText = 3911;
constexpr size_t kMaxDescriptionLength = 70;

}  // namespace

void TeamInfoUIForm::Create() {
  OnButton("_Close", [this] { OnClose(); });
  OnButton("_Join", [this] { OnJoin(); });
  OnButton("_Edit", [this] { ShowForm<TeamEditUIForm>(context, team); });
  OnButton("_Leave", [this] { OnLeave(); });
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_INFO_INIT, this, &TeamInfoUIForm::UpdateContent);
  // The chat tells when a member comes, goes, helps or gets another role.
  WhileShown(ProConst::MESSAGE_UPDATE_TEAM_CHAT_RCTH, [this] {
    auto& teams = context.Get<TeamServices>();
    if (team.id != teams.GetTeamID()) return;
    teams.TeamQueryInfo(team.id, /*myTeam=*/true, [form = engine::Ref(*this)](const auto&) {
      if (form) form->UpdateContent();
    });
  });
  // Closes when the player joins or leaves the team: its buttons are for either members or others.
  WhileShown(ProConst::MESSAGE_UPDATE_TEAM_ID, [this] {
    if (Bind("_Leave").Active() != (team.id == context.Get<TeamServices>().GetTeamID())) CloseUIForm();
  });
}

void TeamInfoUIForm::Visit(Context& context, const std::string& teamId, Action joined) {
  Ask(context, teamId, /*myTeam=*/false, std::move(joined));
}

void TeamInfoUIForm::VisitOwn(Context& context) {
  Ask(context, context.Get<TeamServices>().GetTeamID(), /*myTeam=*/true, {});
}

void TeamInfoUIForm::Ask(Context& context, const std::string& teamId, bool myTeam, Action joined) {
  auto& teams = context.Get<TeamServices>();
  BaseUIForm* asker = context.ui.CurrentShowUIFormsTop();
  if (asker == nullptr) return;
  teams.TeamQueryInfo(teamId, myTeam, Awaiting(*asker, [&context, &teams, joined](const auto& reply) {
                        if (!Succeeded(reply)) return PromptFailure(context);
                        auto* form = context.ui.ShowUIForms<TeamInfoUIForm>();
                        if (form == nullptr) return;
                        reply->team.id == teams.GetTeamID() ? form->TeamInfoInit(reply->team)
                                                            : form->JoinInit(reply->team, joined);
                      }));
}

void TeamInfoUIForm::JoinInit(const Team& other, Action action) {
  joinAction = std::move(action);
  Draw(other);
  Bind("_Join").SetActive(true);
  Bind("_Leave").SetActive(false);
  EntranceAnimation();
}

void TeamInfoUIForm::TeamInfoInit(const Team& own) {
  Draw(own);
  Bind("_Join").SetActive(false);
  Bind("_Leave").SetActive(true);
  EntranceAnimation();
}

void TeamInfoUIForm::UpdateContent() {
  const auto& latest = context.Get<TeamServices>().GetResTeamQueryInfo();
  if (!object.Active() || !Succeeded(latest) || latest->team.id != team.id) return;
  // Only a changed team is drawn again, since a tap is lost if its row is made anew.
  if (latest->team != team) Draw(latest->team, RankingList::Scroll::Stay);
}

void TeamInfoUIForm::Draw(const Team& shown, RankingList::Scroll scroll) {
  team = shown;
  members = RankMembers(context, team);
  Bind<engine::Image>("_Logo").SetPicture(BadgePicture(team.logo));
  ShowOneLine(Bind<Text>("_TeamName"), team.name);
  Bind<Text>("_Description").SetText(PlainWords(team.description, kMaxDescriptionLength));
  ShowOneLine(Bind<Text>("_TeamScore"), ToText(team.score));
  ShowOneLine(Bind<Text>("_WeeklyHelps"), ToText(team.weekHelps));
  ShowOneLine(Bind<Text>("_RequiredLevel"), ToText(team.minJoinLevel));
  ShowOneLine(Bind<Text>("_Members"), engine::Format("{0}/{1}", MemberCount(team), team.maxMemberCount));
  const bool open = team.status == Constants::team_status_open;
  Bind<Lauguage>("_TeamType").SetLauguageID(open ? Prompts::kOpenTeam : Prompts::kClosedTeam);
  Bind("_Edit").SetActive(RoleOf(OwnPublicId(context), team) != Teamadmin::None);
  Bind<RankingList>("_Content").Fill(ProConst::TeamInfoItem, MemberCount(team), scroll);
}

void TeamInfoUIForm::EntranceAnimation() {
  SlideIn(Bind("_TeamInfoWindow"), 0, entrance);
  for (TeamInfoItem* row : object.All<TeamInfoItem>()) row->EntranceAnimation(row->object.Index(), entrance);
}

// This doesn't catch a closed team, which has the status 2: there the server refuses the join.
int TeamInfoUIForm::JoinObstacle() const {
  if (context.Get<TeamServices>().GetTeamUnlockEnum() != TeamUnlockEnum::Unlocked) return Prompts::kTeamsLocked;
  if (MemberCount(team) == team.maxMemberCount) return Prompts::kTeamFull;
  if (context.Get<AllLevelData>().CurrentMaxLevel() < team.minJoinLevel) return Prompts::kLevelTooLow;
  return team.status == 0 ? Prompts::kTeamClosed : 0;
}

void TeamInfoUIForm::OnJoin() {
  if (const int obstacle = JoinObstacle()) return ErrorPromptUIForm::Prompt(context, obstacle);
  if (!context.Get<TeamServices>().IsTeam()) return JoinFrom(*this, "TeamInfo", team.id, joinAction);
  ShowForm<ChangingClubsUIForm>(context, team, joinAction);
}

void TeamInfoUIForm::OnLeave() {
  ConfirmUIForm* question = nullptr;
  if (const int warning = context.hooks.leavingTeamCosts()) {
    auto* warned = context.ui.ShowUIForms<TeamConfirmUIForm>();
    if (warned) warned->SetInfo(kLeaveTitle, kLeaveQuestion, warning);
    question = warned;
  } else if ((question = context.ui.ShowUIForms<ConfirmUIForm>())) {
    question->SetInfo(kLeaveTitle, kLeaveQuestion);
  }
  if (question == nullptr) return;
  question->SetBlueButton(Prompts::kYes, [form = engine::Ref(*this)] {
    if (form) form->Leave();
  });
  question->SetRedButton(Prompts::kNo);
}

void TeamInfoUIForm::Leave() {
  context.Get<TeamServices>().TeamLeave(Awaiting(*this, [this](bool success) {
    success ? SendMessage(ProConst::MESSAGE_UPDATE_TEAM_JOIN) : PromptFailure(context);
  }));
}

void TeamInfoItem::Create() {
  SocialRow::Create();
  Keep(object.Need<RowTap>().tapped.On([this] { OnButton(); }));
}

void TeamInfoItem::RefreshData() {
  const TeamQueryInfoData& member = Member();
  const bool own = member.md5ID == OwnPublicId(context);
  ShowMember(std::any_cast<int>(obj), own, member.UserNickName, member.HeadName, member.PassCheckVip);
  ShowScore(member.PlayerLevel);
  ShowOneLine(Bind<Text>("_HelpsNum"), ToText(member.weeklyHelps));
  ShowTrophies(member.CompetitionEndTime, member.Competitiontrophy);
  if (const Teamadmin role = RoleOf(member.md5ID, Form().GetTeam()); role != Teamadmin::None) {
    ShowNote(context.language.GetLanguageStr(role == Teamadmin::Captain ? kCaptainText : kDeputyText));
  }
}

void TeamInfoItem::OnButton() {
  const TeamQueryInfoData& member = Member();
  const Teamadmin mine = RoleOf(OwnPublicId(context), Form().GetTeam()),
                  theirs = RoleOf(member.md5ID, Form().GetTeam());
  if (mine <= theirs) return;
  const KickOutUIForm::Target target{member.md5ID, Base64Helper::Base64Decode(member.UserNickName), member.PlayerLevel,
                                     theirs};
  ShowForm<KickOutUIForm>(context, target, mine, Bind("_Name"), object);
}

}  // namespace game
