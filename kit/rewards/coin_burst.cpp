#include "kit/rewards/coin_burst.h"

#include "data/game_data.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "frame/animation/tools_animation.h"
#include "frame/constants/asset_names.h"
#include "frame/context.h"
#include "frame/resources/object_pool_mgr.h"
#include "frame/sound_mgr.h"

namespace game {
namespace {

using engine::Object;
using engine::Ref;
using engine::Routine;
using engine::Vec2;

constexpr int kCoins = 15, kScatter = 100;
constexpr Vec2 kBurstRise{0, 200};
constexpr float kSpringTime = 0.6f, kMinFlyTime = 0.2f, kMaxFlyTime = 0.8f, kAmountTime = 1;

// Gives the object back when the routine that holds it ends, in whatever way.
engine::Hold Borrowed(Context& context, const char* pool, Ref<Object> thing) {
  return engine::Hold([&context, pool, thing] {
    if (thing) context.pools.SavePrefab(pool, *thing);
  });
}

Routine FlyCoin(Context& context, Ref<Object> from, Vec2 to, float linger) {
  engine::Random& random = context.scene.looks;
  const auto scatter = [&random] { return static_cast<float>(random.Whole(-kScatter, kScatter)); };
  Object& coin = context.pools.TakePrefab(ProConst::Fly_Coin, *from);
  const engine::Hold borrowed = Borrowed(context, ProConst::Fly_Coin, coin);
  const engine::Handle flight = context.animations.AddSequenceAnimation(
      SequenceAnimation()
          .Append(ToolsAnimation::DOLocalCurveMove(coin, {kBurstRise, {scatter(), scatter()}}, kSpringTime))
          .Append(ToolsAnimation::ToolsDOLocalMove(coin, to, random.Real(kMinFlyTime, kMaxFlyTime)))
          .AppendInterval(linger));
  co_await flight;
  context.sound.PlayAudioEffect("UI_Coin");
  context.inventory.UpdatMessage(GameDataEnum::CION);
}

Routine RaiseAmount(Context& context, Ref<Object> from, int amount) {
  Object& prompt = context.pools.TakePrefab(ProConst::Prompt_Text, *from);
  const engine::Hold borrowed = Borrowed(context, ProConst::Prompt_Text, prompt);
  prompt.Need<engine::Text>().SetText(engine::Format("+{0}", amount));
  const engine::Handle rise =
      context.animations.AddAnimation(ToolsAnimation::ToolsDOLocalMove(prompt, kBurstRise, kAmountTime));
  co_await rise;
}

}  // namespace

Routine CoinBurst(Ref<Object> from, Ref<Object> counter, int amount, float linger) {
  Context& context = ContextOf(*from);
  const Vec2 to = engine::PointIn(*from, *counter);
  std::vector<Routine> flights;
  for (int coin = 0; coin < kCoins; ++coin) flights.push_back(FlyCoin(context, from, to, linger));
  flights.push_back(RaiseAmount(context, from, amount));
  co_await engine::AllOf(std::move(flights));
}

}  // namespace game
