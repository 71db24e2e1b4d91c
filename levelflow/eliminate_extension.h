#pragma once

#include <string_view>

#include "deriz/eliminate_types.h"
#include "levelflow/level_entry.h"

// The part of entering a level that concerns difficulty rules and analytics.
namespace game::EliminateExtension {

// Tells the match game the player's test group.
void PlayerSubType(Context& context);
// Shows the level under the active difficulty rule and reports the entry. Does neither unless it returns OK.
deriz::LoadingState ShowDidorEzir(Context& context, int level, int times, deriz::LevelDifficulty levelDifficulty);
void OnStrategyGame(Context& context, std::string_view riseOrFall, int strategy);
// Puts props on the board of the level on show, at its start or after a continue, and remembers them for analytics.
void SetDidorEzirPreProps(Context& context, const LevelProps& props, bool watched);

}  // namespace game::EliminateExtension
