#include "tests/pilot/mistreatment/entitlements.h"

#include <algorithm>

#include "features/balloon/names.h"
#include "features/calendar/names.h"
#include "features/chests/names.h"
#include "features/collection/names.h"
#include "features/crown/names.h"
#include "features/magma/names.h"
#include "features/pass/names.h"
#include "features/race/names.h"
#include "features/teams/names.h"
#include "features/treasure/names.h"
#include "features/trophy/names.h"
#include "features/war/names.h"
#include "features/wheel/names.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/storage_keys.h"

namespace pilot {
namespace {

using namespace game::ProConst;
using By = Entitlement::By;
using Names = std::vector<std::string_view>;

Entitlement Once(std::string_view reason, std::string_view key, Names fields, Names period) {
  return {{reason}, By::Mark, {key, std::move(fields), std::move(period)}};
}

Entitlement Each(std::string_view reason, std::string_view key, Names fields, Names period) {
  return {{reason}, By::Mark, {key, std::move(fields), std::move(period), /*several=*/true}};
}

Entitlement Daily(std::string_view reason, std::string_view key, Names fields, bool several) {
  return {{reason}, By::Mark, {key, std::move(fields), {}, several, /*daily=*/true}};
}

Entitlement ForReply(Names reasons, std::string_view path) { return {std::move(reasons), By::Reply, {}, path}; }

// A new way to be given something needs a row here, or the mistreated run fails.
const Entitlement kEntitlements[] = {
    {{"Shop", "OOPA", "BeginnerPackUIForm", "SpecialGiftBagUIForm", "ChristmasGiftPackageUIForm", "RemoveAdsUIForm",
      "RemoveAdsWinUIForm", "ResurrectionActivityItem", "EndlessTreasureServices"},
     By::Order},
    {{"FreeAdvertisingUIForm", "MysteryBoxServices", "WinCoinADSServices", "MoreLivesUIFormVideo", "RewardUIForm2",
      "RewardChestUIForm2"},
     By::Video},
    {{"LevelArrowUIFormGuannei", "LevelArrowUIFormOutside", "MoreLivesUIForm"}, By::Coins},

    {{"EmailUIForm"}, By::Mail, {kPaidMails}},
    {{"FreeLivesItem", "MoreLivesUIForm"}, By::Mail, {kPaidLives}},
    ForReply({"TeamGivingLife"}, "v1/givingLifeInTeam"),
    ForReply({"VipTeam"}, "v1/receiveWelfareTeamMsg"),
    // For a lost reply: the chat has shown that the request was carried out.
    Each("TeamGivingLife", DATA_CLAIMED_IN_CHAT, {}, {}),
    Each("VipTeam", DATA_CLAIMED_IN_CHAT, {}, {}),

    Once("LoagingUIForm", ENTER_GAME_NUM, {}, {}),
    Each("GuideMrg", GUIDE_STEP, {}, {}),
    Each("GameWinned", DATA_PASS_LEVEL_TIMES, {}, {}),
    Each("LevelCoinWinUIForm", DATA_PASS_LEVEL_TIMES, {}, {}),

    Daily("DailyBonusUIForm", DAILY_BOUNS, {"SignInTime"}, /*several=*/false),
    Daily("TurntableActivityServices", TURNTABLE_ACTIVITY, {"FreeNum", "ADNum", "BoxReward"}, /*several=*/true),
    // The chest of an earlier day, which was still owed.
    Once("TurntableActivityServices", TURNTABLE_ACTIVITY, {"BoxNum"}, {"updateDateTime"}),
    Each("StarChestServices", STAR_CHEST_SERVIVES_DATA, {"num"}, {Mark::kWins}),
    Each("CollectActivityServices", DATA_COLLECT_ACTIVITY, {"index", "collectActivityEnum"}, {"EndTime"}),
    Each("PassCheckBox", DATA_PASS_CHECK, {"claim", "claimVIP"}, {"endDateTime"}),
    Each("PassCheckEndUIForm", DATA_PASS_CHECK, {"claim", "claimVIP"}, {"endDateTime"}),
    // Badges beyond the last stage. Wrong dates may end a season several times, each after new wins.
    Each("PassCheckEndUIForm", DATA_PASS_CHECK, {"obtainBadge"}, {"endDateTime", Mark::kWins}),
    Each("EmailUIForm", "WinStreak-Weeks", {}, {}),
    Each("EndlessTreasureServices", MYSTERY_ENDLESS_TREASURE_SERVICES_DATA, {"dic"}, {"endDataTime"}),
    // A video whose chain ended before it did, as when a wrong date was corrected meanwhile.
    Once("EndlessTreasureServices", MYSTERY_ENDLESS_TREASURE_SERVICES_DATA, {"ADNum"}, {"endDataTime"}),

    Once("MagmaActivity", DATA_MAGMA, {"level"}, {"EndDateTime"}),
    Once("HotAirBalloon", DATA_HOT_AIR_BALLOON, {"hotAirBalloonEnum"}, {"groupId"}),
    Once("IndividualCompetitionUIForm", DATA_INDIVIDUAL_COMPETITION, {"individualCompetitionEnum"}, {"endDateTime"}),
    Once("IndividualCompetitionUIForm", DATA_DOUBLING_INDIVIDUAL_COMPETITION, {"individualCompetitionEnum"},
         {"endDateTime"}),
    Once("DoublingIndividualJoinRewards", DATA_DOUBLING_INDIVIDUAL_COMPETITION, {"joinRewards"}, {"endDateTime"}),
    Once("CompetitionUIForm", DATA_COMPETITION, {"groupType"}, {"endTime"}),
    {{"RacingUIForm", "RacingActivityServices"},
     By::Mark,
     {DATA_RACING_ACTIVITY_DATA, {"racingBoxEnumList", "racingActivityEnum"}, {"endTime"}, /*several=*/true}},
    Once("RegimentalWarfareUIForm", DATA_REGIMENTAL_WARFARE_DATA, {"regimentalWarfareEnum"}, {"endTime"}),

    // Lives that fill up, what is only given back, and what nobody can own twice.
    {{"LifeServices", "VipServices", "EnterGame", "ReopenGame", "RemoveAds"}, By::Nothing},
};

}  // namespace

std::span<const Entitlement> Entitlements() { return kEntitlements; }

bool PaysInGoods(std::string_view placement) {
  constexpr std::string_view kOthers[] = {AD_PAGE_PLAY, AD_PAGE_LEVEL_RESTART, AD_PAGE_REVIVE, AD_PAGE_SPIN,
                                          AD_PAGE_BOUNTYTREASURE};
  return std::ranges::count(kOthers, placement) == 0;
}

}  // namespace pilot
