#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/looks/cord_show.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/particle.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

// Two heads on one cord. A hit on a head pulls it a cell inwards, and when they meet they snap together.
class EliminateMagnet : public BoardObject {
 public:
  EliminateMagnet(LevelRun& run, EliminateItem& item) : BoardObject(run, item), cord(Show().Need<CordShow>("cord")) {}

  void SetUp(const EliminateItemData&, CellSpan cells) override {
    SetItemListeners(PlaceParts(cells));
    pathGrids.assign(cells.begin(), cells.end());
    end.index = static_cast<int>(cells.size()) - 1;
    reactionIndexArray.assign(cells.size(), kNoReaction);
    cord.SetPath(PartCells());
  }

  std::optional<int> LifeCount() const override { return std::max(end.index - start.index - 1, 0); }

  bool IsListenerCanDestroy(const EliminateItem& listener) const override {
    return IsAt(listener, start) || IsAt(listener, end);
  }

 private:
  struct Head {
    int step;  // inwards along the path
    int index = 0;
    int destroyCount = 0;  // hits that it has yet to work off
    bool isPulling = false;
  };

  bool IsAt(const EliminateItem& listener, const Head& head) const {
    return listener.GetContainGrid() == pathGrids[head.index];
  }
  bool HaveMet() const { return end.index - start.index <= 1; }

  // A reaction counts once in each cell, so one that reaches far enough pulls a head along with it.
  void OnPartHit(const PartHit& hit) override {
    if (HaveMet() || !IsListenerCanDestroy(hit.listener)) return;
    Head& head = IsAt(hit.listener, start) ? start : end;
    const int last = std::exchange(reactionIndexArray[head.index], hit.reactionIndex);
    if (hit.reactionIndex != kNoReaction && hit.reactionIndex == last) return;
    ++head.destroyCount;
    if (!head.isPulling) item.Run(PlayShrinkAnimation(head));
  }

  engine::Routine PlayShrinkAnimation(Head& head) {
    const Busy::Token moving = Work();
    const float shrinkTime = run.elements.settings.magnet.shrinkTime;
    head.isPulling = true;
    for (; head.destroyCount > 0 && !HaveMet(); --head.destroyCount) {
      const engine::Ref<EliminateItem> left = item.GetListeners()[head.index];
      const engine::Vec3 from = pathGrids[head.index]->Position();
      ShowEffect(PARTICLE_GENERATE, from);
      head.index += head.step;
      Pull(head, static_cast<float>(head.index), shrinkTime);
      run.PlaySound(Sound::MagnetMove, from);
      co_await engine::Seconds(shrinkTime / 2);
      if (left) left->ForceDestroy(kNoReaction, kNoDelay);
      co_await engine::Seconds(shrinkTime / 2);
    }
    head.isPulling = false;
    if (HaveMet() && !start.isPulling && !end.isPulling) co_await Snap();
  }

  void Pull(const Head& head, float to, float seconds) {
    head.step > 0 ? cord.MoveStart(to, seconds) : cord.MoveEnd(to, seconds);
  }

  engine::Routine Snap() {
    const EliminateGrid &first = *pathGrids[start.index], &second = *pathGrids[end.index];
    const engine::Vec3 middle = (first.Position() + second.Position()) / 2;
    if (EliminateParticle* flash = run.effects.ShowBaseParticle(PARTICLE_MAGNET, middle)) {
      if (engine::Object* sparks = flash->object.Find("vertical"))
        sparks->SetAngle(first.hIndex == second.hIndex ? 90 : 0);
    }
    PlayOnChildren("snap");
    run.PlaySound(Sound::MagnetDestroy, middle);
    co_await engine::Seconds(run.elements.settings.magnet.lastDestroyTime);
    run.FreshTarget(Type::Magnet, -2, /*isPreFresh=*/false);  // one for each head
    item.ForceDestroy(kNoReaction, kNoDelay);
  }

  CordShow& cord;
  std::vector<EliminateGrid*> pathGrids;
  std::vector<int> reactionIndexArray;  // the last reaction that has counted in each cell
  Head start{.step = 1}, end{.step = -1};
};

}  // namespace

std::unique_ptr<PieceElement> MakeMagnet(LevelRun& run, EliminateItem& item) {
  return Make<EliminateMagnet>(run, item);
}

}  // namespace deriz
