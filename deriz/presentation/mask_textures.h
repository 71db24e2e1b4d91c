#pragma once

#include "engine/draw/picture.h"

namespace engine {
class Camera;
class Material;
}  // namespace engine

namespace deriz {

// A texture of this many pixels for a camera to draw into.
engine::PictureRef CreateRenderTexture(engine::Scene& scene, int width, int height);

// Each of the following functions draws one render layer into the picture that it is given. An empty one is replaced by
// a new texture that spans the screen. Later calls draw over it.

// The cells and their frame.
void CreateGridsMaskTexture(const engine::Camera& maskCamera, engine::PictureRef& maskTexture);
// Whatever has been put on LAYER_HOLE to be merged into one picture.
void CreateItemMergeTexture(const engine::Camera& maskCamera, engine::PictureRef& mergeTexture);
// The same layer, drawn with the material of a mask. If the material has a main texture, the layer is cut out of that,
// as its "_MaskTex".
void CreateTutoralMask(const engine::Camera& maskCamera, const engine::Material& maskMaterial,
                       engine::PictureRef& tutoralMask);

}  // namespace deriz
