#include "deriz/manager/level_run.h"

#include <algorithm>
#include <limits>

#include "deriz/board/pages/page.h"
#include "deriz/manager/board_camera.h"
#include "deriz/presentation/piece_look.h"
#include "deriz/presentation/sound.h"
#include "deriz/rules/move.h"
#include "deriz/words/item_names.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/system/input.h"
#include "engine/ui/pointer.h"
#include "engine/ui/ui.h"

namespace deriz {
namespace {

using Item = EliminateItemType;
using Sound = EliminateSoundType;

constexpr float kLessonHintDelay = 1;

int MoveBudget(int moves, int extraMoves) {
  return static_cast<int>(std::clamp<int64_t>(int64_t{moves} + extraMoves, 0, std::numeric_limits<int>::max()));
}

// The swap, or the tap, that the tutorial's wave asks for.
std::optional<EliminateHintInfo> TutoralHintInfo(const EliminateTutoral& tutorial, const Cells& cells) {
  const std::vector<Coord>& toUse = tutorial.InteractGrids();
  if (toUse.empty()) return std::nullopt;
  EliminateHintInfo hint{true, cells[toUse[0]], cells[toUse[toUse.size() > 1 ? 1 : 0]], {}};
  for (const Coord shown : tutorial.ShowGrids()) hint.otherGrids.push_back(cells[shown]);
  return hint;
}

}  // namespace

LevelRun::LevelRun(const LastingParts& lasting, const LevelParts& parts, engine::Object& root, LoadedLevel level,
                   LevelDifficulty difficulty, int extraMoves, uint64_t seed)
    : LastingParts(lasting),
      LevelParts(parts),
      root(root),
      data(std::move(level.data)),
      number(level.key.level),
      playTimes(level.key.times),
      subLevelIndex(level.subLevelIndex),
      difficulty(difficulty),
      random(seed),
      strategyDraws{random.Real(0, 1), random.Real(0, 1), random.Real(0, 1)},
      moves(scene, MoveBudget(data.countDown, extraMoves)),
      targets(data.targets, moves),
      bonus(difficulty, targets.ExistCoinTarget()),
      score(data.scores, difficulty, scene.log),
      positions(ScreenScale(baseCamera), static_cast<int>(data.targets.size())),
      tutorial(scene),
      loop(*this),
      outcome(targets),
      effects(root.Add("effects"), pool, settings, performance),
      shake(baseCamera.object.Need<EliminateScreenShake>()),
      elements(scene.assets, *this) {}

bool LevelRun::IsLastPage() const { return page->PageIndex() + 1 == std::ssize(data.pages); }

std::vector<engine::Touch> LevelRun::Touches() const { return scene.ui.pointer.TouchesOn(*root.Parent()); }

engine::Vec2 LevelRun::ScreenToWorld(engine::Vec2 pixel) const { return baseCamera.ToWorld(pixel); }
engine::Vec2 LevelRun::WorldToScreen(engine::Vec2 position) const { return baseCamera.ToScreen(position); }

// Goals and counts.

bool LevelRun::IsTarget(Item itemType) const {
  return targets.IsTarget(itemType) || (IsSpecialType(itemType) && targets.IsTarget(Item::Prop));
}

void LevelRun::FreshTarget(Item targetType, int count, bool isPreFresh) {
  targets.FreshTarget(targetType, count, isPreFresh);
  if (!isPreFresh && IsOpen()) Page().FreshTarget(targetType, count);
  if (IsSpecialType(targetType)) FreshTarget(Item::Prop, count, isPreFresh);
}

std::optional<engine::Vec3> LevelRun::GetTargetInfo(Item targetType) const {
  const std::optional<int> slot = targets.SlotOf(targetType);
  return slot ? std::optional(positions.targets[*slot]) : std::nullopt;
}

std::vector<TargetInfo> LevelRun::GetTargetCurrentInfo() const {
  std::vector<TargetInfo> infos;
  for (const Targets::Slot& slot : targets.Slots()) {
    infos.push_back({slot.iconType, slot.targetCountDown, TargetPicture(slot.iconType)});
  }
  return infos;
}

bool LevelRun::AddInteractionCount(int count, bool silent) {
  if (count == 0) return false;
  if (count > 0 && moves.Left() == 0) ++current.retryTimes;
  moves.Add(count, silent);
  return true;
}

void LevelRun::AddBonusCount(int count) {
  PlaySound(Sound::Bonus, /*timeControl=*/false);
  bonus.Add(count);
}

void LevelRun::OnInteractionReactionComplete() {
  Page().SpreadOneInteractionReactionDoneEvent();
  loop.RequestRehearsal();
  CheckUIPropPrompt();
}

// Sounds and lessons.

void LevelRun::PlaySound(Sound sound, bool timeControl, int index) {
  if (!settings.muteSound) sounds.PlaySound(sound, {}, timeControl, index);
}

void LevelRun::PlaySound(Sound sound, engine::Vec3 position) {
  if (!settings.muteSound) sounds.PlaySound(sound, position, /*timeControl=*/true, 0);
}

void LevelRun::PlaySound(Item itemType, int lifeCount, engine::Vec3 position) {
  const SoundVariant sound = SoundOfItem(itemType, lifeCount);
  if (!settings.muteSound) sounds.PlaySound(sound.type, position, /*timeControl=*/true, sound.index);
}

void LevelRun::StopSound(Sound sound) { sounds.StopSound(sound, 0); }

void LevelRun::ShowTutoral(bool advance, float delay) {
  if (advance) tutorial.NextTutoral();
  if (!tutorial.ShowTutoral(delay)) return;
  host.TellAboutLevel(host.OnTutoralFinishStep, tutorial.WaveIndex());
  mover.ShowHint(TutoralHintInfo(tutorial, Page().GetGrids()), kLessonHintDelay);
}

const FallMaps& LevelRun::CountAndGetFallInfor() {
  mover.FloodSetWeight();
  return mover.GetFallInfor();
}

}  // namespace deriz
