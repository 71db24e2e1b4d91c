#include "deriz/presentation/screen_shake.h"

#include <algorithm>

#include "engine/content/assets.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/motion/clip_player.h"
#include "engine/system/platform.h"

namespace deriz {
namespace {

struct Presets {
  std::vector<ScreenShakeItem> items;
  void Fields(auto& f) { f("items", items); }
};

// In milliseconds: one buzz, or pause, buzz, pause, buzz.
std::vector<int> PatternOf(VibrateType type, float customSeconds) {
  switch (type) {
    case VibrateType::Short:
      return {7};
    case VibrateType::Normal:
      return {50};
    case VibrateType::Long:
      return {0, 50, 50, 50};
    default:
      return {static_cast<int>(customSeconds * 1000)};
  }
}

constexpr int kLongBuzz[] = {100};

bool TakeTurn(ScreenShakeItem& item, double now) {
  std::deque<double>& recent = item.frequencyTimePoints;
  while (!recent.empty() && now - item.frequencyPeriod > recent.front()) recent.pop_front();
  if (std::ssize(recent) >= item.frequencyLimit) return false;
  recent.push_back(now);
  return true;
}

}  // namespace

std::span<const std::string_view> EnumNames(ScreenShakeArea) {
  static constexpr std::string_view kNames[] = {
      // clang-format off
      "None", "UI_Prop1", "UI_Prop2", "UI_Prop3", "UI_Prop4", "Deriz",
      "ExchangeSynthetic", "BombSynthetic", "HorizonSynthetic", "VerticalSynthetic", "MissileSynthetic",
      "ExchangeReaction", "BombReaction", "HorizonReaction", "VerticalReaction", "MissileReaction",
      "TwoExchangeReaction", "TwoBombReaction", "BombLineReaction", "BombExchangeReaction", "TrippleMissle",
      "ExchangeHit", "RocketReaction", "UFOReaction", "CollectorCollect", "CollectRocketCollect",
      // clang-format on
  };
  return kNames;
}

std::span<const std::string_view> EnumNames(VibrateType) {
  static constexpr std::string_view kNames[] = {"None", "Short", "Normal", "Long", "Custom"};
  return kNames;
}

void EliminateScreenShake::Create() {
  items = scene.assets.Settings<Presets>("screen_shake").items;
  player = &object.Add<engine::ClipPlayer>();
  player->SetClips("deriz/screen_shake");
}

void EliminateScreenShake::ClipEvent(std::string_view name) {
  if (name == "ShakeScreenComplete") shaking.Raise(false);
}

void EliminateScreenShake::ShakeScreen(ScreenShakeArea area, bool isScreenShake, bool isVibrate) {
  const std::string_view state = ShakeName(area, isScreenShake, isVibrate);
  if (state == player->State() || !player->Has(state)) return;
  player->Play(state);
  shaking.Raise(true);
}

std::string_view EliminateScreenShake::ShakeName(ScreenShakeArea area, bool isScreenShake, bool isVibrate) {
  const auto item = std::ranges::find(items, area, &ScreenShakeItem::area);
  if (item == items.end()) return {};
  const bool vibrates =
      enableVibration && isVibrate && item->strength != VibrateType::None && item->frequencyPeriod > 0;
  if (vibrates && TakeTurn(*item, scene.clock.Real())) {
    scene.devices.platform.Vibrate(PatternOf(item->strength, item->duration));
  }
  return isScreenShake ? std::string_view(item->shakeName) : std::string_view();
}

void EliminateScreenShake::Vibrate(VibrateType type) {
  if (!enableVibration) return;
  if (type == VibrateType::Long) scene.devices.platform.Vibrate(kLongBuzz);
  if (type == VibrateType::Short || type == VibrateType::Normal) scene.devices.platform.Vibrate(PatternOf(type, 0));
}

}  // namespace deriz
