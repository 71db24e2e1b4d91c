#include "levelflow/strategy/level_strategy_services.h"

#include <algorithm>
#include <cmath>

#include "data/all_level_data.h"
#include "data/eliminate_data.h"
#include "data/game_data.h"
#include "data/gift_configure_data.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "levelflow/strategy/level_strategy_rules.h"
#include "payment/store/purchase_detail.h"

namespace game {
namespace {

using ByLevel = LevelStrategyCondition::ByLevel;

constexpr int kShortOfCoins = 900;
constexpr int kLossLevels = 20;
constexpr int kSpendingLevels = 5;

void Note(const Context& context, std::string_view pattern, const auto&... arguments) {
  context.scene.log.Info(engine::Format(pattern, arguments...));
}

void NoteEach(const Context& context, std::string_view what, const ByLevel& entries) {
  for (const auto& [level, amount] : entries) Note(context, "升降难策略 level {0}: {1} {2}", level, amount, what);
}

void DropBelow(ByLevel& entries, int lowestKept) {
  for (const auto& [level, amount] : ByLevel(entries)) {
    if (level < lowestKept) entries.Erase(level);
  }
}

}  // namespace

void LevelStrategyServices::Init() {
  levelStrategyDatas.clear();
  levelStrategyActions.clear();
  LevelStrategyCondition fresh;
  fresh.dateTime = context.time.GetDateTime();
  levelStrategyCondition = context.store.GetObjectData(ProConst::LEVEL_STRATEGY_CONDITION, fresh);
  levelStrategyEnd = context.store.GetObjectData<LevelStrategyEnd>(ProConst::LEVEL_STRATEGY_END);

  using namespace ProConst;
  using Self = LevelStrategyServices;
  subscriptions.Clear();
  subscriptions.Add(MESSAGE_UPDATE_VICTORY, this, &Self::MessageUpdateVictory);
  subscriptions.Add(MESSAGE_UPDATE_FAIL, this, &Self::MessageUpdateFail);
  subscriptions.Add(MESSAGE_UPDATE_RESURRECTION, this, &Self::MessageUpdateResurrection);
  subscriptions.Add(MESSAGE_UPDATE_END_GAME, this, &Self::MessageUpdateEndGame);
  subscriptions.Add(MESSAGE_UPDATE_PAG, this, &Self::MessageUpdatePag);
  subscriptions.Add(MESSAGE_UPDATE_COIN_CONSUMPTION, this, &Self::MessageCoinConsumption);
  subscriptions.Add(MESSAGE_UPDATE_ENTER_GAME, this, &Self::MessageUpdateEnterGame);
  subscriptions.Add(MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME, this, &Self::LevelStrategyConsume);
  subscriptions.Add(MESSAGE_DAY_CHANGED, [this] {
    levelStrategyCondition = context.store.GetObjectData(LEVEL_STRATEGY_CONDITION, levelStrategyCondition);
  });
  AddRules();
}

void LevelStrategyServices::AddRules() {
  for (const StrategyRule& rule : RulesOfThisPlayer(context)) {
    const auto judge = [this, rule] { return rule.judge(StrategyFacts(context, levelStrategyCondition)); };
    const auto turnOn = [this, rule] {
      if (rule.settle) {
        rule.settle(levelStrategyCondition, context.time.GetDateTime());
        SaveCondition();
      }
      levelStrategyEnd = rule.Activated();
      SaveEnd();
    };
    AddLevelStrategyData(rule.id, rule.priority, judge, turnOn, [this, rule] { rule.Act(context); });
  }
  std::ranges::stable_sort(levelStrategyDatas, std::greater{}, &LevelStrategyData::Priority);
}

void LevelStrategyServices::AddLevelStrategyData(LevelStrategyTpye levelStrategyTpye, int priority,
                                                 std::function<bool()> judge, std::function<void()> turnOn,
                                                 std::function<void()> action) {
  levelStrategyActions.emplace(levelStrategyTpye, std::move(action));
  levelStrategyDatas.push_back({priority, std::move(judge), std::move(turnOn)});
}

const LevelStrategyEnd& LevelStrategyServices::LevelStrategy() {
  const auto next = std::ranges::find_if(levelStrategyDatas, [this](const LevelStrategyData& rule) {
    return (!levelStrategyEnd.Active() || rule.Priority > levelStrategyEnd.Priority) && rule.Judge();
  });
  if (next != levelStrategyDatas.end()) next->TurnOn();

  // A saved rule may be one that this player no longer has.
  const auto action = levelStrategyActions.find(levelStrategyEnd.levelStrategyTpye);
  if (levelStrategyEnd.Active() && action != levelStrategyActions.end()) action->second();
  LogState();
  return levelStrategyEnd;
}

void LevelStrategyServices::LogState() const {
  const LevelStrategyCondition& counters = levelStrategyCondition;
  const LevelStrategyEnd& rule = levelStrategyEnd;
  Note(context, "升降难策略 连胜次数 {0}", counters.continuityWin);
  Note(context, "升降难策略 游戏结束时间 {0}", counters.dateTime.ToIso());
  Note(context, "升降难策略 付费 {0}", counters.pay);
  Note(context, "升降难策略 进入游戏次数 {0}", counters.entriesNum);
  Note(context, "升降难策略 失败和复活看广告的次数（金币小于900 大于要清空数据） {0}",
       counters.ResurrectionAndAdvertisement);
  Note(context,
       "升降难策略 现在使用的策略 关卡动态调整难度策略 = {0} 难度 = {1}   次数（0不执行）{2}  levelStrategyTpye = {3} ",
       rule.dynamicStrategy, rule.difficulty, rule.num, rule.levelStrategyTpye);
}

void LevelStrategyServices::LevelStrategyConsume(LevelStrategyEndEnum moment) {
  if (!levelStrategyEnd.Active() || std::ranges::count(levelStrategyEnd.levelStrategyEndEnum, moment) == 0) return;
  Note(context, "升降难策略 策略消耗  位置：{0}", moment);
  --levelStrategyEnd.num;
  SaveEnd();
}

void LevelStrategyServices::MessageUpdateVictory(const EliminateData& win) {
  if (!win.ClearanceNewLevel) return;
  LevelStrategyCondition& counters = levelStrategyCondition;
  counters.entriesNum = counters.ResurrectionAndAdvertisement = counters.continuityFail = 0;
  ++counters.continuityWin;
  SaveCondition();
}

void LevelStrategyServices::MessageUpdateFail(const EliminateFailData& loss) {
  if (!loss.ClearanceNewLevel) return;
  const int level = NewestLevel();
  ByLevel& losses = levelStrategyCondition.first20OffContinuityFail;
  if (!losses.Contains(level)) DropBelow(losses, level - kLossLevels);
  ++losses[level];
  ++levelStrategyCondition.continuityFail;
  CountSetback();
  NoteEach(context, "losses", losses);
}

void LevelStrategyServices::MessageUpdateResurrection() { CountSetback(); }

void LevelStrategyServices::CountSetback() {
  int& whileShort = levelStrategyCondition.ResurrectionAndAdvertisement;
  whileShort = context.inventory.GetData(GameDataEnum::CION) < kShortOfCoins ? whileShort + 1 : 0;
  levelStrategyCondition.continuityWin = 0;
  SaveCondition();
}

void LevelStrategyServices::MessageUpdateEndGame() {
  levelStrategyCondition.dateTime = context.time.GetDateTime();
  SaveCondition();
}

void LevelStrategyServices::MessageUpdateEnterGame(bool isNewest) {
  if (!isNewest) return;
  ++levelStrategyCondition.entriesNum;
  SaveCondition();
  if (auto& spending = levelStrategyCondition.coinConsumption) {
    DropBelow(*spending, NewestLevel() - kSpendingLevels + 1);
  }
}

void LevelStrategyServices::MessageCoinConsumption(int change) {
  LevelStrategyCondition& counters = levelStrategyCondition;
  const int amount = std::abs(change), level = NewestLevel();
  if (counters.paylevel + counters.payTotallevel >= level) {
    counters.payConsumption += amount;
    Note(context, "<color=red>升降难策略 付费后通过Total_level范围内关卡金币消耗{0} </color>", counters.payConsumption);
  }

  ByLevel& spending = counters.coinConsumption ? *counters.coinConsumption : counters.coinConsumption.emplace();
  spending[level] += amount;
  if (std::ssize(spending) > kSpendingLevels) {
    const int oldest = spending.begin()->first;
    spending.Erase(oldest);
  }
  SaveCondition();
  NoteEach(context, "coins spent", spending);
}

void LevelStrategyServices::MessageUpdatePag(const PurchaseDetail& purchase) {
  OpenPayWindow(purchase);
  ++levelStrategyCondition.pay;
  SaveCondition();
}

// Keeps the present window if it reaches further than the new one would.
void LevelStrategyServices::OpenPayWindow(const PurchaseDetail& purchase) {
  const GiftData* gift = context.Get<GiftConfigureData>().GetShopExcelData(purchase.productId);
  if (gift == nullptr) return context.scene.log.Warning("no gift belongs to the product " + purchase.productId);

  LevelStrategyCondition& counters = levelStrategyCondition;
  const int level = NewestLevel();
  const int window = static_cast<int>(std::ceil(PayFormula() * gift->Price));
  if (level + window >= counters.paylevel + counters.payTotallevel) {
    counters.payConsumption = 0;
    counters.payTotallevel = window;
    counters.payCion = gift->AmountOf(GameDataEnum::CION);
    counters.paylevel = level;
    counters.payMoney = gift->Price;
  }
  Note(context, "升降难策略 pay window: {0} levels from {1}, {2} coins for {3}", counters.payTotallevel,
       counters.paylevel, counters.payCion, counters.payMoney);
}

// A fitted curve, from 2 at the first level down towards 1.14.
float LevelStrategyServices::PayFormula() const {
  const double progress = static_cast<float>(NewestLevel()) / 289.39786f;
  const auto power = static_cast<float>(std::pow(progress, 1.260839581489563));
  return 0.8628148f / (power + 1) + 1.1378235f;
}

int LevelStrategyServices::NewestLevel() const { return context.Get<AllLevelData>().CurrentMaxLevel(); }

void LevelStrategyServices::SaveCondition() {
  context.store.SaveObjectData(ProConst::LEVEL_STRATEGY_CONDITION, levelStrategyCondition);
}

void LevelStrategyServices::SaveEnd() { context.store.SaveObjectData(ProConst::LEVEL_STRATEGY_END, levelStrategyEnd); }

}  // namespace game
