#include "deriz/manager/level_table.h"

#include <algorithm>
#include <ranges>

#include "engine/core/format.h"
#include "engine/core/log.h"

namespace deriz {
namespace {

constexpr size_t kMinFields = 5;
constexpr size_t kColumns = 7;  // type G has none

}  // namespace

LevelTable::LevelTable(std::string_view text, engine::Log& log) {
  const auto lines = engine::Split(text, '\n');
  for (const std::string_view line : lines | std::views::drop(1)) {
    const auto fields = engine::Split(line, ',');
    const auto level = engine::Parse<int>(fields[0]);
    if (fields.size() < kMinFields || !level) continue;

    std::array<int, 8> row{};
    for (size_t k = 0; k < std::min(kColumns, fields.size() - 1); ++k) {
      row[k] = engine::Parse<int>(fields[k + 1]).value_or(0);
    }
    if (!rows.emplace(*level, row).second) {
      log.Warning(engine::Format("Level {0} is listed twice in a level table; its first line counts", *level));
    }
  }
}

int LevelTable::At(int level, PlayerType playerType) const {
  const auto row = rows.find(level);
  const auto column = static_cast<size_t>(playerType);
  return row != rows.end() && column < row->second.size() ? row->second[column] : 0;
}

}  // namespace deriz
