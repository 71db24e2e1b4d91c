#include "deriz/elements/charge_lightning.h"

#include "deriz/board/pages/page.h"
#include "deriz/elements/lightning_chain.h"
#include "deriz/elements/looks/charge_lightning_show.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;

constexpr std::string_view CHARGE_LIGHT_BATTERY_FLY = "e_ch_lightb_fly";
constexpr float kExtraDistance = 0.5f;  // added to every flight, so that a short one can be seen

}  // namespace

EliminateChargeLightning::EliminateChargeLightning(LevelRun& run, EliminateItem& item)
    : BoardObject(run, item), jar(Show().Need<ChargeLightningShow>("charge_lightning")) {}

void EliminateChargeLightning::SetUp(const EliminateItemData& record, CellSpan cells) {
  BoardObject::SetUp(record, cells);
  item.SetPosition(item.GetContainGrid()->Position() + engine::Vec3(GRID_SIDE_SIZE / 2, -GRID_SIDE_SIZE));
  collectCount = record.collectData.count;
  weight = record.collectData.width;
  jar.Show(collectCount, chargeCount);
}

void EliminateChargeLightning::Collect(const EliminateItem& batteryItem) {
  --collectCount;
  item.Run(Collecting(batteryItem.GetContainGrid()->Position()));
}

engine::Routine EliminateChargeLightning::Collecting(engine::Vec3 startPosition) {
  const Busy::Token collecting = Work();
  const ElementSettings::Lightning& pace = run.elements.settings.lightning;
  ++collectingCount;
  const engine::Vec3 end = jar.CollectTarget();
  const float stride = engine::kStep * pace.collectLightSpeed / (Distance(startPosition, end) + kExtraDistance);
  engine::Object& light = run.effects.GetEffect(CHARGE_LIGHT_BATTERY_FLY, /*shouldActive=*/true);
  for (float rate = 0; rate < 1; rate += stride) {
    light.SetWorld(engine::Lerp(startPosition, end, pace.collectCurve(rate)));
    co_await engine::NextStep{};
  }
  run.effects.ReleaseEffect(light);
  ShowEffect(PARTICLE_GENERATE, end);

  const int missing = collectCount + --collectingCount;
  jar.Show(missing, chargeCount);
  if (missing > 0) co_return;
  ShowEffect(PARTICLE_CHARGE_LIGHT_COVER);
  item.Look().animator.Jump();
}

void EliminateChargeLightning::OnPartHit(const PartHit&) {
  if (!EnableCharging()) return;
  jar.Show(0, --chargeCount);
  item.Look().animator.Jump();
  ShowEffect(PARTICLE_GENERATE);
  Play(chargeCount > 0 ? Sound::ChargeLightningCharge : Sound::ChargeLightningLight);
  if (chargeCount == 0) item.Run(Lightning());
}

engine::Routine EliminateChargeLightning::Lightning() {
  const Busy::Token discharging = Work();
  const ElementSettings::Lightning& pace = run.elements.settings.lightning;
  const std::vector<LightningWave> waves = PlanLightning(run, item, jar.LightningFrom());
  float speed = pace.lightningOneLevelSpeed;
  for (const LightningWave& wave : waves) co_await Strike(wave, speed);
  co_await engine::Seconds(pace.lightningEndDelay);

  jar.HideBolts();
  for (const LightningWave& wave : waves) {
    for (const LightningItem& target : wave) {
      if (target.item) target.item->LightningEnd();
      run.reactions.hits.DestroyOneGridOneLife(*target.destroyGrid, EliminateItemType::Bomb, kNoReaction,
                                               /*shouldSpreadGrass=*/false);
    }
  }
  ShowEffect(PARTICLE_CHARGE_LIGHT_BODY);
  run.FreshTarget(EliminateItemType::ChargeLightning, -1, /*isPreFresh=*/false);
  item.ForceDestroy(kNoReaction, kNoDelay);
}

engine::Routine EliminateChargeLightning::Strike(std::span<const LightningItem> wave, float& speed) {
  for (const LightningItem& target : wave) {
    jar.AddBolt(run.effects.root, target.lightningStartPosition, target.lightningEndPosition);
  }
  for (float rate = 0; rate < 1;) {
    jar.GrowBolts(rate);
    co_await engine::NextStep{};
    rate += engine::kStep * speed;
    speed += engine::kStep * run.elements.settings.lightning.lightningOneLevelSpeedAccelerate;
  }
  jar.GrowBolts(1);
  for (const LightningItem& target : wave) {
    if (target.item) target.item->LightningStart();
  }
  co_await engine::NextStep{};
}

}  // namespace deriz
