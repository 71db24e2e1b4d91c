#pragma once

#include "engine/draw/picture.h"

namespace engine {

class Object;

// What the screen shows of this branch alone, as it stands now. None where no camera shows it; headless it is clear.
PictureRef TakePicture(const Object& branch);

}  // namespace engine
