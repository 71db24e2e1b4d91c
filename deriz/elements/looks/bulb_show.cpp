#include "deriz/elements/looks/bulb_show.h"

#include "engine/core/format.h"
#include "engine/core/object.h"
#include "engine/draw/sprite.h"

namespace deriz {
namespace {

std::string BulbPicture(EliminateItemType colour) { return engine::Format("objects/bulb_{0}", ItemTypeName(colour)); }

}  // namespace

void BulbShow::SetColour(EliminateItemType colour) const {
  for (const engine::Object* light : object.Need("lights").Children()) {
    light->Need<engine::Sprite>().SetPicture(BulbPicture(colour));
    light->Need<engine::Sprite>("next").SetPicture("");
  }
}

engine::Routine BulbShow::FadeTo(EliminateItemType colour, double seconds) const {
  std::vector<engine::Sprite*> coming;
  for (const engine::Object* light : object.Need("lights").Children()) {
    coming.push_back(&light->Need<engine::Sprite>("next"));
    coming.back()->SetPicture(BulbPicture(colour));
  }
  const int64_t steps = engine::StepsFor(seconds);
  for (int64_t step = 0; step < steps; ++step) {
    for (engine::Sprite* sprite : coming)
      sprite->SetColor({1, 1, 1, static_cast<float>(step) / static_cast<float>(steps)});
    co_await engine::NextStep{};
  }
  SetColour(colour);
}

engine::Vec3 BulbShow::LightPosition(int lifeIndex) const { return object.Need("lights").Child(lifeIndex).World(); }

}  // namespace deriz
