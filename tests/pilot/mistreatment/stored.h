#pragma once

#include <nlohmann/json.hpp>

#include <optional>
#include <string>

#include "data/game_data.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"

namespace pilot {

// The audits read what is stored, never what a service remembers. What is missing reads as an empty record.

// The kinds of the inventory that the ledger counts.
inline constexpr game::GameDataEnum kCounted[] = {
    game::GameDataEnum::CION,   game::GameDataEnum::BOMB,  game::GameDataEnum::CUBE, game::GameDataEnum::PLANES,
    game::GameDataEnum::HAMMER, game::GameDataEnum::HORIZ, game::GameDataEnum::VERT, game::GameDataEnum::DICE};

inline engine::Json Parsed(const std::optional<std::string>& text) {
  return text && !text->empty() ? engine::Json::parse(*text) : engine::Json::object();
}

inline std::optional<std::string> SavedText(const game::Context& context, std::string_view key) {
  return context.store.GetPreferences().GetText(key);
}

inline engine::Json Saved(const game::Context& context, std::string_view key) {
  return Parsed(SavedText(context, key));
}

}  // namespace pilot
