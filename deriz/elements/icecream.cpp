#include "deriz/elements/icecream.h"

#include <algorithm>

#include "deriz/board/level/level_data.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/words/effect_names.h"
#include "engine/core/format.h"
#include "engine/draw/sprite.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

constexpr int kCones = std::tuple_size_v<IcereamTypes>;
constexpr int kFlavours = 5;
constexpr std::string_view kSplashes[kFlavours] = {PARTICLE_ICECREAM1, PARTICLE_ICECREAM2, PARTICLE_ICECREAM3,
                                                   PARTICLE_ICECREAM4, PARTICLE_ICECREAM5};

// A table of cones. A match takes one of its own colour, a special piece the first that is left.
class Icecream : public BoardObject {
 public:
  Icecream(LevelRun& run, EliminateItem& item) : BoardObject(run, item) { SetIcereamTypes(ICECREAM_DEFAULT_STATE); }

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    BoardObject::SetUp(record, cells);
    SetIcereamTypes(record.typeState);
  }

  IcereamTypes icereamTypes{};

 private:
  // Five bits a cone, the first cone and the first colour highest. A cone without a bit keeps its colour.
  void SetIcereamTypes(int64_t typeState) {
    int bit = kCones * kFlavours;
    for (int cone = 0; cone < kCones; ++cone) {
      for (int colour = 1; colour <= kFlavours; ++colour) {
        if (typeState >> --bit & 1) icereamTypes[cone] = static_cast<Type>(colour);
      }
      Cone(cone).Need<engine::Sprite>().SetPicture(
          engine::Format("objects/icecream_{0}", ItemTypeName(icereamTypes[cone])));
    }
  }

  void OnPartHit(const PartHit& hit) override {
    const auto taken = std::ranges::find_if(
        icereamTypes, [&hit](Type colour) { return colour != Type::None && (hit.IsSpecial() || hit.type == colour); });
    if (taken == icereamTypes.end()) return;

    const Type colour = std::exchange(*taken, Type::None);
    engine::Object& cone = Cone(static_cast<int>(taken - icereamTypes.begin()));
    cone.SetActive(false);
    ShowEffect(kSplashes[ToInt(colour) - 1], cone.World());
    Play(Sound::Icecream);
    LoseLife();
  }

  void OnDeath() override {
    ShowEffect(PARTICLE_ICECREAM);
    Play(Sound::icecreamTable);
  }

  engine::Object& Cone(int index) const { return Show().Need("cones").Child(index); }
};

}  // namespace

IcereamTypes IcereamTypesOf(const EliminateItem& item) {
  const auto* table = dynamic_cast<const Icecream*>(item.Element());
  return table ? table->icereamTypes : IcereamTypes{};
}

std::unique_ptr<PieceElement> MakeIcecream(LevelRun& run, EliminateItem& item) { return Make<Icecream>(run, item); }

}  // namespace deriz
