#include <algorithm>

#include "deriz/board/cells/cell.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/looks/cell_sprite.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/spreading.h"
#include "deriz/words/effect_names.h"
#include "engine/core/format.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

// By whether the roll goes on before a cell, and after it.
constexpr std::string_view kShapes[2][2] = {{"whole", "start"}, {"end", "middle"}};
constexpr float kOverlap = 1.02f;  // so that no seam shows

// A roll of turf along a row or a column. When its last cord is cut, it unrolls to both sides up to the board's edges.
class GrassPack : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    BoardObject::SetUp(record, cells);
    Show().Need("roll").SetActive(false);
    const Coord along = Offset(IsHorizon() ? EliminateDirection::Right : EliminateDirection::Down);
    for (const EliminateGrid* cell : cells) {
      const auto goesOn = [&](Coord offset) { return std::ranges::count(cells, cell->Neighbour(offset)) > 0; };
      engine::Sprite& sprite = AddCellSprite(Show(), "", Towards(*cell));
      sprite.object.SetScale(kOverlap);
      rolls.push_back({&sprite, kShapes[goesOn(Coord{} - along)][goesOn(along)]});
    }
    ShowCords();
  }

 private:
  void OnPartHit(const PartHit&) override {
    ShowEffect(PARTICLE_GRASS_GROW);
    if (LoseLife()) return;
    Play(Sound::UnderGrass);
    ShowCords();
  }

  void OnDeath() override { reactions.Start(reactions.spreading.UnpackGrass(PartCells(), IsHorizon())); }

  void ShowCords() const {
    const std::string_view axis = IsHorizon() ? "horizon" : "vertical";
    for (const auto& [sprite, shape] : rolls) {
      sprite->SetPicture(engine::Format("objects/grass_roll_{0}_{1}_{2}", axis, shape, item.LifeIndex()));
    }
  }

  bool IsHorizon() const { return item.GetItemType() <= Type::GrassPackHorizon5; }

  std::vector<std::pair<engine::Sprite*, std::string_view>> rolls;  // each with its shape
};

}  // namespace

std::unique_ptr<PieceElement> MakeGrassPack(LevelRun& run, EliminateItem& item) { return Make<GrassPack>(run, item); }

}  // namespace deriz
