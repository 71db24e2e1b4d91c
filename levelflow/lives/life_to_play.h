#pragma once

#include <string_view>

namespace game {

struct Context;

// Whether there is a life to spend, or none is needed. If not, the out-of-lives form opens.
bool RequireLife(Context& context);
// Takes the life that a win gives back, unless lives are unlimited or the level takes none. Without one it does what
// `RequireLife` does.
bool DepositLife(Context& context, std::string_view reason);
// Gives it back, for an entry that comes to nothing.
void ReturnLife(Context& context);

}  // namespace game
