#include "features/trophy/competition_ui_form.h"

#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/item_amounts.h"
#include "data/sheets/levels.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/trophy/competition_services.h"
#include "features/trophy/names.h"
#include "frame/constants/asset_names.h"
#include "frame/forms/ui_mgr.h"
#include "frame/store/data_mgr.h"
#include "kit/people/awaiting.h"
#include "kit/pop_ups/event_steps.h"

namespace game {

void CompetitionStartUIForm::Create() {
  for (const char* button : {"_Play", "_Close"}) OnButton(button, [this] { CloseUIForm(); });
}

void CompetitionStartUIForm::Init() { Bind<Countdown>("Timer").For(context.Get<CompetitionServices>().GetDateTime()); }

void CompetitionItem::RefreshData() {
  const auto& members = context.Get<CompetitionServices>().GetCompetitionServicesData().memberInfoDict;
  const int index = std::any_cast<int>(obj);
  const std::string ownKey = OwnPublicId(context);
  if (index >= std::ssize(members) || ownKey.empty()) return ShowNothing();
  const auto& [key, member] = members.begin()[index];
  ShowPlace(index + 1, key == ownKey);
  ShowReward(index + 1);
  ShowScore(member.trophy);
  key == ownKey ? ShowOwnPlayer() : ShowPlayer(member.Name, member.HeadName, member.PassCheckVip);
}

// There is room for one item: the gift's last.
void CompetitionItem::ShowReward(int rank) {
  const auto* row = context.tables.Get<CompetitionLevel::Sheet2>(rank);
  const GiftContent items = row ? context.Get<GiftConfigureData>().ContentOf(row->reward) : GiftContent();
  if (items.empty()) return;
  const GiftItemType& item = std::prev(items.end())->second;
  ShowGift(item.Reward);
  auto& amount = Bind<engine::Text>("Amount");
  item.typeID == GameDataEnum::CION ? amount.SetText(engine::ToText(item.num))
                                    : Unit::ShopItemUnit(amount, item.typeID, item.num);
}

void CompetitionUIForm::Create() {
  OnButton("_Close", [this] { CloseUIForm(); });
  OnButton("_Explicit", [this] { ShowForm<CompetitionStartUIForm>(context); });
  OnButton("_Receive", [this] { Receive(); });
  WhileShown(ProConst::MESSAGE_COMPETITION_UPDATE,
             [this] { Draw(context.Get<CompetitionServices>().IsEnd(), RankingList::Scroll::Stay); });
  // News of the group is saved but not announced.
  WhileShown(ProConst::MESSAGE_SAVE_OBJECT_DATA, [this](const SavedObjectData& saved) {
    const bool running = !context.Get<CompetitionServices>().IsEnd();
    if (running && saved.key == ProConst::DATA_COMPETITION) Draw(/*endStage=*/false, RankingList::Scroll::Stay);
  });
}

void CompetitionUIForm::Init(bool endStage) { Draw(endStage, RankingList::Scroll::ToTop); }

void CompetitionUIForm::Draw(bool endStage, RankingList::Scroll scroll) {
  const auto& competition = context.Get<CompetitionServices>();
  Bind("_Close").SetActive(!endStage);
  Bind("_Explicit").SetActive(!endStage);
  Bind("_Receive").SetActive(competition.IsEnd());
  Bind("Rules").SetActive(!competition.IsEnd());
  Bind<Countdown>("Timer").For(competition.GetDateTime());
  const auto& members = competition.GetCompetitionServicesData().memberInfoDict;
  auto& list = Bind<RankingList>("List");
  list.Fill(ProConst::CompetitionItem, static_cast<int>(members.size()), scroll);
  if (members.Contains(OwnPublicId(context))) list.Pin(competition.GetRank() - 1);
}

void CompetitionUIForm::Receive() {
  context.Get<CompetitionServices>().ClaimReward(
      Awaiting(*this, [this](const std::optional<GiftContent>& items) { OnClaimed(items); }));
}

void CompetitionUIForm::OnClaimed(const std::optional<GiftContent>& items) {
  if (items) return ShowClaimed(context, *items, HandOver());
  Bind("_Close").SetActive(true);
  PromptFailure(context);
}

}  // namespace game
