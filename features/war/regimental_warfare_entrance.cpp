#include "features/war/regimental_warfare_entrance.h"

#include "engine/ui/text.h"
#include "features/war/names.h"
#include "features/war/regimental_warfare_ui_form.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/forms/show_form.h"
#include "frame/hooks.h"
#include "kit/people/awaiting.h"
#include "kit/people/prompts.h"

namespace game {
namespace {

using State = RegimentalWarfareEnum;
using War = RegimentalWarfareActivityServices;

State StateOf(const Context& context) { return context.Get<War>().GetRegimentalWarfareData().regimentalWarfareEnum; }

// Until somebody has scored there is nothing to see, so the player is led to the next level, if there is one.
void EnterBattle(Context& context, std::function<void()> action) {
  if (context.Get<War>().IsGroupContribute() || !context.hooks.hasNewLevels()) {
    ShowForm<RegimentalWarfareUIForm>(context, /*loading=*/true, std::move(action));
  } else {
    context.hooks.offerNewestLevel(std::move(action));
  }
}

int PromptAgainstJoining(const std::optional<Res_QueryUserTeamData>& reply) {
  if (!Succeeded(reply)) return Prompts::kNoServer;
  return reply->userTeamData.isBattleOpen ? Prompts::kBarredFromWar : Prompts::kWarNotOpen;
}

}  // namespace

void RegimentalWarfareEntrance::Create() {
  EventEntrance::Create();
  invitation = Bind("_RedDot");
  ranking = Bind<engine::Text>("_Ranking");
}

void RegimentalWarfareEntrance::Init() {
  RefreshOn(ProConst::MESSAGE_REGIMENTAL_WARFARE_ACTIVIY_UPDATE);
  AnswerAfter(ProConst::MESSAGE_REGIMENTAL_WARFARE_COMPETITION_COLLECT, [this] {
    const War& war = context.Get<War>();
    return FlyIcons(ProConst::MESSAGE_REGIMENTAL_WARFARE_COMPETITION_COLLECT, war.CrownNum(),
                    war.ItemCollectNumDouble());
  });
}

void RegimentalWarfareEntrance::Refresh() {
  SetShown(StateOf(context) != State::None);
  countdown->Until(context.Get<War>().GetRegimentalWarfareData().endTime);
}

void RegimentalWarfareEntrance::Update() {
  const bool joined = StateOf(context) != State::Join;
  invitation->SetActive(!joined);
  ranking->object.Parent()->SetActive(joined);
  if (joined) ranking->SetText(engine::ToText(context.Get<War>().TeamRanking().position));
}

void RegimentalWarfareEntrance::OnEntrance() {
  const State state = StateOf(context);
  if (state == State::Open && context.Get<War>().IsGroupContribute()) {
    EnterBattle(context, nullptr);
  } else if (state == State::Open) {
    // A teammate may have scored since the standings came.
    context.Get<War>().QueryTeamBattleInfo(Awaiting(*this, [this](const auto&) { EnterBattle(context, nullptr); }));
  }
  if (state == State::Join) ShowForm<RegimentalWarfareStartUIForm>(context);
  if (state == State::PullStage) ErrorPromptUIForm::Prompt(context, Prompts::kNoServer);
  if (state == State::Reward) ShowForm<RegimentalWarfareUIForm>(context, /*loading=*/false, nullptr);
}

void RegimentalWarfareStartUIForm::Create() {
  TeamEventStartForm::Create();
  WhileShown(ProConst::MESSAGE_REGIMENTAL_WARFARE_ACTIVIY_UPDATE, [this] {
    if (StateOf(context) == State::None) OnClose();
  });
}

engine::UtcTime RegimentalWarfareStartUIForm::EndTime() const {
  return context.Get<War>().GetRegimentalWarfareData().endTime;
}

void RegimentalWarfareStartUIForm::PlayInTeam() {
  const auto sign = std::make_shared<engine::Hold>(GlobalLoadingUIForm::Wait(context));  // It stays while `Join` waits.
  context.Get<War>().QueryUserTeamData(Awaiting(*this, [this, sign](const auto& reply) {
    if (!object.Active()) return;
    if (Succeeded(reply) && War::MayFight(reply->userTeamData)) return Join();
    ErrorPromptUIForm::Prompt(context, PromptAgainstJoining(reply));
    CloseUIForm();
  }));
}

// The form is closed by the time of the reply. So the action that follows it is passed along with the request.
void RegimentalWarfareStartUIForm::Join() {
  context.Get<War>().Join(Awaiting(*this, [this, action = HandOver()](const auto& reply) {
    if (Succeeded(reply)) return EnterBattle(context, action);
    ErrorPromptUIForm::Prompt(context, Prompts::kNoServer);
    if (action) action();
  }));
}

}  // namespace game
