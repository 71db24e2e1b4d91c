#pragma once

#include "engine/core/paintable.h"
#include "engine/draw/material.h"
#include "engine/draw/visual.h"

namespace engine {

class Painter;

// Anything that is seen. `enabled = false` hides it and leaves its object alone. Under a canvas it is drawn in its
// place among the canvas's images unless it has an order or a sorting layer of its own.
class Drawable : public Sorted, public Paintable {
 public:
  using Sorted::Sorted;
  void Fields(auto& f) {
    Sorted::Fields(f);
    f("picture", pictureName), f("color", color), f("material", materialPath), f("additive", additive);
  }
  void Create() override;

  Color GetColor() const override { return color; }
  void SetColor(Color value) override { color = value; }

  // An empty path shows none; a missing picture shows a stand-in.
  void SetPicture(std::string_view path) override;
  void SetPicture(PictureRef shown);
  const PictureRef& GetPicture() const { return picture; }
  const std::string& PictureName() const { return pictureName; }

  // Replaces a shared material by a copy the first time, so that changing it changes nothing else.
  Material& OwnMaterial();

  virtual void Draw(Painter& painter) = 0;
  // Images and texts take the order of their canvas, whatever their own.
  virtual bool BelongsToCanvas() const { return Unsorted(); }
  Drawable* AsDrawable() final { return this; }

  MaterialRef material;  // none: plain
  bool additive = false;

 protected:
  virtual void PictureChanged() {}
  // The material's main texture if it has one, else the picture.
  const Picture* Shown() const;

  Color color;
  std::string materialPath;

 private:
  std::string pictureName;
  PictureRef picture;
  std::weak_ptr<Material> ownMaterial;
};

}  // namespace engine
