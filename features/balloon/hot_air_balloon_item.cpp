#include "features/balloon/hot_air_balloon_item.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "features/balloon/racer_view.h"
#include "kit/rewards/preview_ui_form.h"

namespace game {
namespace {

using engine::Image;
using engine::Object;
using engine::Rect;
using engine::Sequence;
using engine::Slider;

constexpr float kPrizeBelowTop = 100;
constexpr float kProgressBeforeTheTop = 0.5f;

}  // namespace

void HotAirBalloonItem::Create() {
  OnButton("_Ranking", [this] { PreviewGift(); });
  OnButton("_Claim", [this] {
    if (claim) claim();
  });
}

void HotAirBalloonItem::Init(std::string ID, int ofStage, int maxLevel, const PersonHotAirBalloonData& racer,
                             Standing standing) {
  scene.tweens.Stop(object);
  userid = std::move(ID);
  own = userid == OwnPublicId(context);
  stage = ofStage;
  target = maxLevel;
  object.SetActive(true);

  Object &purple = Bind("_HotAirBalloonPurple"), &red = Bind("_HotAirBalloonRed");
  purple.SetActive(own);
  red.SetActive(!own);
  (own ? purple : red).Need<engine::Skeleton>().SetSkin(engine::Format("Hot Air Balloon_red_{0}", stage + 1));
  Bind("_LevelObj").SetPosition({0, labelHeights.at(stage), 0});
  for (const char* box : {"_Ranking", "_Box", "_Box2"}) Bind<Image>(box).SetPicture(boxes.at(stage));
  Bind<Image>("_BG").SetPicture(grounds.at(own ? 0 : 1));
  ShowRacer(Bind("_BG"), own, racer);

  shownStreak = std::clamp(racer.HotAirBalloonLevel, 0, target);
  ShowStreak(shownStreak);
  Bind("_LevelObj").SetActive(shownStreak > 0);
  Bind<Slider>("_Slider").SetValue(Height(shownStreak, target));
  Bind("_Ranking").SetActive(standing.leads && shownStreak < target);
  Bind("_ColoredRibbon").SetActive(false);
  ShowPrize(standing.wins && shownStreak == target);
}

void HotAirBalloonItem::Hide() {
  scene.tweens.Stop(object);
  object.SetActive(false);
}

bool HotAirBalloonItem::Animation(const PersonHotAirBalloonData& racer, Standing standing) {
  ShowRacer(Bind("_BG"), own, racer);
  const int streak = std::clamp(racer.HotAirBalloonLevel, 0, target);
  const bool arrives = streak == target;
  Bind("_Ranking").SetActive(standing.leads && !arrives);
  if (streak == shownStreak) return false;

  scene.tweens.Stop(object);
  ShowPrize(false);
  Bind("_LevelObj").SetActive(streak > 0);
  Slider& slider = Bind<Slider>("_Slider");
  const auto from = static_cast<float>(std::exchange(shownStreak, streak));
  Sequence rise(object);
  rise.Number(from, static_cast<float>(streak), kRiseTime, [this](float n) { ShowStreak(static_cast<int>(n)); })
      .With()
      .Number(slider.Value(), Height(streak, target), kRiseTime, [&slider](float share) { slider.SetValue(share); });
  if (arrives && standing.wins) {
    Object& prize = Prize();
    rise.Then([this, &prize] {
          prize.SetActive(true);
          Bind("_ColoredRibbon").SetActive(true);
        })
        .Move(prize, {prize.Position().x, PrizeHeight()}, kDropTime);
  }
  rise.Go();
  return arrives;
}

void HotAirBalloonItem::ShowStreak(int streak) { Bind<engine::Text>("_Level").SetText(engine::ToText(streak)); }

float HotAirBalloonItem::Height(int streak, int target) {
  return streak >= target ? 1 : kProgressBeforeTheTop * static_cast<float>(streak) / static_cast<float>(target);
}

Object& HotAirBalloonItem::Prize() const { return Bind(own ? "_Claim" : "_Claim2"); }

float HotAirBalloonItem::PrizeHeight() const { return Rect::Of(object).Height() / 2 - kPrizeBelowTop; }

// A prize that is not shown waits above the lane.
void HotAirBalloonItem::ShowPrize(bool shown) {
  for (Object* box : {&Bind("_Claim"), &Bind("_Claim2")}) {
    const bool here = shown && box == &Prize();
    const float parked = Rect::Of(object).Height() / 2 + Rect::Of(*box).Height();
    box->SetActive(here);
    box->SetPosition({box->Position().x, here ? PrizeHeight() : parked, 0});
  }
}

void HotAirBalloonItem::PreviewGift() {
  const int gift = context.Get<HotAirBalloonScervices>().GiftOf(stage);
  PreviewUIForm::Show(Bind("_Ranking"), PreviewDirection::Down, gift, kRacingPreview);
}

}  // namespace game
