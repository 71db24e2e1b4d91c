#pragma once

#include "engine/core/hold.h"

namespace game {

struct Context;

// The back key closes the top form; in a level without one it offers to give up. The first levels cannot be left.
namespace BackButtonClickCommond {

// Listens to the key while the returned hold lives.
engine::Hold Execute(Context& context);

}  // namespace BackButtonClickCommond
}  // namespace game
