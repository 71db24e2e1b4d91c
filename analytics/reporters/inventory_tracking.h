#pragma once

namespace game {

struct Context;
struct GameDataChangedData;

// Reports what a player gets or spends, and counts the spending.
void TrackInventoryChange(Context& context, const GameDataChangedData& change);

}  // namespace game
