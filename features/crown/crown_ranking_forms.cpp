#include "features/crown/crown_ranking_forms.h"

#include <algorithm>

#include "engine/ui/image.h"
#include "features/crown/crown_start_forms.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/crown/doubling_individual_schedule.h"
#include "features/crown/individual_competition_services.h"
#include "features/crown/names.h"
#include "features/crown/sheets.h"
#include "frame/forms/show_form.h"
#include "frame/language/lauguage.h"
#include "frame/store/data_mgr.h"
#include "kit/rewards/preview_ui_form.h"
#include "kit/rewards/reward_individual_competition_ui_form.h"

namespace game {
namespace {

using Doubling = DoublingIndividualCompetitionServices;
using State = IndividualCompetitionEnum;

constexpr int kPlaceText = 2813;

constexpr std::pair<std::string_view, const char*> kBoxSkins[] = {
    {"GiftBox1", "zi"}, {"GiftBox2", "red"}, {"GiftBox3", "blue"}, {"GiftBox4", "green"}};

std::string BoxPicture(const IndividualCompetition::Sheet3& row) { return "Texture/IndividualCompetition/" + row.skin; }

const char* BoxSkin(const IndividualCompetition::Sheet3& row) {
  for (const auto& [box, skin] : kBoxSkins) {
    if (box == row.skin) return skin;
  }
  return "";
}

}  // namespace

void CrownRow::Draw(const CrownCompetition& competition) {
  const int index = std::any_cast<int>(obj);
  const IndividualCompetitionPlayer* member = competition.GetPlaterData(index);
  if (member == nullptr) return ShowNothing();
  const bool own = member->id == OwnPublicId(context);
  ShowPlace(index + 1, own);
  own ? ShowOwnPlayer() : ShowPlayer(member->name, member->HeadName, member->PassCheckVip);
  ShowScore(member->crown);
  if (const IndividualCompetition::Sheet3* row = competition.RewardOf(index + 1)) {
    ShowGift(BoxPicture(*row), [gift = row->reward](engine::Object& box) {
      PreviewUIForm::Show(box, PreviewDirection::Down, gift, kRacingPreview);
    });
  }
}

void IndividualCompetitionItem::RefreshData() { Draw(context.Get<IndividualCompetitionServices>()); }

void DoublingIndividualCompetitionItem::RefreshData() { Draw(context.Get<Doubling>()); }

void CrownRankingForm::Create() {
  OnButton("_Close", [this] {
    if (const Action next = Leave()) next();
  });
  OnButton("_detailed", [this] { Explain(); });
  OnButton("_Play", [this] { Claim(); });
  WhileShown(ProConst::MESSAGE_INDIVIDUAL_COMPETITION, [this] {
    if (competition && competition->GetState() != State::None) Draw(RankingList::Scroll::Stay);
  });
  // News of the group is saved but not announced.
  WhileShown(ProConst::MESSAGE_SAVE_OBJECT_DATA, [this](const SavedObjectData& saved) {
    const bool isNews = saved.key == ProConst::DATA_INDIVIDUAL_COMPETITION ||
                        saved.key == ProConst::DATA_DOUBLING_INDIVIDUAL_COMPETITION;
    if (isNews && competition && competition->GetState() == State::Open) Draw(RankingList::Scroll::Stay);
  });
}

void CrownRankingForm::Open(CrownCompetition& shown) {
  competition = &shown;
  Draw(RankingList::Scroll::ToTop);
}

void CrownRankingForm::Draw(RankingList::Scroll scroll) {
  const bool over = competition->GetState() == State::Reward, hasResult = competition->HasResult();
  Bind("_BG1").SetActive(!over);
  Bind("_BG2").SetActive(hasResult);
  Bind("NoResultYet").SetActive(over && !hasResult);
  Bind("_Play").SetActive(false);
  Bind("_detailed").SetActive(true);
  Bind<Countdown>("Timer").For(over ? 0 : SecondsUntil(context.time, competition->Record().endDateTime));
  if (hasResult) DrawResult();
  Bind("_Close").SetActive(!OffersClaim());

  auto& list = Bind<RankingList>("List");
  list.Fill(rowPool, static_cast<int>(competition->Record().fakePlayer.size()), scroll);
  list.Pin(competition->OwnRanking() - 1);
}

void CrownRankingForm::DrawResult() {
  const int rank = std::max(competition->OwnRanking(), 0);
  Bind<Lauguage>("_CrownText").SetLauguageID(kPlaceText, rank);
  const IndividualCompetition::Sheet3* row = competition->RewardOf(rank);
  Bind("Prize").SetActive(row != nullptr);
  Bind("_Play").SetActive(row != nullptr);
  Bind("NoGift").SetActive(row == nullptr);
  if (row) Bind<engine::Image>("_GiftBoxImage").SetPicture(BoxPicture(*row));
}

CrownRankingForm::Action CrownRankingForm::Leave() {
  if (OffersClaim()) return {};
  const bool hasNoGift = competition && competition->HasResult() && !competition->RewardOf(competition->OwnRanking());
  if (hasNoGift) competition->EndOfActivity();
  return HandOver();
}

bool CrownRankingForm::ClaimAndShow(bool announce, Action then) {
  const IndividualCompetition::Sheet3* row = competition->ClaimRankReward(announce);
  if (row == nullptr) return false;
  for (const char* button : {"_Play", "_detailed"}) Bind(button).SetActive(false);
  auto* box = context.ui.ShowUIForms<RewardIndividualCompetitionUIForm>();
  if (box) {
    box->Giftbox(row->reward, BoxSkin(*row), std::move(then));
  } else if (then) {
    then();
  }
  return true;
}

void IndividualCompetitionUIForm::Init() { Open(context.Get<IndividualCompetitionServices>()); }

void IndividualCompetitionUIForm::Explain() {
  ShowForm<IndividualCompetitionStartUIForm>(context, /*first=*/false,
                                             [form = engine::Ref(this)] { return form ? form->Leave() : Action(); });
}

// The ranking stays behind the box until the gift has landed.
void IndividualCompetitionUIForm::Claim() {
  const bool paid = ClaimAndShow(/*announce=*/true, [form = engine::Ref(this)] {
    if (form) form->CloseUIForm();
  });
  if (!paid) CloseUIForm();
}

void DoublingIndividualCompetitionUIForm::Init() {
  auto& crowns = context.Get<Doubling>();
  Open(crowns);
  crowns.UpDateGroup();
  Bind<DoublingIndividualSchedule>("_DoublingIndividualSchedule")
      .ShowDoubling(crowns.GetIndividualCompetitionData().doubling);
}

void DoublingIndividualCompetitionUIForm::Explain() {
  HandOver();
  ShowForm<DoublingIndividualTutorialUIForm>(
      context, [&context = context] { ShowForm<DoublingIndividualCompetitionUIForm>(context); });
}

void DoublingIndividualCompetitionUIForm::Claim() {
  const Action endAction = HandOver();
  if (!ClaimAndShow(/*announce=*/false, endAction) && endAction) endAction();
}

}  // namespace game
