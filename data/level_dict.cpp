#include "data/level_dict.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <optional>
#include <utility>

#include "engine/core/format.h"

namespace game {
namespace {

using Entry = std::array<int, 8>;

std::optional<Entry> ParseEntry(std::string_view text) {
  const auto pieces = engine::Split(text, '#');
  Entry entry;
  if (pieces.size() < entry.size()) return std::nullopt;
  for (size_t i = 0; i < entry.size(); ++i) {
    const std::optional<int> number = engine::Parse<int>(pieces[i]);
    if (!number) return std::nullopt;
    entry[i] = *number;
  }
  return entry;
}

// Makes no string for each number, since every save writes all levels.
void AppendEntry(std::string& text, const Entry& entry) {
  for (const int number : entry) {
    char digits[sizeof "-2147483648"];
    text.append(digits, std::to_chars(digits, std::end(digits), number).ptr).push_back('#');
  }
  text.pop_back();
}

}  // namespace

const LevelData* LevelDict::Find(int level) const {
  const auto entry = entries.find(level);
  return entry == entries.end() ? nullptr : &entry->second;
}

LevelData* LevelDict::Find(int level) { return const_cast<LevelData*>(std::as_const(*this).Find(level)); }

void LevelDict::Set(int level, const LevelData& data) {
  if (entries.insert_or_assign(level, data).second) order.push_back(level);
}

void LevelDict::Remove(int level) {
  if (entries.erase(level) > 0) std::erase(order, level);
}

std::string Dictionary2String(const LevelDict& levels) {
  std::string text;
  for (const int level : levels.Levels()) {
    const LevelData& data = *levels.Find(level);
    if (!text.empty()) text += ';';
    AppendEntry(text, {level, data.Score, data.Star, data.Steps, static_cast<int>(data.Type), data.EnterNum,
                       data.RemainingSteps, data.WinNum});
  }
  return text;
}

LevelDict WithAllUpTo(int newest, const LevelDict& known) {
  LevelDict whole;
  for (int level = 1; level <= newest; ++level) whole.Set(level, {.Type = LevelBtnType::Pass});
  if (newest > 0) whole.Find(newest)->Type = LevelBtnType::Unlock;
  for (const int level : known.Levels()) whole.Set(level, *known.Find(level));
  return whole;
}

ParsedProgress String2Dictionary(std::string_view text) {
  ParsedProgress parsed;
  if (text.empty()) return parsed;
  const auto pieces = engine::Split(text, ';');
  for (const std::string_view piece : pieces) {
    const std::optional<Entry> entry = ParseEntry(piece);
    if (!entry || parsed.levels.Find(entry->front())) {
      parsed.damaged = true;
      continue;
    }
    const auto [level, score, star, steps, type, enterNum, remainingSteps, winNum] = *entry;
    parsed.levels.Set(level, {score, star, enterNum, winNum, steps, static_cast<LevelBtnType>(type), remainingSteps});
  }
  if (parsed.damaged && parsed.levels.Count() > 0) {
    // No more levels can have been lost than the text had entries.
    const int last = std::min(std::ranges::max(parsed.levels.Levels()), static_cast<int>(pieces.size()));
    parsed.levels = WithAllUpTo(last, parsed.levels);
  }
  return parsed;
}

}  // namespace game
