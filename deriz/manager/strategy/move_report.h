#pragma once

#include <string>

namespace deriz {

struct EliminateStrategyGeneratePropInforItem;

// What came of a planned move, in lines for the log.
std::string ReportOf(const EliminateStrategyGeneratePropInforItem& result);

}  // namespace deriz
