#include <algorithm>
#include <cstdlib>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/elements.h"
#include "deriz/elements/looks/area_show.h"
#include "deriz/elements/looks/cell_sprite.h"
#include "deriz/elements/looks/liquid_animation.h"
#include "deriz/elements/page_overlays.h"
#include "deriz/presentation/effect_parts.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/move_config.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/draw/sprite.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

constexpr float kLeavesCellAt = 0.6f;  // of a step; until then nothing falls in behind it
constexpr float kLongLock = 1, kNoLock = 0.001f;
constexpr double kWreckTime = 0.5;

// Every hit on it, or on its rails, drives it a cell towards its flag. Unlike other objects it stands in a cell itself.
class Train : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData&, CellSpan cells) override {
    cells.front()->PlaceNew(item);
    SetItemListeners(PlaceParts(cells.subspan(1)));
    pathGrids.assign(cells.rbegin(), cells.rend() - 1);
    ChangeTrainDirection(*cells[0], *cells[1]);

    engine::Object& track = AddToLayer(item.Page(), TRAIN_PATH, EliminateLayer::Middle);
    rails = track.Need<AreaShow>();
    for (const EliminateGrid* cell : cells) rails->SetCell(cell->At(), /*covered=*/true);
    shrinkAnimation = track.Need<EliminateLiquidAnimation>("shrink");
    flag = track.Need("flag");
    flag->SetWorld(cells.back()->Position());
  }

  std::optional<int> LifeCount() const override {
    return rails ? std::optional(static_cast<int>(pathGrids.size())) : std::nullopt;
  }

  bool AbsorbsHit(int reactionIndex) override {
    if (rails) MoveOnPath(reactionIndex);
    return static_cast<bool>(rails);
  }

  void OnOneInteractionDone() override { reactions.clear(); }

  // Called if the train is forced off the board before it reaches its flag.
  void OnDeath() override {
    if (rails) rails->object.Destroy();
  }

 private:
  void OnPartHit(const PartHit& hit) override { MoveOnPath(hit.reactionIndex); }

  void MoveOnPath(int reactionIndex) {
    if (reactionIndex != kNoReaction && std::ranges::count(reactions, reactionIndex) > 0) return;
    reactions.push_back(reactionIndex);
    ++pathMoveCount;
    if (!driving.Running()) driving = item.Run(Drive());
  }

  engine::Routine Drive() {
    item.SetAnimating(true);
    for (; pathMoveCount > 0 && !pathGrids.empty(); --pathMoveCount) co_await Step();
    if (pathGrids.empty()) co_await Arrive();
    item.SetAnimating(false);
  }

  engine::Routine Step() {
    Play(Sound::TrainForward);
    Play(Sound::TrainPathCrush);
    EliminateGrid& from = *item.GetContainGrid();
    EliminateGrid& to = *pathGrids.back();
    pathGrids.pop_back();
    if (EliminateItem* rail = to.GetDerizItem()) rail->ForceDestroy(kNoReaction, kNoDelay);
    from.RemoveItem(&item, /*shouldFrush=*/true);
    TrainPathShrink(from);
    ShowEffect(PARTICLE_GENERATE, from.Position());
    to.ReplaceItem(&item, {});
    ChangeTrainDirection(from, to);
    PlayOnChildren(from.hIndex == to.hIndex ? "move_horizon" : "move_vertical");

    const engine::Curve& curve = elements.settings.train.trainMoveCurve;
    for (float rate = 0; rate < 1; co_await engine::NextStep{}) {
      const bool wasIn = rate < kLeavesCellAt;
      rate += engine::kStep * EliminateMoveConfig::trainMoveSpeed;
      item.SetPosition(engine::Lerp(from.Position(), to.Position(), curve(rate)));
      if (wasIn) from.ForceSetFallLockCountDown(rate < kLeavesCellAt ? kLongLock : kNoLock);
    }
    item.SetPosition(to.Position());
    PlayOnChildren("idle");
  }

  engine::Routine Arrive() {
    TrainPathShrink(*item.GetContainGrid());
    flag->SetActive(false);
    item.Dying();
    if (item.Host().IsTarget(Type::Train)) {
      item.Host().ItemGenerateTarget(item, Type::Train);
      Play(Sound::TrainCollect);
    } else {
      PlayOnChildren("destroy");
      co_await engine::Seconds(kWreckTime);
    }
    item.DestroyItem(/*shouldDelay=*/false);
  }

  void TrainPathShrink(const EliminateGrid& cell) {
    rails->SetCell(cell.At(), /*covered=*/false);
    shrinkAnimation->PlayAnimation(cell.At(), LiquidCode(rails->Cells(), cell.At()));
  }

  void ChangeTrainDirection(const EliminateGrid& from, const EliminateGrid& to) const {
    if (std::abs(to.hIndex - from.hIndex) != 1 && std::abs(to.wIndex - from.wIndex) != 1) {
      return item.scene.log.Info("<color=red>【火车方向无法判断!!!】</color>");
    }
    const std::string_view direction = PictureWord(GridToGridDirection(from.At(), to.At()));
    Show().Need<engine::Sprite>("head").SetPicture(engine::Format("objects/train_{0}", direction));
  }

  std::vector<EliminateGrid*> pathGrids;  // what lies ahead, the flag first
  int pathMoveCount = 0;                  // hits that it has yet to drive
  std::vector<int> reactions;             // those of this move that have hit it or its rails
  engine::Handle driving;
  engine::Ref<AreaShow> rails;  // none for a train without a path
  engine::Ref<EliminateLiquidAnimation> shrinkAnimation;
  engine::Ref<engine::Object> flag;
};

}  // namespace

std::unique_ptr<PieceElement> MakeTrain(LevelRun& run, EliminateItem& item) { return Make<Train>(run, item); }

}  // namespace deriz
