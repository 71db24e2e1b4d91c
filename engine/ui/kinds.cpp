#include "engine/content/assets.h"
#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/draw/mesh.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/ui/canvas.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "engine/ui/stack.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "engine/ui/ui.h"

namespace engine {

void RegisterVisuals(Assets& assets) {
  assets.Register<Camera>("Camera");
  assets.Register<SortingGroup>("SortingGroup");
  assets.Register<Sprite>("Sprite");
  assets.Register<Mesh>("Mesh");
  assets.Register<Line>("Line");
  assets.Register<Trail>("Trail");
  assets.Register<Particles>("Particles");
  assets.Register<Rect>("Rect");
  assets.Register<Row>("Row");
  assets.Register<Column>("Column");
  assets.Register<Canvas>("Canvas");
  assets.Register<Group>("Group");
  assets.Register<RectMask>("RectMask");
  assets.Register<Image>("Image");
  assets.Register<Text>("Text");
  assets.Register<Button>("Button");
  assets.Register<Toggle>("Toggle");
  assets.Register<Slider>("Slider");
  assets.Register<ScrollBar>("ScrollBar");
  assets.Register<DropDown>("DropDown");
  assets.Register<InputField>("InputField");
  assets.Register<ScrollView>("Scroller");
}

}  // namespace engine
