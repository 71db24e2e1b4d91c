#include "analytics/tracker_extension.h"

#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "analytics/tracker.h"
#include "data/all_level_data.h"
#include "data/game_data.h"
#include "engine/core/clock.h"
#include "engine/core/scene.h"
#include "frame/constants/analytics_names.h"
#include "frame/native/sdk_utils.h"
#include "frame/text/utility.h"

namespace game::TrackerExtension {
namespace {

using namespace ProConst;

// "Cross" stands for the brush, which clears a row.
constexpr std::pair<const char*, GameDataEnum> kPropProperties[] = {
    {OMBRIX_CURRENT_PROP_HAMMER, GameDataEnum::HAMMER}, {OMBRIX_CURRENT_PROP_RANDOM, GameDataEnum::DICE},
    {OMBRIX_CURRENT_PROP_CROSS, GameDataEnum::HORIZ},   {OMBRIX_CURRENT_PROP_VERTICAL, GameDataEnum::VERT},
    {OMBRIX_CURRENT_PROP_BOMB, GameDataEnum::BOMB},     {OMBRIX_CURRENT_PROP_LINE, GameDataEnum::PLANES},
    {OMBRIX_CURRENT_PROP_SAME, GameDataEnum::CUBE},
};

TrackerOmbrix& Publisher(Context& context) { return context.Get<Tracker>().Ombrix(); }

}  // namespace

void TrackAdShowButton(Context& context, const std::string& placement) {
  LevelReport(context).NewestLevel().Add(placement).Send(TRACK_AD_SHOW_BUTTON);
  LevelReport(context).Add(placement).Send(TRACK_AD_SHOW_BUTTON_USER);
  LevelReport(context).Add(placement).Send(TRACK_AD_SHOW_BUTTON_ADJUST);
}

void TrackAdClickButton(Context& context, const std::string& placement) {
  LevelReport(context).NewestLevel().Add(placement).Send(TRACK_AD_CLICK_BUTTON);
  LevelReport(context).Add(placement).Send(TRACK_AD_CLICK_BUTTON_ADJUST);
  LevelReport(context).Add(placement).Send(TRACK_AD_CLICK_BUTTON_USER);
}

void TrackEnterGameSpendTime(Context& context, float loadingTime, float resourceTime, float serverTime) {
  LevelReport(context).Add(loadingTime, resourceTime, serverTime).SendToPublisherOnly("enter_game");
}

void TrackFinishLevelEvent(Context& context) {
  const GameTrackData& counters = context.Get<GameTrackData>();
  const int today = counters.PassLevelTimesDaily.Get() + counters.LoseLevelTimesDaily.Get();
  LevelReport(context).Add(today).Send(TRACK_FINISH_LEVELS_DAILY);
  if (!counters.InstallWithin24Hours()) return;
  const int ever = counters.PassLevelTimes.Get() + counters.LoseLevelTimes.Get();
  LevelReport(context).Add(ever).Send(TRACK_FINISH_LEVELS_24_HOURS);
}

void TrackUserResources(Context& context) {
  const GameData& inventory = context.inventory;
  UserProperties properties{{OMBRIX_CURRENT_COIN, inventory.GetData(GameDataEnum::CION)},
                            {OMBRIX_CURRENT_ENERGY, inventory.GetLifeData().num},
                            {OMBRIX_CURRENT_DUNGEON, context.Get<AllLevelData>().CurrentMaxLevel()}};
  for (const auto& [name, kind] : kPropProperties) properties.push_back({name, inventory.GetData(kind)});
  Publisher(context).TrackUserSet(properties);
}

void TrackUserSource(Context& context) {
  const SdkUtils& device = context.Get<SdkUtils>();
  UserProperties source{{OMBRIX_NETWORK, device.GetPlayerSourceNetwork()},
                        {OMBRIX_CAMPAIGN, device.GetPlayerSourceCampaign()}};
  std::erase_if(source, [](const UserProperty& property) { return std::get<std::string>(property.value).empty(); });
  if (!source.empty()) Publisher(context).TrackUserSetOnce(source);
}

void TrackUserLogin(Context& context, const std::string& userId) {
  const int64_t now = TimeStamp(context);
  TrackerOmbrix& publisher = Publisher(context);
  publisher.TrackUserSet({{OMBRIX_LAST_LOGIN_TIME, now}});
  publisher.TrackUserSetOnce({{OMBRIX_ROLE_ID, userId}, {OMBRIX_REGISTER_TIME, now}, {OMBRIX_FIRST_LOGIN_TIME, now}});
  publisher.TrackUserAdd({{OMBRIX_TOTAL_LOGIN, 1}});
}

void TrackUserCategory(Context& context, const std::string& category) {
  Publisher(context).TrackUserSetOnce({{OMBRIX_USER_CATEGORY, category}});
}

void TrackJoinTeam(Context& context, const std::string& teamId) {
  Publisher(context).TrackUserSetOnce({{OMBRIX_SERVER_CLUB_ID, teamId}});
}

void TrackUserPay(Context& context, float revenue) {
  const int64_t now = TimeStamp(context);
  TrackerOmbrix& publisher = Publisher(context);
  publisher.TrackUserSet({{OMBRIX_LAST_PAY_TIME, now}});
  publisher.TrackUserSetOnce({{OMBRIX_FIRST_PAY_TIME, now}});
  publisher.TrackUserAdd({{OMBRIX_TOTAL_REVENUE, revenue}, {OMBRIX_TOTAL_TRUE_REVENUE, revenue}});
}

int64_t TimeStamp(const Context& context) {
  return DidorEzir::Utility::GetTimeStamp(context.scene.clock.Local(), context.scene.clock.utcOffset);
}

}  // namespace game::TrackerExtension
