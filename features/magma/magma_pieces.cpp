#include "features/magma/magma_pieces.h"

#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/ui/rect.h"

namespace game {
namespace {

using engine::Object;
using engine::Rect;
using engine::Sequence;

constexpr float kHeadSinksTo = -200, kRockSinksTo = -25;

Sequence& Hop(Sequence& sequence, Object& head, float delay) {
  return sequence.Wait(delay).Scale(head, {0.8f, 0.8f}, 0.1f).Scale(head, {0.8f, 1.2f}, 0.1f).Scale(head, {1, 1}, 0.2f);
}

}  // namespace

void MagmaHeadItem::Victory(float delay) {
  Sequence sequence(object);
  Hop(sequence, Bind("_HeadItem"), delay).Go();
}

void MagmaHeadItem::Failure(float delay) {
  Object& head = Bind("_HeadItem");
  const int tilt = scene.looks.Whole(10, 26);
  const int angle = scene.looks.Whole(0, 100) <= 50 ? -tilt : tilt;
  Sequence(object).Wait(delay + 0.2f).Turn(head, static_cast<float>(angle), 0.4f).Go();
  Sequence sequence(object);
  Hop(sequence, head, delay).Then([this] { Bind("_effect").SetActive(true); }).Move(head, {0, kHeadSinksTo}, 1).Go();
}

void MagmaRock::Create() {
  mask = Bind("_Mask");
  rock = Bind("_Rock");
  effect = Bind("_Effect");
  maskSize = Rect::Of(*mask).SizeDelta();
  effectScale = effect->Scale();
}

void MagmaRock::Display() {
  Hide();
  mask->SetActive(true);
  Rect::Of(*mask).SetSizeDelta(maskSize);
  rock->SetPosition({});
  effect->SetScale(effectScale);
}

void MagmaRock::Hide() {
  scene.tweens.Stop(object);
  mask->SetActive(false);
  effect->SetActive(false);
}

void MagmaRock::Falling() {
  effect->SetActive(true);
  Sequence(object)
      .Wait(1)
      .Move(*rock, {0, kRockSinksTo}, 0.5f)
      .Resize(Rect::Of(*mask), {}, 1)
      .With()
      .Scale(*effect, {}, 1.5f)
      .Go();
}

}  // namespace game
