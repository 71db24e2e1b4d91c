#include "features/balloon/hot_air_balloon_entrance.h"

#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/balloon/hot_air_balloon_scervices.h"
#include "features/balloon/hot_air_balloon_start_ui_form.h"
#include "features/balloon/hot_air_balloon_ui_form.h"
#include "features/balloon/names.h"
#include "frame/store/data_mgr.h"
#include "kit/pop_ups/event_steps.h"

namespace game {
namespace {

using State = HotAirBalloonEnum;

constexpr int kClaimText = 1902;

}  // namespace

void HotAirBalloonEntrance::Init() {
  RefreshOn(ProConst::MESSAGE_HOT_AIR_BALLOON_UPDATE);
  AnswerAfter(ProConst::MESSAGE_HOT_AIR_BALLOON_COLLECT, [this] {
    const int balloons = context.Get<HotAirBalloonScervices>().CrownNum();
    return FlyIcons(ProConst::MESSAGE_HOT_AIR_BALLOON_COLLECT, balloons, /*doubled=*/false);
  });
  // News of the other racers is saved but not announced.
  ReceiveMessage(ProConst::MESSAGE_SAVE_OBJECT_DATA, [this](const SavedObjectData& saved) {
    if (saved.key == ProConst::DATA_HOT_AIR_BALLOON) ShowRank();
  });
}

void HotAirBalloonEntrance::Refresh() {
  const auto& race = context.Get<HotAirBalloonScervices>();
  SetShown(!race.Is(State::None));
  SetRedDot(race.Is(State::NotJoined));
  const bool prize = race.AwaitsClaim();
  Bind<engine::Image>("_Bg").SetPicture(tiles.at(prize));
  Bind<engine::Image>("_TimingBG").SetPicture(timers.at(prize));
  prize ? countdown->ShowLabel(kClaimText) : countdown->Until(race.GetHotAirBalloonData().endTime);
  ShowRank();
}

void HotAirBalloonEntrance::ShowRank() {
  const auto& race = context.Get<HotAirBalloonScervices>();
  const bool racing = !race.Is(State::None) && !race.Is(State::NotJoined);
  Bind("Rank").SetActive(racing);
  Bind<engine::Text>("_Ranking").SetText(racing ? engine::ToText(race.NewRanking(OwnPublicId(context))) : "");
}

void HotAirBalloonEntrance::OnEntrance() {
  auto& race = context.Get<HotAirBalloonScervices>();
  if (race.Is(State::NotJoined)) {
    ShowForm<HotAirBalloonStartUIForm>(context);
    return;
  }
  const engine::Ref form = ShowForm<HotAirBalloonUIForm>(context, nullptr);
  const auto animate = [form] {
    if (form && form->object.Active()) form->Animation();
  };
  const auto fail = [&context = context, form, animate] {
    if (form && form->object.Active()) PromptFailure(context);
    animate();
  };
  if (race.Is(State::Open) && race.HasUnsentStreak()) return race.SendServicse(animate, fail);
  if (race.Result() != HotAirBalloonResultEnum::None) return animate();
  race.Query(animate, fail);
}

}  // namespace game
