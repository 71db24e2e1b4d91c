#include "features/balloon/hot_air_balloon_level_front_item.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/balloon/hot_air_balloon_ui_form.h"
#include "features/balloon/names.h"
#include "features/balloon/racer_view.h"
#include "frame/hooks.h"
#include "frame/language/lauguage.h"
#include "kit/people/awaiting.h"
#include "kit/pop_ups/event_steps.h"

namespace game {

using engine::Image;
using engine::Text;

void HotAirBalloonLevelFrontHeadItem::Init(const std::string& ID, int maxLevel, const PersonHotAirBalloonData& racer) {
  const bool own = ID == OwnPublicId(context);
  object.SetActive(true);
  Bind<Image>("_BG").SetPicture(grounds.at(own ? 0 : 1));
  ShowRacer(object, own, racer);
  const int rank = context.Get<HotAirBalloonScervices>().NewRanking(ID);
  Bind<Image>("_Ranking").SetPicture(rank == 1 ? "Texture/HotAirBalloon/First" : "Texture/HotAirBalloon/frame4");
  Bind<Text>("_RankingTxt").SetText(rank == 1 ? "" : engine::ToText(rank));
  Bind<Text>("_Level").SetText(engine::Format("{0}/{1}", std::clamp(racer.HotAirBalloonLevel, 0, maxLevel), maxLevel));
}

void HotAirBalloonLevelFrontItem::Create() {
  OnButton("_Join", [this] { Join(); });
  OnButton("_Receive", [this] { Receive(); });
  ReceiveMessage(ProConst::MESSAGE_HOT_AIR_BALLOON_UPDATE, [this] {
    const bool isOver = context.Get<HotAirBalloonScervices>().Is(HotAirBalloonEnum::None);
    if (isOver && Bind("_Bg1").Active()) object.SetActive(false);
  });
}

void HotAirBalloonLevelFrontItem::Init(std::function<Action()> handOver) {
  handOverHost = std::move(handOver);
  const auto& race = context.Get<HotAirBalloonScervices>();
  const bool invites = race.Is(HotAirBalloonEnum::NotJoined), racing = race.Is(HotAirBalloonEnum::Open);
  object.SetActive(invites || racing || race.AwaitsClaim());
  Bind("_Bg1").SetActive(invites);
  Bind("_Bg2").SetActive(race.AwaitsClaim());
  Bind("_Bg3").SetActive(racing);
  if (!object.Active()) return;
  const int stage = race.GetHotAirBalloonData().Stage;
  Bind<Lauguage>("_Title").SetLauguageID(StageTitle(stage));
  Bind<Image>("_Box").SetPicture(boxes.at(stage));
  if (racing) Open();
}

void HotAirBalloonLevelFrontItem::Open() {
  const auto& race = context.Get<HotAirBalloonScervices>();
  const Racers& racers = race.GetHotAirBalloonData().PersonHotAirBalloonData;
  auto next = racers.begin();
  for (auto* entry : object.All<HotAirBalloonLevelFrontHeadItem>()) {
    entry->object.SetActive(false);
    if (next == racers.end()) continue;
    entry->Init(next->first, race.Target(), next->second);
    ++next;
  }
}

void HotAirBalloonLevelFrontItem::Join() {
  const auto answer = Awaiting(*this, [this](bool joined) { OnAnswer(joined); });
  context.Get<HotAirBalloonScervices>().Joined(std::bind_front(answer, true), std::bind_front(answer, false));
}

void HotAirBalloonLevelFrontItem::OnAnswer(bool joined) {
  if (!joined) return PromptFailure(context);
  HotAirBalloonUIForm::ShowAndAnimate(
      context, [&context = context, next = handOverHost()] { context.hooks.offerNewestLevel(next); });
}

void HotAirBalloonLevelFrontItem::Receive() {
  if (!context.Get<HotAirBalloonScervices>().AwaitsClaim()) return;
  handOverHost();  // The gift leads on to the next pop-up.
  ClaimBalloonStage(context);
}

}  // namespace game
