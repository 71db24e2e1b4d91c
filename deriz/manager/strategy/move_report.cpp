#include "deriz/manager/strategy/move_report.h"

#include "deriz/manager/strategy/dynamic_strategy.h"
#include "engine/core/format.h"
#include "engine/core/record.h"

namespace deriz {

std::string ReportOf(const MoveResult& result) {
  using engine::EnumName, engine::Format;
  const auto word = [](bool value) { return value ? "True" : "False"; };
  const std::string lines[] = {
      Format("第 <b>{0}</b> 步，策略 <b>{1}</b>， 预演状态 <b>{2}</b>， 实际生成状态 <b>{3}</b>", result.step,
             result.strategyName, EnumName(result.rehearsalState), EnumName(result.generateState)),
      Format("是否生成了比需求更高级别的道具？ {0}", word(result.generateAdvanced)),
      Format("是否生成了比需求更底级别的道具？ {0}", word(result.generateLower)),
      Format("是否生成的指定类型道具超出期望数量？ {0}", word(result.generateExceed)),
      Format("实际生成的彩球数 = {0}", result.generateExchangeNumber),
      Format("实际生成的炸弹数 = {0}", result.generateBombNumber),
      Format("实际生成的横消数 = {0}", result.generateHorizonNumber),
      Format("实际生成的竖消数 = {0}", result.generateVerticalNumber),
      Format("实际生成的飞机数 = {0}", result.generateMissileNumber),
      Format("实际纯三消数 = {0}", result.derizNumber),
  };
  return engine::Join(lines, "\n");
}

}  // namespace deriz
