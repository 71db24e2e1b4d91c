#pragma once

#include "engine/draw/picture.h"

namespace engine {
class Camera;
class Material;
}  // namespace engine

namespace deriz {

// A clear texture of this many pixels for a camera to draw into.
engine::PictureRef CreateRenderTexture(engine::Scene& scene, int width, int height);

// Each of the others draws one render layer into a slot. An empty slot gets a new texture that spans the screen, which
// later calls draw over.

// The cells and their frame.
void CreateGridsMaskTexture(const engine::Camera& maskCamera, engine::PictureRef& maskTexture);
// Whatever has been put on LAYER_HOLE to be melted into one picture.
void CreateItemMergeTexture(const engine::Camera& maskCamera, engine::PictureRef& mergeTexture);
// The same layer, seen through the material of a mask. A material with a main texture of its own gets the layer as
// "_MaskTex", to cut it out of that.
void CreateTutoralMask(const engine::Camera& maskCamera, const engine::Material& maskMaterial,
                       engine::PictureRef& tutoralMask);

}  // namespace deriz
