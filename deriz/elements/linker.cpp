#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/looks/area_show.h"
#include "deriz/elements/page_overlays.h"
#include "deriz/words/effect_names.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;

constexpr int kCupShakes = 3;

// Cups on one tablecloth. Each takes one hit; their saucers stay in the way until the last cup has gone.
class Linker : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    BoardObject::SetUp(record, cells);
    cloth = AddToLayer(item.Page(), LINKER_PATH_SHOW, EliminateLayer::Middle);
    cloth->Need<AreaShow>().SetCells(PartCells());
  }

 private:
  void OnPartHit(const PartHit&) override {
    if (LoseLife()) return;
    for (const auto& cup : item.GetListeners()) {
      if (!cup || cup->LifeIndex() == 0) continue;
      cup->Look().LifeChangeShowAnimation(engine::Format("shake{0}", item.object.scene.looks.Whole(1, kCupShakes + 1)));
    }
  }

  void OnDeath() override {
    RemoveLinkerPath();
    Play(Sound::Linker);
  }

  void RemoveLinkerPath() {
    for (const Coord at : PartCells()) ShowEffect(PARTICLE_LINKER_PATH, item.Page().GetGridPosition(at.h, at.w));
    if (cloth) cloth->Destroy();
  }

  engine::Ref<engine::Object> cloth;
};

}  // namespace

std::unique_ptr<PieceElement> MakeLinker(LevelRun& run, EliminateItem& item) { return Make<Linker>(run, item); }

}  // namespace deriz
