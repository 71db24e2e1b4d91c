#include "levelflow/strategy/level_strategy_rules.h"

#include "data/abcd_tag_services.h"
#include "data/all_level_data.h"
#include "data/temporary_data.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/context.h"

namespace game {
namespace {

using enum LevelStrategyTpye;
using enum StrategyRule::Players;
using enum StrategyFacts::Comparison;
using Facts = const StrategyFacts&;
using Moment = LevelStrategyEndEnum;

constexpr Moment kWin[] = {Moment::passThrough};
constexpr Moment kEntry[] = {Moment::enter};
constexpr Moment kAllButAWin[] = {Moment::enter, Moment::fail, Moment::resurrection, Moment::pay};

constexpr StrategyRule::Effect Easier(int gear) { return {deriz::DynamicStrategy::Easy, gear}; }
constexpr StrategyRule::Effect Harder(int gear) { return {deriz::DynamicStrategy::Hard, gear}; }
constexpr StrategyRule::Effect kEasiest = Easier(LevelStrategyEnd::kStrongestEasing);

bool EntersNormal(Facts f) { return f.NormalLevel(f.EnteredLevel()); }
bool EntersHard(Facts f) { return f.HardLevel(f.EnteredLevel()) || f.SuperHardLevel(f.EnteredLevel()); }
bool LostAtLeast(Facts f, float share) { return !f.FaildCount(Below, f.EnteredLevel(), share); }
// Whether the losses lie between a share of the level's allowance and all of it.
bool LostFrom(Facts f, float share) { return LostAtLeast(f, share) && !f.FaildCount(Above, f.EnteredLevel(), 1); }
bool OnAStreak(Facts f, int wins) { return f.IsLevel(Above, 50) && f.counters.continuityWin >= wins && EntersHard(f); }

// clang-format off

// After a purchase; the platforms rank it differently.
constexpr StrategyRule ThankYou(StrategyRule::Players players, int priority) {
  return {.id = C, .players = players, .priority = priority,
          .judge = [](Facts f) { return f.IsPay(); },
          .effect = Easier(0), .usedUpBy = kWin, .uses = 3,
          .settle = [](LevelStrategyCondition& counters, engine::LocalTime) { counters.pay = 0; },
          .log = "<color=red>升降难策略 付费之后（新关卡）</color>"};
}

constexpr StrategyRule Outspending(StrategyRule::Players players) {
  return {.id = M, .players = players, .priority = 6,
          .judge = [](Facts f) { return f.OutspendsPayWindow(); },
          .effect = Easier(0), .usedUpBy = kWin,
          .log = "<color=red>升降难策略 在付费消耗区间内比较 Consumption 与 Y\nConsumption > Y 时降难</color>"};
}

constexpr StrategyRule kRules[] = {
    // Back after days, or stuck for long.
    {.id = A, .players = All, .priority = 4,
     .judge = [](Facts f) { return f.IsLevel(Above, 30) && (f.SignInGame(2) || f.counters.entriesNum >= 20); },
     .effect = Easier(0), .usedUpBy = kWin,
     .settle = [](LevelStrategyCondition& counters, engine::LocalTime now) { counters.dateTime = now; },
     .log = "<color=red>升降难策略 关卡>30，且超过2日不登录 或者 关卡>30，且单关进入超过20次（当前关卡）</color>"},

    // Winning too easily.
    {.id = B, .players = Android, .priority = 2,
     .judge = [](Facts f) { return OnAStreak(f, 5); },
     .effect = Harder(0), .usedUpBy = kAllButAWin, .cut = {2, "<color=red>升降难策略 减少关卡步数</color>"},
     .log = "<color=red>升降难策略 升降1 关卡>50，且连胜关卡数大于5关，新困难、超困难关卡时触发（新关卡）</color>"},
    {.id = D, .players = Android, .priority = 3,
     .judge = [](Facts f) { return OnAStreak(f, 10); },
     .effect = Harder(0), .usedUpBy = kAllButAWin, .cut = {4, "<color=red>升降难策略 减少关卡步数</color>"},
     .log = "<color=red>升降难策略 升降0 关卡>50，且连胜关卡数大于10关，新困难、超困难关卡时触发（新关卡）</color>"},
    {.id = L, .players = Others, .priority = 2,
     .judge = [](Facts f) { return OnAStreak(f, 5); },
     .effect = Harder(1), .usedUpBy = kEntry, .cut = {2, "<color=red>升降难策略 减少关卡步数2</color>"},
     .log = "<color=red>关卡>50,且连胜关卡数大于4关,新困难、超因难关卡时触发(关卡</color>"},
    {.id = K, .players = Others, .priority = 10,
     .judge = [](Facts f) { return OnAStreak(f, 11); },
     .effect = Harder(0), .usedUpBy = kEntry, .cut = {4, "<color=red>升降难策略 减少关卡步数4</color>"},
     .log = "<color=red>关卡>50,且连胜关卡数大于10关,新困难、超因难关卡时触发(新关卡)</color>"},

    // Losing too often.
    {.id = E, .players = Android, .priority = 5,
     .judge = [](Facts f) { return EntersHard(f) && LostFrom(f, 0.6f); },
     .effect = Easier(1), .usedUpBy = kEntry,
     .log = "<color=red>升降难策略 困难关或超困难关，失败次数达到K*0.6~K次（当前新关卡）</color>"},
    {.id = E, .players = Others, .priority = 5,
     .judge = [](Facts f) { return EntersHard(f) && LostFrom(f, 0.7f); },
     .effect = Easier(1), .usedUpBy = kEntry,
     .log = "<color=red>升降难策略 困难关或超困难关，失败次数达到K*0.7~K次（当前新关卡）</color>"},
    {.id = F, .players = All, .priority = 8,
     .judge = [](Facts f) { return EntersHard(f) && LostAtLeast(f, 1); },
     .effect = kEasiest, .usedUpBy = kWin,
     .log = "<color=red>升降难策略 困难关或超困难关，失败次数>=K次（当前新关卡）</color>"},
    {.id = G, .players = All, .priority = 7,
     .judge = [](Facts f) { return EntersNormal(f) && LostFrom(f, 0.5f); },
     .effect = kEasiest, .usedUpBy = kWin,
     .log = "<color=red>升降难策略 普通关，失败次数>=K*0.5次（当前新关卡）</color>"},

    // Paying.
    ThankYou(Android, 15),
    ThankYou(Others, 9),
    Outspending(Android),
    Outspending(OthersOfGroupsAC),
    {.id = I, .players = Others, .priority = 3,
     .judge = [](Facts f) {
       return (EntersNormal(f) || EntersHard(f)) && f.counters.ResurrectionAndAdvertisement >= 10 && f.HasEverPaid();
     },
     .effect = Easier(0), .usedUpBy = kEntry,
     .log = "<color=red>升降难策略 付费用户，金币小于900时的失败和看广告复活累计达到10次</color>"},
    {.id = J, .players = OthersOfGroupsAC, .priority = 11,
     .judge = [](Facts f) { return f.OptimizePaidUserCoins(); },
     .effect = Easier(0), .usedUpBy = kWin,
     .log = "<color=red>优化付费用户金币消耗体验，提高付费用户留存</color>"},
};
// clang-format on

}  // namespace

LevelStrategyEnd StrategyRule::Activated() const {
  return {{usedUpBy.begin(), usedUpBy.end()}, uses, priority, effect.difficulty, effect.dynamicStrategy, id};
}

void StrategyRule::Act(Context& context) const {
  context.scene.log.Info(log);
  if (cut.moves == 0 || context.temporary.InLevelType != TemporaryData::kMapLevel) return;
  context.scene.log.Info(cut.log);
  AllLevelData& progress = context.Get<AllLevelData>();
  progress.SetSteps(progress.CurrentMaxLevel(), -cut.moves);
}

std::vector<StrategyRule> RulesOfThisPlayer(const Context& context) {
  const bool android = context.scene.devices.platform.kind == engine::PlatformKind::Android;
  const ABCDTagEnum group = context.Get<ABCDTagServices>().GetTagEnum();
  const bool inGroupsAC = group == ABCDTagEnum::A || group == ABCDTagEnum::C;
  const auto belongsTo = [&](StrategyRule::Players players) {
    if (players == OthersOfGroupsAC) return !android && inGroupsAC;
    return players == All || players == (android ? Android : Others);
  };

  std::vector<StrategyRule> rules;
  for (const StrategyRule& rule : kRules) {
    if (belongsTo(rule.players)) rules.push_back(rule);
  }
  return rules;
}

}  // namespace game
