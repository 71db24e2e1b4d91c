#pragma once

#include <map>
#include <span>
#include <string>

#include "engine/core/object.h"
#include "engine/draw/material.h"

namespace engine {
class Assets;
}

// Small components that look after the material, the font or the order of drawing of their object.
namespace deriz {

struct EliminateSettings;

// What these components have in common over the whole module.
class SharedLooks {
 public:
  struct Scrolling {
    engine::MaterialRef material;
    int64_t movedInStep = -1;
  };

  // The one copy of a material that all objects which scroll it share, so that the asset itself stays as it is.
  std::shared_ptr<Scrolling> GetSharedInstanceMaterial(const engine::MaterialRef& originMaterial);
  // Call it when a level closes.
  void ClearInstance() { OriginMaterialtoSharedMaterial.clear(); }

  engine::Ref<engine::Object> grabPass;

 private:
  std::map<engine::MaterialRef, std::shared_ptr<Scrolling>> OriginMaterialtoSharedMaterial;
};

// Scrolls the main texture by this much a step, however many objects show the same material.
class UVMove : public engine::Component {
 public:
  UVMove(engine::Object& object, SharedLooks& instance) : Component(object), instance(instance) {}
  void Fields(auto& f) {
    f("Run", Run), f("horizontal", horizontal), f("horizontalSpeed", horizontalSpeed);
    f("vertical", vertical), f("verticalSpeed", verticalSpeed);
  }

  void Start() override;
  void Enabled() override;
  void Update() override;

  bool Run = true;
  bool horizontal = true, vertical = true;
  float horizontalSpeed = 0.01f, verticalSpeed = 0.01f;

 private:
  SharedLooks& instance;
  std::shared_ptr<SharedLooks::Scrolling> shared;
};

// Sets the font that the host has chosen for digits or for words, unless the text has a font of its own. If the host
// has chosen none, and for `None`, the text follows the game's font.
class EliminateFont : public engine::Component {
 public:
  enum class FontType { None = 0, Digit = 1, Word = 2 };

  EliminateFont(engine::Object& object, const EliminateSettings& settings) : Component(object), settings(settings) {}
  void Fields(auto& f) { f("fontType", fontType); }

  void Start() override { SetFont(); }
  void SetFont();

  FontType fontType = FontType::None;

 private:
  const EliminateSettings& settings;
};

std::span<const std::string_view> EnumNames(EliminateFont::FontType);

// The object that grabs the screen is expensive to draw, so it is on only in steps in which an object that needs it is.
class EliminateGrabPass : public engine::Component {
 public:
  EliminateGrabPass(engine::Object& object, SharedLooks& shared) : Component(object), shared(shared) {}
  void Fields(auto& f) { f("isGrabPass", isGrabPass); }

  void Start() override;
  void Update() override;
  void LateUpdate() override;

  bool isGrabPass = false;  // the grabbing object itself

 private:
  SharedLooks& shared;
};

// Sits on the camera that draws holes, and has the material that turns them into a mask.
class EliminateMask : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("maskMaterial", materialPath); }
  void Create() override;

  engine::MaterialRef maskMaterial;

 private:
  std::string materialPath;
};

// Hands the picture of a page's collectors to the material of their blankets.
class EliminateMaterialHook : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("collectorBlanketMaterial", collectorBlanketMaterial); }

  void SetCollectBlanketMaterialCover(engine::PictureRef texture) const;

  std::string collectorBlanketMaterial;
};

// Sets the drawing order of its object's mesh, which code may have added.
class SortingOrderEditor : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("sortingLayerName", sortingLayerName), f("sortingOrder", sortingOrder); }
  void Start() override;

  std::string sortingLayerName = "EItemMiddle";  // empty: the mesh keeps its layer
  int sortingOrder = 0;
};

// Makes these, the mesh effects, the line mesh and the sender of props known to templates.
void RegisterLookComponents(engine::Assets& assets, SharedLooks& shared, const EliminateSettings& settings);

}  // namespace deriz
