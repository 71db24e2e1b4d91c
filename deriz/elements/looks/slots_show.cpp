#include "deriz/elements/looks/slots_show.h"

#include "engine/core/object.h"
#include "engine/draw/sprite.h"
#include "engine/motion/clip_player.h"

namespace deriz {

using engine::ClipPlayer;

engine::Object& SlotsShow::Prop(int column) const { return object.Need("columns").Child(column).Need("prop"); }

void SlotsShow::SetPrize(std::string picture) {
  prize = std::move(picture);
  for (const engine::Object* column : object.Need("columns").Children()) {
    column->Need<engine::Sprite>("hint").SetPicture(prize);
  }
}

void SlotsShow::Uncover() const { object.Need("cover").SetActive(false); }

void SlotsShow::Roll(int column) const {
  Prop(column).Need<engine::Sprite>().SetPicture(prize);
  Prop(column).Need<ClipPlayer>().Play("show");
  object.Need<ClipPlayer>("handle").Play("switch1");
}

void SlotsShow::RollBack(int count) const {
  for (int column = 0; column < count; ++column) Prop(column).Need<ClipPlayer>().Play("hide");
}

void SlotsShow::Celebrate() const {
  for (int column = 0; column < kColumns; ++column) Prop(column).Need<ClipPlayer>().Play("done");
  object.Need<ClipPlayer>().Play("shake");
}

std::array<engine::Vec3, SlotsShow::kColumns> SlotsShow::PropShowPoints() const {
  return {Prop(0).World(), Prop(1).World(), Prop(2).World()};
}

}  // namespace deriz
