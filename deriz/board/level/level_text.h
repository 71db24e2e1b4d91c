// The level format: a tree of records in one line. A record at depth s separates its fields with separator s and its
// lists with separator s + 1; its children are at depth s + 2.
#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "deriz/board/level/level_data.h"

namespace engine {
class Log;
}

namespace deriz {

// A level that can't be read or played. The message says where the fault is.
class LevelError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// Reads a whole level and checks it with `CheckLevel`. Returns nothing for a text of fewer than ten characters. Throws
// `LevelError` for any other text that isn't a valid level.
std::optional<EliminateLevelCoverData> ToCoverData(std::string_view text);

// The readers of single records check the grammar only. They throw `LevelError`.
EliminateLevelData ToLevelData(std::string_view text);
EliminatePageData ToPageData(std::string_view text, int symbolIndex);
EliminateTargetData ToTargetData(std::string_view text, int symbolIndex);
EliminateGenerateData ToGenerateData(std::string_view text, int symbolIndex);
EliminateGridData ToGridData(std::string_view text, int symbolIndex);
EliminateItemData ToItemData(std::string_view text, int symbolIndex);
EliminateCollectData ToCollectData(std::string_view text, int symbolIndex);
EliminateSpwanData ToSpawnData(std::string_view text, int symbolIndex);
EliminateExitData ToExitData(std::string_view text, int symbolIndex);
EliminateWindData ToWindData(std::string_view text, int symbolIndex);
EliminateRandomItemData ToRandomItemData(std::string_view text, int symbolIndex);
EliminateTutoralData ToTutoralData(std::string_view text, int symbolIndex);
EliminatePortalData ToPortalData(std::string_view text);
EliminateClapBoardData ToClapboardData(std::string_view text);
EliminateWaveWidth ToWaveWidthData(std::string_view text);

// Throws `LevelError` unless every coordinate, count and size that the game uses as an index or a size is in range.
void CheckLevel(const EliminateLevelCoverData& cover);
void CheckPage(const EliminatePageData& page);

inline constexpr int kLevelDepth = 2;
inline constexpr int kMaxLives = 999;
inline constexpr size_t kMaxSubLevels = 20;

// Returns an empty text if there are more than `kMaxSubLevels` variants, and logs that if `log` is given.
std::string ToCoverString(const EliminateLevelCoverData& cover, engine::Log* log = nullptr);

std::string ToLevelString(const EliminateLevelData& level);
std::string ToPageString(const EliminatePageData& page, int symbolIndex);
std::string ToTargetString(const EliminateTargetData& target, int symbolIndex);
std::string ToGenerateString(const EliminateGenerateData& generate, int symbolIndex);
std::string ToGridString(const EliminateGridData& grid, int symbolIndex);
std::string ToItemString(const EliminateItemData& item, int symbolIndex);
std::string ToCollectString(const EliminateCollectData& collect, int symbolIndex);
std::string ToSpawnString(const EliminateSpwanData& spawner, int symbolIndex);
std::string ToExitString(const EliminateExitData& exit, int symbolIndex);
std::string ToWindString(const EliminateWindData& wind, int symbolIndex);
std::string ToRandomItemString(const EliminateRandomItemData& randomItem, int symbolIndex);
std::string ToTutoralString(const EliminateTutoralData& tutoral, int symbolIndex);
std::string ToPortalString(const EliminatePortalData& portal);
std::string ToClapboardString(const EliminateClapBoardData& wall);
std::string ToWaveWidthString(const EliminateWaveWidth& row);

}  // namespace deriz
