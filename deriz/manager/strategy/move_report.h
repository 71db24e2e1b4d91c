#pragma once

#include <string>

namespace deriz {

struct EliminateStrategyGeneratePropInforItem;

// The outcome of a planned move, as lines for the log.
std::string ReportOf(const EliminateStrategyGeneratePropInforItem& result);

}  // namespace deriz
