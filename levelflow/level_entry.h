// What the forms that lead into a level have in common: the level's kind, and what an entry costs.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "data/game_data.h"
#include "data/level_kind.h"
#include "deriz/eliminate_types.h"

namespace game {

struct Context;

// The kind of a level on the map. If the sheet lacks the level, it is 0, which is no kind.
LevelBtnEnum KindOfMapLevel(const Context& context, int level);
// The same for the stage that the competition has reached.
LevelBtnEnum KindOfStage(const Context& context);
// In the competition `level` is the map's newest level, so there it returns the kind of the stage that is played.
LevelBtnEnum KindOfPlayedLevel(const Context& context, int level);
// Whether the player can still win a new level: on the map or, beyond its end, in the running competition.
bool HasNewLevels(const Context& context);
// Coin levels are played as normal ones. Returns `otherwise` for a kind that isn't playable.
deriz::LevelDifficulty DifficultyOf(LevelBtnEnum kind, deriz::LevelDifficulty otherwise);

// The special pieces that a level starts with.
struct LevelProps {
  std::vector<deriz::PrePropType> prePropTypesList;
  // What the win ladder brings.
  deriz::ActivityPropSendShowStyle activityPropSendShowStyle = deriz::ActivityPropSendShowStyle::None;
  std::vector<deriz::PrePropType> activityProps;
};

// The piece that a kind of the inventory stands for, or None.
deriz::PrePropType PieceOf(GameDataEnum kind);
void AddPrePropType(std::vector<deriz::PrePropType>& list, deriz::PrePropType propType, int num);

// Pays for the `chosen` slots and stakes the win ladder's stage. A watched video adds a bomb and a missile, in front.
LevelProps TakeProps(Context& context, std::span<const GameDataEnum> chosen, bool watchedVideo,
                     std::string_view reason);

// Undoes `DepositLife` and `TakeProps`, for a level that could not be shown.
void RefundEntry(Context& context);

}  // namespace game
