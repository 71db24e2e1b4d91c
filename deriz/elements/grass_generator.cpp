#include <algorithm>
#include <array>

#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/elements.h"
#include "deriz/elements/looks/cell_sprite.h"
#include "deriz/elements/looks/cord_show.h"
#include "deriz/reactions/generation.h"
#include "deriz/reactions/react.h"
#include "deriz/words/effect_names.h"
#include "engine/core/format.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;

constexpr float kLockShare = 0.7f;  // of the time that a piece of an arm takes to go

// A seedling with up to four arms, each of which a hit shortens by a cell. Without arms it bursts into grass.
class EliminateGrassGenerator : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    const Parts parts = PlaceParts(cells);
    const size_t lengths[] = {record.pathH.size(), record.pathH1.size(), record.pathH2.size(), record.pathH3.size()};
    auto next = parts.begin() + 1;
    for (const EliminateDirection direction : kDirections) {
      Arm& arm = arms[ToInt(direction)];
      std::vector<Coord> path = {OwnCell()};
      for (size_t i = 0; i < lengths[ToInt(direction)]; ++i) {
        arm.items.push_back(*next++);
        path.push_back(arm.items.back()->GetContainGrid()->At());
      }
      arm.candy = &Show().Need<CordShow>(PictureWord(direction));
      arm.candy->SetPath(path);
    }
    SetItemListeners(parts);
    lifeTotalCount = *LifeCount();
  }

  std::optional<int> LifeCount() const override {
    int count = 0;
    for (const Arm& arm : arms) count += static_cast<int>(arm.items.size());
    return count;
  }

  void OnOneInteractionDone() override {
    reactionIndexSet.clear();
    for (Arm& arm : arms) arm.reactionIndexSet.clear();
  }

 private:
  using Reactions = std::vector<int>;

  struct Arm {
    Parts items;  // the nearest first
    CordShow* candy = nullptr;
    int pathCount = 0;  // hits that it has yet to work off
    bool isShrinking = false;
    Reactions reactionIndexSet;
  };

  static bool Has(const Reactions& reactions, int index) { return std::ranges::count(reactions, index) > 0; }

  // A reaction takes one piece of each arm that it hits, or one piece in all if it hits the seedling first.
  void OnPartHit(const PartHit& hit) override {
    const int reaction = hit.reactionIndex;
    const auto hitArm = std::ranges::find_if(arms, [&hit](const Arm& arm) {
      return std::ranges::count(arm.items, &hit.listener, &Parts::value_type::Get) > 0;
    });
    const auto hasCounted = [reaction](const Arm& arm) { return Has(arm.reactionIndexSet, reaction); };
    const bool isNew = !Has(reactionIndexSet, reaction);

    if (hitArm != arms.end()) {
      if (reaction == kNoReaction || (isNew && !hasCounted(*hitArm))) Shorten(*hitArm);
      hitArm->reactionIndexSet.push_back(reaction);
    } else if (hit.listener.GetContainGrid() == item.GetContainGrid()) {
      if (reaction == kNoReaction || (isNew && std::ranges::none_of(arms, hasCounted))) ShortenAny();
      reactionIndexSet.push_back(reaction);
    }
  }

  void ShortenAny() {
    using enum EliminateDirection;
    for (const EliminateDirection direction : {Up, Left, Down, Right}) {
      if (Arm& arm = arms[ToInt(direction)]; !arm.items.empty()) return Shorten(arm);
    }
  }

  void Shorten(Arm& arm) {
    ++arm.pathCount;
    if (!arm.isShrinking) item.Run(ShrinkCandy(arm));
  }

  engine::Routine ShrinkCandy(Arm& arm) {
    const engine::Hold awaited = DelayOutcome();
    const float time = elements.settings.grassGenerator.candyShrinkOneGridTime;
    arm.isShrinking = true;
    for (; arm.pathCount > 0 && !arm.items.empty(); --arm.pathCount) {
      const engine::Ref<EliminateItem> tip = arm.items.back();
      arm.items.pop_back();
      if (tip) {
        tip->GetContainGrid()->FallLockCountDown(kLockShare * time);
        tip->ForceDestroy(kNoReaction, kNoDelay);
      }
      arm.candy->MoveEnd(static_cast<float>(arm.items.size()), time);
      Swell();
      ShowEffect(PARTICLE_GRASS_GENERATOR, item.Position(), static_cast<int>(&arm - arms.data()));
      Play(Sound::GrassGeneratorShrink);
      co_await engine::Seconds(time + engine::kStepSeconds);
    }
    arm.isShrinking = false;
    if (LifeCount() == 0 && std::ranges::none_of(arms, &Arm::isShrinking)) Burst();
  }

  // The seedling grows as it draws in its arms.
  void Swell() const {
    constexpr float kFullScale = 1.2f;
    const float left = static_cast<float>(*LifeCount()) / static_cast<float>(lifeTotalCount);
    Show().Need("body").SetScale(engine::Lerp(kFullScale, 1.0f, left));
    PlayOnChildren("shake");
  }

  void Burst() {
    ShowEffect(PARTICLE_GRASS_GENERATOR_HEAD);
    Play(Sound::GrassGeneratorDestroy);
    item.ForceDestroy(kNoReaction, kNoDelay);
    reactions.generation.GenerateUnderGrass(*item.GetContainGrid());
  }

  std::array<Arm, kDirections.size()> arms;
  Reactions reactionIndexSet;  // those that have hit the seedling
  int lifeTotalCount = 1;
};

}  // namespace

std::unique_ptr<PieceElement> MakeGrassGenerator(LevelRun& run, EliminateItem& item) {
  return Make<EliminateGrassGenerator>(run, item);
}

}  // namespace deriz
