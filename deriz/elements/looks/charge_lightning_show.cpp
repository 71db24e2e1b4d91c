#include "deriz/elements/looks/charge_lightning_show.h"

#include <ranges>

#include "engine/content/template.h"
#include "engine/core/scene.h"
#include "engine/draw/line.h"
#include "engine/ui/text.h"

namespace deriz {

void ChargeLightningShow::Show(int batteries, int charges) const {
  object.Need("empty").SetActive(batteries > 0);
  object.Need("charged").SetActive(batteries <= 0);
  object.Need<engine::Text>("empty/count").SetText(std::to_string(batteries));
  for (engine::Object* charge : object.Need("charged/charges").Children()) charge->SetActive(charge->Index() < charges);
}

engine::Vec3 ChargeLightningShow::CollectTarget() const { return object.Need("empty/count").World(); }

engine::Vec3 ChargeLightningShow::LightningFrom() const { return object.Need("from").World(); }

void ChargeLightningShow::AddBolt(engine::Object& effectRoot, engine::Vec3 start, engine::Vec3 end) {
  engine::Object& bolt = engine::Instantiate("deriz/objects/Bolt", effectRoot);
  bolt.SetWorld(end);
  bolts.push_back({bolt.Need<engine::Line>(), start.XY(), end.XY()});
  bolts.back().line->textureOffset.x = scene.looks.Real(0, 1);
  if (bolts.size() == 1) Run(Stream());
}

void ChargeLightningShow::GrowBolts(float rate) {
  for (const auto& [line, start, end] : bolts | std::views::drop(arrivedCount)) {
    line->points = {start, Lerp(start, end, rate)};
    line->textureScale.x = Distance(start, end) * rate * lightningEffectLengthScale;
    line->object.Need("shine").SetActive(rate >= 1);
  }
  if (rate >= 1) arrivedCount = bolts.size();
}

void ChargeLightningShow::HideBolts() {
  for (const Bolt& bolt : std::exchange(bolts, {})) {
    if (bolt.line) bolt.line->object.Destroy();
  }
}

engine::Routine ChargeLightningShow::Stream() {
  while (!bolts.empty()) {
    for (const Bolt& bolt : bolts) bolt.line->textureOffset.x += engine::kStep * lightningStreamSpeed;
    co_await engine::NextStep{};
  }
}

}  // namespace deriz
