#include "features/race/racing_ui_form.h"

#include <algorithm>

#include "data/gift_configure_data.h"
#include "data/item_amounts.h"
#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/race/names.h"
#include "features/race/racing_box.h"
#include "features/race/racing_entrance.h"
#include "features/race/sheets.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/constants/asset_names.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "frame/effects/put_grey.h"
#include "kit/people/fitted_text.h"
#include "kit/people/pictures.h"
#include "kit/people/prompts.h"
#include "kit/pop_ups/event_steps.h"

namespace game {
namespace {

constexpr const char* kReason = "RacingUIForm";
constexpr float kCountSeconds = 0.5f;

}  // namespace

float RacingBarFill(const RacingChests& chests, float total) {
  constexpr float kThird = 0.33f;
  float below = 0;
  for (int i = 0; i < kRacingChests; ++i) {
    const auto target = static_cast<float>(chests[i].target);
    if (total < target)
      return kThird * (static_cast<float>(i) + std::max(total - below, 0.0f) / std::max(target - below, 1.0f));
    below = target;
  }
  return 1;
}

void RacingUIForm::Create() {
  boxes = object.All<RacingBox>();
  for (int index = 0; index < kRacingChests; ++index)
    Keep(boxes.at(index)->claimTapped.On([this, index] { ClaimChest(index); }));
  OnButton("_Close", [this] { CloseUIForm(); });
  OnButton("_detailed", [this] {
    if (auto* rules = context.ui.ShowUIForms<RacingStartUIForm>()) rules->ShowRules(StepAside());
  });
  OnButton("_Play", [this] { Receive(); });
  WhileShown(ProConst::MESSAGE_RACING_AL_CLAIM_REWARDS, [this] { Run(ALLBoxReceive()); });
  // At the end it offers the prizes, or closes if there are none.
  WhileShown(ProConst::MESSAGE_RACING_COMPETITION, [this] {
    if (Bind("_Play").Active()) return;
    if (Racing().HasPrizesWaiting()) return Init(continuation);
    if (Racing().GetRacingActivityData().racingActivityEnum == RacingActivityEnum::None) return CloseUIForm();
    if (Bind("_Loading").Active()) return;
    TeamAnimation();
    ShowScrollView(RankingList::Scroll::Stay);
  });
  // Whoever is removed from the team has no part in its race any more.
  WhileShown(ProConst::MESSAGE_UPDATE_TEAM_ID, [this] {
    if (!context.Get<TeamServices>().IsTeam() && !Racing().HasPrizesWaiting()) CloseUIForm();
  });
}

void RacingUIForm::Init(Action action) {
  continuation = std::move(action);
  const RacingActivityData& race = Racing().GetRacingActivityData();
  Bind<Countdown>("Timer").Until(race.endTime);
  Bind("_Loading").SetActive(true);
  Bind("Ranking").SetActive(false);
  Racing().QueryMessage([form = engine::Ref(*this)](bool) {
    if (!form || !form->Bind("_Loading").ActiveInTree()) return;
    form->Bind("_Loading").SetActive(false);
    form->TeamAnimation();
    form->ShowScrollView();
  });

  const bool settles = Racing().HasPrizesWaiting();
  Bind("_Play").SetActive(settles);
  Bind("_Close").SetActive(!settles);
  ShowFooter(Bind("Footer"), Bind("Body"), settles);
  if (settles) Racing().TrackSettlement();
  TeamShow();
}

void RacingUIForm::TeamShow() {
  const RacingActivityData& race = Racing().GetRacingActivityData();
  const RacingChests chests = Racing().Chests();
  const bool excluded = !Racing().HasPrizesWaiting() && (!context.Get<TeamServices>().IsTeam() || !race.isUpload);
  const bool missed = Racing().HasPrizesWaiting() && race.sumItemCount <= chests.front().target;
  Bind("_Prompt").SetActive(missed);
  (excluded || missed ? PutGrey::SetImagesToGray : PutGrey::SetImagesToNormal)(Bind("_Slider"), true);
  for (int i = 0; i < kRacingChests; ++i)
    boxes[i]->Init(chests[i], excluded ? RacingBoxEnum::incomplete : race.racingBoxEnumList[i], missed);

  countUp.Stop();
  sumItemCount = race.sumItemCount;
  ShowTotal(static_cast<float>(sumItemCount));
  if (!race.team) return;
  Bind<engine::Image>("_TeamImage").SetPicture(BadgePicture(race.team->logo));
  ShowOneLine(Bind<engine::Text>("_TeamName"), race.team->name);
}

void RacingUIForm::TeamAnimation() {
  const RacingActivityData& race = Racing().GetRacingActivityData();
  // Who leaves the team takes the points along.
  if (sumItemCount > race.sumItemCount) return TeamShow();
  if (sumItemCount == race.sumItemCount) return;
  const auto step = [this, &race, chests = Racing().Chests()](float total) {
    for (int i = 0; i < kRacingChests; ++i) {
      const bool reached = total >= static_cast<float>(chests[i].target);
      if (reached && race.isUpload) boxes[i]->Init(chests[i], race.racingBoxEnumList[i], /*canNotDisplay=*/false);
    }
    ShowTotal(total);
  };
  const auto from = static_cast<float>(std::exchange(sumItemCount, race.sumItemCount));
  countUp.Stop();
  countUp = engine::Sequence(object).Number(from, static_cast<float>(sumItemCount), kCountSeconds, step).Go();
}

void RacingUIForm::ShowTotal(float total) {
  const RacingChests chests = Racing().Chests();
  const bool complete = total >= static_cast<float>(chests.back().target);
  Bind<engine::Image>("_Slider/Fill").fill = RacingBarFill(chests, total);
  Bind<engine::Text>("_SumItemCount")
      .SetText(engine::Format("{0}/{1}", static_cast<int64_t>(total), chests.back().target));
  Bind("_SumItemCount").SetActive(!complete);
  Bind("_Complete").SetActive(complete);
}

void RacingUIForm::ShowScrollView(RankingList::Scroll scroll) {
  std::vector<int> points;
  for (const auto& member : Racing().Members()) points.push_back(member.RacingActivityDataNum);
  Bind("Ranking").SetActive(true);
  Bind<RankingList>("Ranking").Fill(MemberRows(ProConst::RacingItem, points), scroll);
  if (scroll == RankingList::Scroll::Stay) return;
  SendMessage(ProConst::MESSAGE_RACING_ENTRANCE_ANIMATION, entrance);
}

EventForm::Action RacingUIForm::StepAside() {
  return [&context = context, action = HandOver()] {
    const auto& race = context.Get<RacingActivityServices>().GetRacingActivityData();
    if (race.racingActivityEnum != RacingActivityEnum::None) {
      ShowForm<RacingUIForm>(context, action);
    } else if (action) {
      action();
    }
  };
}

void RacingUIForm::ClaimChest(int index) {
  if (Racing().HasPrizesWaiting()) return SendMessage(ProConst::MESSAGE_RACING_AL_CLAIM_REWARDS);
  if (!Racing().ClaimTreasureChest(index)) {
    // Asks the server, which may not have all points yet, so that the next tap can claim.
    Racing().QueryMessage();
    const bool hasPoints = Racing().ConfirmedPoints() > 0 || Racing().GetRacingActivityData().racingActivityNum > 0;
    return ErrorPromptUIForm::Prompt(context, hasPoints ? Prompts::kNotReady : Prompts::kNoOwnPoints);
  }
  const Action reopen = StepAside();
  auto* chest = context.ui.ShowUIForms<RewardRacingChestUIForm>();
  chest ? chest->Giftbox(boxes[index]->kind, Racing().Chests()[index].gift, "", reopen) : reopen();
}

void RacingUIForm::Receive() {
  const Action action = HandOver();
  ShowClaimed(context, Racing().Settle(kReason).all, ThenNextPopUp(context));
  if (action) action();
}

// Only the personal gift flies to the counters afterwards, so they are told of the chests' gifts here.
engine::Routine RacingUIForm::ALLBoxReceive() {
  const RacingChests chests = Racing().Chests();
  const RacingActivityServices::Settlement paid = Racing().Settle(kReason);
  countUp.Stop();
  {
    const engine::Hold block = OccludeUIForm::Block(context, kReason);
    for (const int index : paid.boxIds) co_await boxes[index]->ReceiveRaward(chests[index]);
  }
  for (const auto& [id, item] : paid.all) {
    if (!paid.personal.Contains(id)) context.inventory.UpdatMessage(item.typeID);
  }
  const Action action = HandOver();
  ShowClaimed(context, paid.personal, ThenNextPopUp(context));
  if (action) action();
}

void RacingItem::RefreshData() {
  auto& racing = context.Get<RacingActivityServices>();
  const std::vector<RacingTeamBattleMemberInfo> members = racing.Members();
  const int index = std::any_cast<TeamEventRow>(obj).index;
  if (index >= std::ssize(members)) return ShowNothing();
  const RacingTeamBattleMemberInfo& member = members[index];
  ShowMember(index, member.md5UserId == OwnPublicId(context), member.UserNickName, member.HeadName,
             member.PassCheckVip);
  ShowScore(member.RacingActivityDataNum);

  const RacingActivity::reward* row = racing.racingActivityReward(index + 1);
  const GiftContent gift = context.Get<GiftConfigureData>().ContentOf(row ? row->GiftPack : 0);
  if (gift.empty() || member.RacingActivityDataNum < 1) return;
  const GiftItemType& item = gift.begin()->second;
  ShowGift(item.Path);
  auto& amount = Bind<engine::Text>("_GiftBoxText");
  item.typeID == GameDataEnum::CION ? amount.SetText(engine::Format("x {0}", item.num))
                                    : Unit::ShopItemUnit(amount, item.typeID, item.num);
}

}  // namespace game
