#pragma once

#include "engine/draw/picture.h"

namespace engine {
class Camera;
class Material;
}  // namespace engine

// Each of these draws one render layer into a texture as large as the screen. An empty slot gets a new texture, which
// later calls draw over.
namespace deriz {

// The cells and their frame.
void CreateGridsMaskTexture(const engine::Camera& maskCamera, engine::PictureRef& maskTexture);
// Whatever has been put on LAYER_HOLE to be melted into one picture.
void CreateItemMergeTexture(const engine::Camera& maskCamera, engine::PictureRef& mergeTexture);
// The same layer, seen through the material of a mask. A material with a main texture of its own gets the layer as
// "_MaskTex", to cut it out of that.
void CreateTutoralMask(const engine::Camera& maskCamera, const engine::Material& maskMaterial,
                       engine::PictureRef& tutoralMask);

}  // namespace deriz
