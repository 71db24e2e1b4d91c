#pragma once

#include <span>

#include "data/sheet_kind.h"

namespace engine {
class Assets;
}

// The classes that the game's content names: a new component or sheet must be listed here.
namespace game {

// The components that templates may have.
void RegisterAllComponents(engine::Assets& assets);

// Every sheet that is read at the start. Texts and the paths of forms come from their own folders instead.
std::span<const SheetKind> SheetCatalogue();

}  // namespace game
