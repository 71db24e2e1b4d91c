#include "features/balloon/racer_view.h"

#include <algorithm>

#include "features/balloon/hot_air_balloon_start_ui_form.h"
#include "frame/hooks.h"
#include "frame/text/base64_helper.h"
#include "kit/people/head_item.h"
#include "kit/people/name_item.h"
#include "kit/pop_ups/event_steps.h"
#include "kit/pop_ups/pop_up_services.h"

namespace game {
namespace {

constexpr int kStageTitles[HotAirBalloonData::kStages] = {3311, 3313, 3315};

}  // namespace

void ShowRacer(engine::Object& widget, bool own, const PersonHotAirBalloonData& racer) {
  auto& head = widget.Need<HeadItem>("_Head");
  auto& name = widget.Need<NameItem>("_Name");
  if (own) {
    head.Init(/*redDot=*/false);
    name.Init();
  } else {
    head.Init(racer.HeadName, racer.PassCheckVip);
    name.Init(Base64Helper::Base64Decode(racer.UserNickName), VipEndInUtc(racer.PassCheckVip));
  }
}

int StageTitle(int stage) { return kStageTitles[stage]; }

std::vector<std::string> LaneKeys(const Racers& members, const std::string& own, size_t lanes) {
  std::vector<std::string> keys;
  for (const auto& [key, member] : members) {
    if (keys.size() < lanes) keys.push_back(key);
  }
  if (own.empty() || std::ranges::count(keys, own) > 0) return keys;
  if (keys.size() == lanes) keys.pop_back();
  keys.push_back(own);
  return keys;
}

void ClaimBalloonStage(Context& context) {
  if (const std::optional<GiftContent> items = context.Get<HotAirBalloonScervices>().ClaimReward()) {
    ShowClaimed(context, *items, [&context] { OfferNextRace(context); });
  }
}

void OfferNextRace(Context& context) {
  auto& race = context.Get<HotAirBalloonScervices>();
  if (!race.IsOpen() || !context.hooks.hasNewLevels()) return context.Get<PopUpServices>().NextPopUp();
  race.Open();
  ShowForm<HotAirBalloonStartUIForm>(context);
}

}  // namespace game
