#include "kit/rewards/rising_items.h"

#include "frame/context.h"
#include "frame/sound_mgr.h"
#include "kit/rewards/item_cell.h"

namespace game {
namespace {

constexpr float kItemGap = 0.5f, kGrowTime = 0.2f, kFadeTime = 0.5f, kRiseTime = 0.4f;
constexpr engine::Vec2 kRise{0, 100};

// The items are placed two abreast, from the top down.
engine::Vec2 PositionOf(int turn, size_t count) {
  const float side = turn % 2 == 0 ? -50 : 50;
  return {count == 1 ? 0 : side, static_cast<float>(100 - 50 * (turn / 2))};
}

}  // namespace

engine::Routine RaiseItems(Context& context, GiftContent items, engine::Ref<engine::Object> from, RisingLook look) {
  for (int turn = 0; const auto& [id, item] : items) {
    context.sound.PlayAudioEffect("daily_calender_reward_2", look.soundGap * static_cast<float>(turn));
    const engine::Vec2 position = PositionOf(turn, items.size());
    ItemCell& cell = ItemCell::Take(context, look.pool, *from, position);
    cell.ShowReward(item);
    cell.object.SetScale(0);
    engine::Sequence(cell.object)
        .Wait(kItemGap * static_cast<float>(turn++))
        .Scale(cell.object, {look.scale, look.scale}, kGrowTime, look.ease)
        .Fade(cell.object, 0, kFadeTime, look.ease)
        .With()
        .Move(cell.object, position + kRise, kRiseTime, look.ease)
        .Then([&cell] { cell.GiveBack(); })
        .Go();
  }
  co_await engine::Seconds(kItemGap * static_cast<float>(std::ssize(items) - 1) + kGrowTime + kFadeTime);
}

}  // namespace game
