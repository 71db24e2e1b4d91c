#include "devtools/harness/demo_log.h"

#include "deriz/manager/strategy/move_report.h"
#include "engine/core/format.h"

namespace game::demo {
namespace {

using engine::Format;

// By booster.
constexpr std::string_view kBuyLines[] = {"该买锤子道具了", "该买横消道具了", "该买竖消道具了", "该买骰子道具了"};
constexpr std::string_view kUseLines[] = {"用了一个锤子", "用了一个横消", "用了一个竖消", "用了一次骰子"};

constexpr std::pair<int, std::string_view> kTexts[] = {{171, "Goal"}, {172, "Moves"}, {539, "Free"}};

}  // namespace

void ResouceLoading(const engine::Log& log, float progress, bool isComplete) {
  log.Info(isComplete ? "<color=green>资源加载成功！</color>"
                      : Format("<color=orange>资源加载百分比(0-1)：{0}</color>", progress));
}

void OnRefreshToManyOrNoDeriz(const engine::Log& log, int refreshTimes) {
  log.Info(Format("<color=red>刷新场上元素排布{0}次之后还是僵局，没有任何可操作的元素！！！</color>", refreshTimes));
}

void OnPropBuyClicked(const engine::Log& log, deriz::PropType propType) {
  if (propType != deriz::PropType::None) log.Info(kBuyLines[static_cast<int>(propType)]);
}

void OnUseOneProp(const engine::Log& log, deriz::PropType propType) {
  if (propType != deriz::PropType::None) log.Info(kUseLines[static_cast<int>(propType)]);
}

void LogAlmostWon(const engine::Log& log, bool oneMoveCouldWin) {
  log.Info(Format("{0}存在某个操作 收集 所有目标物", oneMoveCouldWin ? "" : "<color=red>不</color>"));
}

void OneStepDynamicStrategyPropInfor(const engine::Log& log,
                                     const deriz::EliminateStrategyGeneratePropInforItem& record) {
  log.Info(deriz::ReportOf(record));
}

std::string GetLocalizationTextByID(int id) {
  for (const auto& [known, text] : kTexts) {
    if (known == id) return std::string(text);
  }
  return engine::ToText(id);
}

}  // namespace game::demo
