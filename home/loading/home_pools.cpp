#include "home/loading/home_pools.h"

#include "engine/content/assets.h"
#include "engine/content/template.h"
#include "engine/core/scene.h"
#include "frame/context.h"
#include "frame/resources/object_pool_mgr.h"
#include "frame/resources/resources_mgr.h"

namespace game {
namespace {

using engine::Template;

constexpr std::string_view kFolder = "UIPrefabs/";

constexpr const char* kPreloads[] = {
    "UIMap/Map1",
    "UIMap/Map2",
    "UIMap/Map3",
    "UIMap/Map4",
    "UIPopUps/PassCheck/PassCheckShopItem",
    "UIMain/ShopItem/ShopBigItem",
    "UIMain/ShopItem/ShopSmallItem",
    "UIReward/RewardItem",
    "Item/fly_coin",
    "Item/PromptText",
    "UIMain/LeaderboardItem/LeaderboardItem",
    "UIMain/LeaderboardItem/LeaderboardTeamItem",
    "UIMain/TeamItem/TeamItem",
    "UIMain/TeamItem/TeamInfoItem",
};

}  // namespace

void RegisterHomePools(Context& context) {
  for (const std::string& path :
       context.scene.assets.List(engine::Format("{0}/{1}", Template::kFolder, kFolder), Template::kExtension)) {
    if (!path.starts_with("Forms/"))
      context.pools.Registered(path.substr(path.rfind('/') + 1), engine::Format("{0}{1}", kFolder, path));
  }
}

void PreloadHomeTemplates(Context& context) {
  for (const char* path : kPreloads) context.resources.Preloading(engine::Format("{0}{1}", kFolder, path));
}

}  // namespace game
