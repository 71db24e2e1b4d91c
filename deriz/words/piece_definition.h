#pragma once

#include <algorithm>
#include <optional>
#include <string_view>

#include "deriz/words/enums.h"
#include "deriz/words/fixed_list.h"
#include "deriz/words/sound_type.h"

namespace deriz {

// A value for each life of a piece. Entry 0 is the last life; lives beyond the list repeat its final entry.
template <class T>
class PerLife {
 public:
  constexpr PerLife(std::initializer_list<T> values) : entries(values) {}
  constexpr T operator[](int lifeIndex) const { return entries[std::min<size_t>(lifeIndex, entries.size() - 1)]; }

 private:
  FixedList<T, 7> entries;
};

// What a piece sets off beyond its own cell. The level carries these out (BoardHost::React).
enum class PieceReaction {
  None,
  OnGrassChanged,
  OnVirusChanged,
  OnPlasticineChanged,
  RefreshJamShow,
  WaterBalloonReaction,
  MagicBottleGenerateDrops,
  GenerateJam,
  CookieBoxGenerateCookies,
  CollectOneJigsawPiece,
  GenerateCoverGrass,
  RocketFlyReaction,
  BatteryChargeLightning,
  GenerateBubbleTargetFly,
};

// Behaviour that flags can't describe; each has its class in board/pieces/behaviours.cpp.
enum class PieceBehaviour { Plain, DiamondRing, Flower, Generator, PiggyBank, Dispenser, Tile };

// Which of the shared templates shows a piece whose type has none of its own.
enum class PieceBody {
  Sweet,    // one life; squashes, shakes and pops
  Blocker,  // the same, and reels when it loses a life
  Floor,    // lies still under the others and fades
  Bare,     // an object or a part of one, which has no picture among the pieces
};

constexpr std::string_view SharedTemplate(PieceBody body) {
  constexpr std::string_view kNames[] = {"e_piece", "e_blocker", "e_floor", "e_part"};
  return kNames[static_cast<int>(body)];
}

// How much a missile wants to hit a piece.
struct EliminateItemWeight {
  constexpr int Of(bool isGoal) const { return isGoal ? goal : plain; }

  int plain = 0;
  int goal = 0;  // while the piece is a goal of the level
};
inline constexpr EliminateItemWeight kDefaultHitWeight{20, 120};

// The effects of hits on a piece, by what a hit leaves of it.
struct HitEffects {
  FixedList<std::string_view, 5> stages;  // a dying piece, then life index 0, 1, 2...
  std::string_view alive, dying;          // for the life indices that have no stage
};

// The sounds of hits on a piece, by its life index before the hit.
struct HitSounds {
  constexpr EliminateSoundType operator[](int lifeIndex) const {
    return lifeIndex >= 0 && lifeIndex < std::ssize(stages) ? stages[lifeIndex] : otherwise;
  }

  FixedList<EliminateSoundType, 5> stages;
  EliminateSoundType otherwise = EliminateSoundType::None;  // for a life index without a stage, such as kWholePiece
};

// What the automatic player takes a Middle piece for.
enum class PlayerClass {
  Colour,
  Special,
  SoftBlocker,  // a match beside it breaks it
  HardBlocker,  // only a special piece does
  Dropping,     // it is collected by falling out of the board
};

// All that is the same for every piece of one type. Nothing changes it while the game runs.
struct PieceDefinition {
  EliminateItemType itemType = EliminateItemType::None;
  EliminateLayer layer = EliminateLayer::Middle;
  PieceBody body = PieceBody::Blocker;
  PieceBehaviour behaviour = PieceBehaviour::Plain;

  int totalLifeCount = 1;
  bool enableLifeLoop = false;          // the last hit fills its lives up again
  float loopDelay = -1;                 // from then until it gives what it makes
  bool oneType = false;                 // every life is like the last
  bool countLifeFromListeners = false;  // an object with as many lives as its parts can lose

  // What the Middle piece of a cell can do.
  bool enableDeriz = false;
  bool enableSwitch = false;
  bool enableDoubleTap = false;
  bool enableGenerateItem = false;   // a generated piece may take its place
  bool enableSyntheticMove = false;  // slides into the special piece that its match makes

  // What a cover keeps the Middle piece from.
  bool freezeDeriz = false;
  bool freezeSwitch = false;
  bool freezeDoubleTap = false;

  // What a piece of any layer does, and does to its cell.
  bool enableFall = false;
  bool freezeFall = false;
  bool enableWave = false;
  bool freezeWave = false;
  bool enableGrassSpread = false;
  bool freezeVirusSpread = false;
  bool freezePlasticineSpread = false;
  PerLife<bool> freezeGrassSpread = {false};
  PerLife<bool> stopLineInfluence = {false};

  // What can hit it. All stands for any type. A restriction of None admits only colours, and only at a life that dyes.
  PerLife<EliminateItemType> destroyRestrictType = {EliminateItemType::All};
  PerLife<EliminateItemType> derizInfluence = {EliminateItemType::None};  // a match of this colour beside it
  PerLife<EliminateItemType> propInfluence = {EliminateItemType::None};   // this special piece firing beside it
  PerLife<bool> enableDye = {false};
  std::optional<EliminateItemWeight> hitWeight;          // empty: missiles ignore it
  EliminateItemType weighsAs = EliminateItemType::None;  // if a level weighs this type, that weight counts here too
  PerLife<int> lifeHitWeights = {0};                     // how much more a missile wants this life
  bool ignoreCover = false;
  bool enableSpreadInfluence = false;  // passes a blast on to its neighbours
  bool enableSecondDestroy = false;    // passes its last hit on to what lies below
  bool isHitWhileAnimating = false;
  bool isShedByItsObject = false;  // a part whose forced removal doesn't count as a hit on its object

  // What a hit on each life earns.
  PerLife<EliminateItemType> targetType = {EliminateItemType::None};
  PerLife<EliminateFlyType> flyType = {EliminateFlyType::None};
  PerLife<int> stepAdd = {0};
  EliminateItemType destroyTargetType = EliminateItemType::None;  // a further goal that flies out when it goes

  // What a hit sets off.
  PieceReaction onHit = PieceReaction::None;
  PieceReaction onDeath = PieceReaction::None;
  std::string_view deathEffect;

  bool enableDelayRelease = true;
  bool enableParticleFollow = false;
  bool playParticleWhenTargetFly = false;
  bool isSortingOrderHAscending = false;
  bool isSortingOrderWAscending = true;

  // What is seen and heard of it. Where a name is empty, the piece's picture is used.
  std::string_view assetName;   // its own template
  std::string_view targetPath;  // the icon of its goal
  std::string_view flyItemName;
  HitEffects hitEffects;
  HitSounds hitSounds;
  bool hasSoundForEachLife = false;  // the sound has variants

  PlayerClass playerClass = PlayerClass::SoftBlocker;
};

// Null for a type that isn't a piece: kinds of goals, walls, and looks that a piece takes on.
const PieceDefinition* FindDefinition(EliminateItemType type);
// The row of any type. For a type that isn't a piece, it only says what is seen and heard.
const PieceDefinition& RowOf(EliminateItemType type);

}  // namespace deriz
