#include "analytics/level_report.h"

#include "analytics/game_track_data.h"
#include "analytics/tracker.h"
#include "data/active_users_services.h"
#include "data/all_level_data.h"
#include "data/boosters.h"
#include "data/temporary_data.h"
#include "deriz/eliminate.h"
#include "engine/core/clock.h"
#include "engine/core/scene.h"
#include "frame/context.h"
#include "frame/hooks.h"

namespace game {
namespace {

constexpr std::string_view kDifficultyNames[] = {"Normal", "Hard", "SuperHard", "NotSet"};

}  // namespace

LevelReport& LevelReport::AddEach(const std::vector<std::string>& values) {
  details.insert(details.end(), values.begin(), values.end());
  return *this;
}

LevelReport& LevelReport::Blank(int count) {
  details.resize(details.size() + count);
  return *this;
}

LevelReport& LevelReport::Head() {
  return Head(context.temporary.InLevel, context.eliminate.GetLevelBasicInfor().difficulty);
}

LevelReport& LevelReport::Head(int level, deriz::LevelDifficulty difficulty) {
  const std::string_view name = kDifficultyNames[static_cast<size_t>(difficulty)];
  return Add(level, engine::Format("{0}_{1}", name, context.temporary.InLevelType)).Blank(2).Strategy();
}

LevelReport& LevelReport::Moves() {
  return Add(context.eliminate.GetInteractionUsedCount(), context.eliminate.GetInteractionLeftCount());
}

LevelReport& LevelReport::PreProps() {
  using enum deriz::PrePropType;
  for (const auto prop : {Bomb, Missle, Exchange}) Add(context.temporary.IsUsePrePro(prop));
  return *this;
}

LevelReport& LevelReport::BoosterUses() {
  for (const Booster& booster : kBoosters) Add(context.temporary.GetUseInProCount(booster.type));
  return *this;
}

LevelReport& LevelReport::Inventory() {
  using enum GameDataEnum;
  for (const auto kind : {BOMB, PLANES, CUBE, HAMMER, HORIZ, VERT, DICE}) Add(context.inventory.GetData(kind));
  return *this;
}

LevelReport& LevelReport::Strategy() {
  using enum deriz::DynamicStrategy;
  const auto [type, gear] = context.eliminate.GetDynamicStratrgyInfo();
  // As the analytics know them: "j" for easier, "s" for harder.
  const char* direction = type == Easy ? "j" : type == Hard ? "s" : "";
  return Add(direction + engine::ToText(gear));
}

LevelReport& LevelReport::Continues() { return Add(context.temporary.CoinResurrec + context.temporary.ADResurrec); }

LevelReport& LevelReport::PlayTimes() { return Add(context.eliminate.GetLevelBasicInfor().playTimes); }

LevelReport& LevelReport::Retries() { return Add(context.eliminate.GetLevelBasicInfor().retryTimes); }

LevelReport& LevelReport::Coins() { return Add(context.inventory.GetData(GameDataEnum::CION)); }

LevelReport& LevelReport::NewestLevel() { return Add(context.Get<AllLevelData>().CurrentMaxLevel()); }

LevelReport& LevelReport::SecondsSinceStart() { return Add(static_cast<float>(context.scene.clock.Real())); }

LevelReport& LevelReport::Payer() {
  if (context.Get<GameTrackData>().PayTimes.Get() == 0) return Blank();
  return Add(context.hooks.payerClass());
}

LevelReport& LevelReport::AlmostWon() {
  return Add(context.eliminate.HasLevel() && context.eliminate.ExistSomeReactionClearAllTarget());
}

LevelReport& LevelReport::Activity() {
  return Add(engine::EnumName(context.Get<ActiveUsersServices>().GetActiveUsersDate().activeUsersEnum));
}

void LevelReport::Send(const std::string& event) const { context.Get<Tracker>().TrackEvent(event, details); }

void LevelReport::SendToPublisherOnly(const std::string& event) const {
  context.Get<Tracker>().Ombrix().TrackEvent(event, details);
}

}  // namespace game
