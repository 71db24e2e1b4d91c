#pragma once

namespace game {

struct Context;

// Closes the top form; in a level without one, offers to give up. The first levels cannot be left.
void BackButtonClickCallBack(Context& context);

}  // namespace game
