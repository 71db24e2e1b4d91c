#include "features/wheel/turntable_dial.h"

#include "data/gift_configure_data.h"
#include "data/item_amounts.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/wheel/turntable_activity_services.h"
#include "frame/sound_mgr.h"

namespace game {
namespace {

constexpr float kFullTurn = 360;
constexpr float anglePerItem = kFullTurn / TurntableActivityServices::kSegments;

}  // namespace

void TurntableDial::Create() {
  RollPanel = Bind("_RollPanel");
  RewardLiset = Bind("_RewardLiset");
  lights = Bind("_Light");
  pointer = Bind("Pointer");
}

void TurntableDial::ShowReward() {
  Flash(0);
  for (const engine::Object* field : RewardLiset->Children()) {
    const int gift = context.Get<TurntableActivityServices>().GiftOf(field->Index() + 1).value_or(0);
    for (const auto& [id, item] : context.Get<GiftConfigureData>().ContentOf(gift)) {
      field->Need<engine::Image>("image").SetPicture(item.Reward);
      Unit::ShopItemUnit(field->Need<engine::Text>("text"), item.typeID, item.num);
    }
  }
}

// Lights up one segment, or none for 0.
void TurntableDial::Flash(int segment) {
  for (const engine::Object* field : RewardLiset->Children()) {
    field->Need("Flash").SetActive(field->Index() + 1 == segment);
  }
}

engine::Routine TurntableDial::SpinTo(int segment) {
  const float rest = anglePerItem * (static_cast<float>(segment) - 0.5f);
  const float start = RollPanel->Angle();
  const float distance = start - rest + static_cast<float>(randomTime) * kFullTurn;
  const int64_t steps = engine::StepsFor(randomTime);

  float nextTick = anglePerItem;
  for (int64_t step = 0; step < steps; ++step) {
    const float turned = distance * animationCurves(static_cast<float>(step) / static_cast<float>(steps));
    RollPanel->SetAngle(start - turned);
    if (distance - turned < anglePerItem / 2) Flash(segment);
    if (turned > nextTick) {
      nextTick += anglePerItem;
      context.sound.PlayAudioEffect("UI_heart_beat");
      pointer->Need<engine::ClipPlayer>().Play("flick");
    }
    co_await engine::NextStep{};
  }
  RollPanel->SetAngle(rest);
}

engine::Routine TurntableDial::Blink() {
  for (;; CycleLight = !CycleLight) {
    Light(CycleLight);
    co_await engine::Seconds(lightTime);
  }
}

void TurntableDial::Light(bool phase) {
  for (const engine::Object* bulb : lights->Children()) {
    const bool odd = bulb->Index() % 2 == 1;
    bulb->Need<engine::Image>().SetPicture(odd == phase ? lightOn : lightOff);
  }
}

}  // namespace game
