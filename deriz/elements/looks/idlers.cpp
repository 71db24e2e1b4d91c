#include "deriz/elements/looks/idlers.h"

#include "deriz/board/cells/cell.h"
#include "deriz/presentation/spine.h"
#include "engine/core/scene.h"
#include "engine/motion/skeleton.h"

namespace deriz {

using engine::Skeleton;

void EliminatePanda::Start() { item = object.Above<EliminateItem>(); }

void EliminatePanda::Update() {
  const EliminateGrid* cell = item ? item->GetContainGrid() : nullptr;
  if (!cell) return;
  const bool isCovered = cell->GetTopCoverItem();
  const bool hasMoved = std::exchange(lastCell, cell) != cell;
  if ((std::exchange(wasCovered, isCovered) && !isCovered) || hasMoved) clapTime = firstClapTime;

  clapTime -= engine::kStepSeconds;
  if (clapTime >= engine::kNoTime) return;
  clapTime = clapPeriod;
  if (!isCovered) object.Need<Skeleton>().Play(0, "clap", /*loop=*/false);
}

void EliminateDoughnutBear::Enabled() {
  auto& bear = object.Need<Skeleton>();
  if (const std::vector<std::string_view> skins = bear.Skins(); !skins.empty()) {
    skinIndex = scene.looks.Whole(0, static_cast<int>(skins.size()));
    bear.SetSkin(skins[skinIndex]);
  }
  Run(Wave());
}

engine::Routine EliminateDoughnutBear::Wave() {
  while (waveThreshold > 0) {
    co_await engine::Seconds(waveThreshold);
    if (scene.looks.Whole(0, 2) == 1) object.Need<Skeleton>().Play(0, "wave", /*loop=*/false);
  }
}

void EliminatePiggyBankAnimation::RefreshCD() {
  idling.Stop();
  idling = Run(PlayIdle());
}

engine::Routine EliminatePiggyBankAnimation::PlayIdle() {
  while (idleThreshold > 0) {
    co_await engine::Seconds(idleThreshold);
    auto& spine = object.Need<EliminateSpine>();
    if (spine.IsSpinePlaying()) continue;
    spine.Play(idleIndex);
    spine.ActiveAnimator(true);
  }
}

engine::Routine EliminateRandomSpine::PlayGroups() {
  std::vector<RandomSpineClipGroup> groupList = groups;
  for (size_t index = 0; !groupList.empty();) {
    RandomSpineClipGroup& group = groupList[index];
    const float time = Play(group);
    if (!group.infinite && --group.playTimes <= 0) {
      groupList.erase(groupList.begin() + static_cast<ptrdiff_t>(index));
    } else {
      ++index;
    }
    co_await engine::Seconds(std::max(time, engine::kStep));

    if (random) index = scene.looks.Whole(0, static_cast<int>(groupList.size()));
    if (index < groupList.size()) continue;
    if (!loop) break;
    index = 0;
  }
}

float EliminateRandomSpine::Play(const RandomSpineClipGroup& group) const {
  auto& spine = object.Need<Skeleton>();
  spine.ClearAll();
  float timeTotal = 0;
  for (const std::string& clip : group.clips) {
    if (&clip == &group.clips.front()) {
      spine.Play(0, clip, /*loop=*/false);
    } else {
      spine.Queue(0, clip, /*loop=*/false);
    }
    timeTotal += spine.Length(clip);
  }
  if (!group.defaultClip.empty()) spine.Queue(0, group.defaultClip, /*loop=*/true);
  return timeTotal + scene.looks.Real(group.timeGap.x, group.timeGap.y);
}

}  // namespace deriz
