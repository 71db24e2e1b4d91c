#include "home/loading/home_pools.h"

#include "engine/core/format.h"
#include "frame/context.h"
#include "frame/resources/object_pool_mgr.h"
#include "frame/resources/resources_mgr.h"

namespace game {
namespace {

struct Folder {
  const char* path;       // below UIPrefabs
  const char* templates;  // separated by blanks
};

// A pool bears the name of its template.
constexpr Folder kPools[] = {
    {"UIMap", "Map1 Map2 Map3 Map4"},
    {"UIPopUps/PassCheck", "PassCheckShopItem PassCheckTitle PassCheckBox PassCheckBounsBank"},
    {"UIMain/ShopItem", "ShopBigItem ShopSmallItem"},
    {"UIReward", "RewardItem RewardItemShow CoinRotateImage CoinRotateImageShadow"},
    {"Item", "fly_coin PromptText Sound"},
    {"UIPopUps/Turntable", "PreviewRewardItem PassCheckRewardItem"},
    {"UIPopUps/CollectActivity", "CollectRewardItem"},
    {"UIPopUps", "GeneralRewardItem BeginnerPackRewardItem"},
    {"UIPopUps/EndlessTreasure",
     "EndlessTreasureItemA1 EndlessTreasureItemA2 EndlessTreasureItemB1 EndlessTreasureItemB2 "
     "EndlessTreasureRewardItem EndlessTreasureRewardBox"},
    {"UIMain/LeaderboardItem", "LeaderboardItem LeaderboardTeamItem"},
    {"UIPopUps/Racing", "RacingItem NotGettingItem"},
    {"UIPopUps/RegimentalWarfare", "RegimentalWarfareItem"},
    {"UIMain/TeamItem",
     "TeamItem TeamInfoItem SelectBadgeItem OtherAskLivesItem OtherChatBoxItem MyAskLivesItem MyChatBoxItem VIPTeam "
     "SystemMessagesItem FreeLivesItem"},
    {"UIPopUps/IndividualCompetition", "IndividualCompetitionItem"},
    {"UIPopUps/DoublingIndividualCompetition", "DoublingIndividualCompetitionItem"},
    {"UIPopUps/Competition", "CompetitionItem"},
    {"UIPopUps/WinStreak", "WinStreakItem1 WinStreakItem2 WinStreakItem3 WinStreakUpItem WinStreakBottomItem"},
};

constexpr Folder kPreloads[] = {
    {"UIMap", "Map1 Map2 Map3 Map4"},
    {"UIPopUps/PassCheck", "PassCheckShopItem"},
    {"UIMain/ShopItem", "ShopBigItem ShopSmallItem"},
    {"UIReward", "RewardItem"},
    {"Item", "fly_coin PromptText"},
    {"UIMain/LeaderboardItem", "LeaderboardItem LeaderboardTeamItem"},
    {"UIMain/TeamItem", "TeamItem TeamInfoItem"},
};

std::string PathOf(const Folder& folder, std::string_view name) {
  return engine::Format("UIPrefabs/{0}/{1}", folder.path, name);
}

}  // namespace

void RegisterHomePools(Context& context) {
  for (const Folder& folder : kPools) {
    for (const auto name : engine::Words(folder.templates)) {
      context.pools.Registered(std::string(name), PathOf(folder, name));
    }
  }
}

void PreloadHomeTemplates(Context& context) {
  for (const Folder& folder : kPreloads) {
    for (const auto name : engine::Words(folder.templates)) context.resources.Preloading(PathOf(folder, name));
  }
}

}  // namespace game
