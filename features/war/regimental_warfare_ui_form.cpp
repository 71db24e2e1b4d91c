#include "features/war/regimental_warfare_ui_form.h"

#include "data/item_amounts.h"
#include "engine/ui/text.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "features/war/names.h"
#include "features/war/regimental_warfare_entrance.h"
#include "features/war/regimental_warfare_reward_ui_form.h"
#include "frame/constants/asset_names.h"
#include "frame/forms/afterimage.h"
#include "frame/language/lauguage.h"
#include "frame/store/data_mgr.h"
#include "kit/people/row_tap.h"
#include "kit/people/tab_button.h"
#include "kit/pop_ups/event_steps.h"
#include "kit/rewards/item_cell.h"

namespace game {

using State = RegimentalWarfareEnum;

constexpr int kPlaceText = 2813;

void RegimentalWarfareUIForm::Create() {
  OnButton("_TeamRanking", [this] { Select(List::TeamRanking); });
  OnButton("_PersonalRanking", [this] { Select(List::PersonalRanking); });
  OnButton("_Close", [this] { Close(); });
  OnButton("_Play", [this] { Claim(); });
  OnButton("_detailed", [this] {
    auto* rules = context.ui.ShowUIForms<RegimentalWarfareStartUIForm>();
    if (rules == nullptr) return;
    rules->ShowRules([&context = context, loading = Bind("_Loading").Active(), action = HandOver()] {
      const auto& war = context.Get<RegimentalWarfareActivityServices>().GetRegimentalWarfareData();
      if (war.regimentalWarfareEnum != State::None) {
        ShowForm<RegimentalWarfareUIForm>(context, loading, action);
      } else if (action) {
        action();
      }
    });
  });
  WhileShown(ProConst::MESSAGE_REGIMENTAL_WARFARE_ACTIVIY_UPDATE, [this] { OnUpdate(); });
  // New standings are saved but not announced.
  WhileShown(ProConst::MESSAGE_SAVE_OBJECT_DATA, [this](const SavedObjectData& saved) {
    const bool running = War().GetRegimentalWarfareData().regimentalWarfareEnum == State::Open;
    if (running && saved.key == ProConst::DATA_REGIMENTAL_WARFARE_DATA) Select(shown, RankingList::Scroll::Stay);
  });
}

void RegimentalWarfareUIForm::Init(bool loading, Action action) {
  continuation = std::move(action);
  const RegimentalWarfareData& war = War().GetRegimentalWarfareData();
  const bool settles = war.regimentalWarfareEnum == State::Reward;
  Bind<Countdown>("Timer").Until(war.endTime);
  for (const char* name : {"_Close", "_detailed", "_BG1"}) Bind(name).SetActive(!settles);
  for (const char* name : {"_Play", "_BG2"}) Bind(name).SetActive(settles);
  ShowFooter(Bind("_PlayBG"), Bind("Body"), settles);
  Bind("_Loading").SetActive(loading);
  Select(shown = List::TeamRanking);
  if (!loading) return;
  War().QueryTeamBattleInfo([form = engine::Ref(*this)](const auto&) {
    if (!form || !form->Bind("_Loading").ActiveInTree()) return;
    form->Bind("_Loading").SetActive(false);
    form->Select(form->shown);
  });
}

void RegimentalWarfareUIForm::Select(List list, RankingList::Scroll scroll) {
  if (list != shown) Turn(Bind("Ranking"));
  shown = list;
  Bind<TabButton>("_TeamRanking").Select(shown == List::TeamRanking);
  Bind<TabButton>("_PersonalRanking").Select(shown == List::PersonalRanking);
  const bool loading = Bind("_Loading").Active();
  Bind("Ranking").SetActive(!loading);
  if (loading) return;
  Fill(scroll);
  ShowReward();
}

void RegimentalWarfareUIForm::Fill(RankingList::Scroll scroll) {
  const RegimentalWarfareData& war = War().GetRegimentalWarfareData();
  std::vector<ScrollItemData> rows;
  if (shown == List::TeamRanking) {
    for (int index = 0; index < std::ssize(war.globalList); ++index)
      rows.push_back({ProConst::RegimentalWarfareItem, TeamEventRow{index, /*ofTeam=*/true}});
  } else {
    std::vector<int> points;
    for (const RegimentalWarfareInfo& member : War().Members()) points.push_back(member.RegimentalWarfareNum);
    rows = MemberRows(ProConst::RegimentalWarfareItem, points);
  }
  Bind<RankingList>("Ranking").Fill(rows, scroll);
  if (scroll == RankingList::Scroll::Stay) return;
  SendMessage(ProConst::MESSAGE_REGIMENTAL_WARFARE_ENTRANCE_ANIMATION, entrance);
}

void RegimentalWarfareUIForm::ShowReward() {
  const auto place = shown == List::TeamRanking ? War().TeamRanking() : War().PersonalRanking();
  const GiftContent prize = War().PrizeFor(shown, place);
  Bind<Lauguage>("_Ranking").SetLauguageID(kPlaceText, place.position);
  Bind("_NoRewards").SetActive(prize.empty());
  Bind("Prize").SetActive(!prize.empty());
  if (!prize.empty()) Bind<ItemCell>("_Rewards").ShowIcon(prize.begin()->second, UnitEnum::Racing);
}

void RegimentalWarfareUIForm::OnUpdate() {
  const State state = War().GetRegimentalWarfareData().regimentalWarfareEnum;
  const bool running = state == State::Open || state == State::PullStage;
  if (!running || !War().IsGroupContribute()) return Close();
  Bind<Countdown>("Timer").Until(War().GetRegimentalWarfareData().endTime);
  Bind("_Loading").SetActive(false);
  Select(shown, RankingList::Scroll::Stay);
}

void RegimentalWarfareUIForm::Close() {
  if (!Bind("_Play").Active()) CloseUIForm();
}

// A single item rises from where it is shown.
void RegimentalWarfareUIForm::Claim() {
  const RegimentalWarfareActivityServices::Rewards paid = War().ClaimRewards();
  const bool onShow = paid.gift.size() == 1 && (shown == List::TeamRanking ? paid.team : paid.personal);
  const Action action = HandOver();
  if (onShow &&
      ShowForm<RegimentalWarfareRewardUIForm>(context, GiftData{.Content = paid.gift}, Bind("_Rewards"), action))
    return;
  ShowClaimed(context, paid.gift, action);
}

void RegimentalWarfareItem::Create() {
  SocialRow::Create();
  Keep(object.Need<RowTap>().tapped.On([this] { OfferTeam(teamId, nullptr); }));
}

void RegimentalWarfareItem::RefreshData() {
  const auto& war = context.Get<RegimentalWarfareActivityServices>().GetRegimentalWarfareData();
  const auto [index, ofTeam] = std::any_cast<TeamEventRow>(obj);
  teamId.clear();
  if (index >= (ofTeam ? std::ssize(war.globalList) : std::ssize(war.teamMemberList))) {
    ShowNothing();
  } else if (ofTeam) {
    const RegimentalWarfareTeamInfo& team = war.globalList[index];
    teamId = team.teamId;
    ShowTeamAt(index, !teamId.empty() && teamId == context.Get<TeamServices>().GetTeamID(), team.name, team.logo);
    ShowPrize(RegimentalWarfareScrollViewEnum::TeamRanking, index, team.contribution);
  } else {
    const RegimentalWarfareInfo member = context.Get<RegimentalWarfareActivityServices>().Members()[index];
    ShowMember(index, member.UD5Id == OwnPublicId(context), member.UserNickName, member.HeadName, member.PassCheckVip);
    ShowPrize(RegimentalWarfareScrollViewEnum::PersonalRanking, index, member.RegimentalWarfareNum);
  }
  object.Need<RowTap>().enabled = !teamId.empty();
}

void RegimentalWarfareItem::ShowPrize(RegimentalWarfareScrollViewEnum list, int index, int score) {
  ShowScore(score);
  const GiftContent prize = context.Get<RegimentalWarfareActivityServices>().PrizeFor(list, {index + 1, score});
  if (prize.empty()) return;
  const GiftItemType& item = prize.begin()->second;
  ShowGift(item.Path);
  Unit::RegimentalWarfareItemUnit(Bind<engine::Text>("_GiftBoxText"), Bind<engine::Text>("noInfinite"),
                                  Bind("limitless"), Bind<engine::Text>("limitless"), item.typeID, item.num);
}

}  // namespace game
