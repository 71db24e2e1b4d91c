#pragma once

// The home screen's pages by their slots in its pager, which has an empty one at each end.
namespace game::HomePages {

enum Page { kShop = 1, kLeaderboard, kMap, kTeam, kSettings };

}  // namespace game::HomePages
