#pragma once

#include "engine/core/object.h"

// Greys out all images of a branch and the outlines of its texts, to show that it cannot be used now. A null branch is
// ignored.
namespace game::PutGrey {

void SetImagesToGray(engine::Ref<engine::Object> imagesParent, bool includeInactive);
void SetImagesToNormal(engine::Ref<engine::Object> imagesParent, bool includeInactive);

}  // namespace game::PutGrey
