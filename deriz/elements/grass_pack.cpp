#include "deriz/board/cells/cell.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/looks/cell_sprite.h"
#include "deriz/manager/level_run.h"
#include "deriz/words/effect_names.h"
#include "engine/core/format.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

// A roll of turf along a row or a column. When its last cord is cut, it grasses the board across it from edge to edge.
class GrassPack : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    BoardObject::SetUp(record, cells);
    Show().Need("roll").SetActive(false);
    for (const EliminateGrid* cell : cells) rolls.push_back(&AddCellSprite(Show(), "", Towards(*cell)));
    ShowCords();
  }

 private:
  void OnPartHit(const PartHit&) override {
    ShowEffect(PARTICLE_GRASS_GROW);
    if (LoseLife()) return;
    Play(Sound::UnderGrass);
    ShowCords();
  }

  void OnDeath() override { run.reactions.Start(run.reactions.spreading.UnpackGrass(PartCells(), IsHorizon())); }

  void ShowCords() const {
    const std::string picture =
        engine::Format("objects/grass_roll_{0}_{1}", IsHorizon() ? "horizon" : "vertical", item.LifeIndex());
    for (engine::Sprite* roll : rolls) roll->SetPicture(picture);
  }

  bool IsHorizon() const { return item.GetItemType() <= Type::GrassPackHorizon5; }

  std::vector<engine::Sprite*> rolls;
};

}  // namespace

std::unique_ptr<PieceElement> MakeGrassPack(LevelRun& run, EliminateItem& item) { return Make<GrassPack>(run, item); }

}  // namespace deriz
