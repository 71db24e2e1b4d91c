#include "data/sheet_catalogue.h"

#include "data/sheet_text.h"
#include "data/sheets/advertising.h"
#include "data/sheets/common.h"
#include "data/sheets/competitions.h"
#include "data/sheets/events.h"
#include "data/sheets/gifts.h"
#include "data/sheets/levels.h"
#include "data/sheets/offers.h"

namespace game {
namespace {

template <class Row>
std::unique_ptr<SheetRowCollection> Read(const SheetText& text) {
  return std::make_unique<SheetRows<Row>>(text.Rows<Row>());
}

template <class Row>
constexpr SheetKind kSheet{Row::kSheet, &Read<Row>, &SheetText::ColumnsOf<Row>};

constexpr SheetKind kSheets[] = {
    kSheet<Common::Sheet1>,
    kSheet<Censorship::Sheet1>,
    kSheet<Guide::Sheet1>,
    kSheet<RateUs::Sheet1>,
    kSheet<MainBg::Sheet1>,
    kSheet<Level::Sheet1>,
    kSheet<LevelUpdate::Sheet1>,
    kSheet<LowDifficultyLevelOptimization::Sheet1>,
    kSheet<Resurrection::Sheet1>,
    kSheet<Resurrection::Sheet2>,
    kSheet<ItemType::Sheet1>,
    kSheet<SpriteData::Sheet1>,
    kSheet<GiftConfigure::Sheet1>,
    kSheet<Shop::Sheet1>,
    kSheet<InternalPurchaseLayering::GearPosition>,
    kSheet<InternalPurchaseLayering::Sheet1>,
    kSheet<SpecialGiftBag::Sheet1>,
    kSheet<SpecialGiftBag::ThreeInOneGift>,
    kSheet<EndlessTreasure::Sheet1>,
    kSheet<Turntable::Sheet1>,
    kSheet<WinStreakConfig::Common>,
    kSheet<WinStreakConfig::Reward>,
    kSheet<PassCheck::Sheet1>,
    kSheet<PassCheck2::Sheet1>,
    kSheet<CollectActivity::Sheet1>,
    kSheet<RacingActivity::common>,
    kSheet<RacingActivity::level>,
    kSheet<RacingActivity::reward>,
    kSheet<RegimentalWarfareActivity::common>,
    kSheet<RegimentalWarfareActivity::level>,
    kSheet<CompetitionLevel::Sheet1>,
    kSheet<CompetitionLevel::Sheet2>,
    kSheet<HotAirBalloonActivity::common>,
    kSheet<HotAirBalloonActivity::reward>,
    kSheet<MagmaActivity::common>,
    kSheet<MagmaActivity::Sheet1>,
    kSheet<MagmaActivity::Sheet2>,
    kSheet<MagmaActivity::Sheet3>,
    kSheet<IndividualCompetition::Common>,
    kSheet<IndividualCompetition::Time>,
    kSheet<IndividualCompetition::Sheet1>,
    kSheet<IndividualCompetition::Sheet2>,
    kSheet<IndividualCompetition::Sheet3>,
    kSheet<DoublingIndividualCompetition::Common>,
    kSheet<DoublingIndividualCompetition::Time>,
    kSheet<DoublingIndividualCompetition::Sheet3>,
    kSheet<DoublingIndividualCompetition::Doubling>,
    kSheet<IndividualCompetitionName::Sheet1>,
    kSheet<IndividualCompetitionNmae::Sheet1>,
    kSheet<IndividualNmae::Sheet1>,
    kSheet<AdStartegy::Common>,
    kSheet<AdStartegy::Local>,
    kSheet<AdStartegy::Cloud>,
    kSheet<TrackEventData::Adjust>,
    kSheet<TrackerAdjust::Events>,
};

}  // namespace

std::span<const SheetKind> SheetCatalogue() { return kSheets; }

}  // namespace game
