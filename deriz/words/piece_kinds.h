// The vocabulary of the rows in piece_definition.cpp.
#pragma once

#include <array>
#include <initializer_list>
#include <type_traits>

#include "deriz/words/effect_names.h"
#include "deriz/words/piece_definition.h"

namespace deriz {

// A definition in the making. Unless it is told otherwise, a piece counts for its own type when its last life goes.
struct PieceKind : PieceDefinition {
  using Type = EliminateItemType;

  // A copy with one field changed.
  template <class T>
  constexpr PieceKind With(T PieceDefinition::*field, std::type_identity_t<T> value) const {
    PieceKind changed = *this;
    changed.*field = value;
    return changed;
  }

  constexpr PieceKind In(EliminateLayer where) const { return With(&PieceKind::layer, where); }
  constexpr PieceKind Lives(int count) const { return With(&PieceKind::totalLifeCount, count); }
  constexpr PieceKind LivesOfItsParts() const { return With(&PieceKind::countLifeFromListeners, true); }
  constexpr PieceKind Endless() const { return With(&PieceKind::enableLifeLoop, true); }

  // What breaks it.
  constexpr PieceKind HitBeside(Type colour) const { return With(&PieceKind::derizInfluence, {colour}); }
  constexpr PieceKind Unbreakable() const {
    return HitBeside(Type::None).With(&PieceKind::destroyRestrictType, {Type::None});
  }

  // What its hits count for.
  constexpr PieceKind CountsAs(Type target) const {
    PieceKind changed = With(&PieceKind::targetType, {target, Type::None});
    changed.countsAsItself = false;
    return changed;
  }
  constexpr PieceKind CountsNothing() const { return CountsAs(Type::None); }
  constexpr PieceKind CountsEachLife(Type target) const {
    return CountsAs(target).With(&PieceKind::targetType, {target});
  }
  constexpr PieceKind Gives(int moves) const { return CountsNothing().With(&PieceKind::stepAdd, {moves}); }

  // What they set off.
  constexpr PieceKind Behaves(PieceBehaviour way) const { return With(&PieceKind::behaviour, way); }
  constexpr PieceKind OnHit(PieceReaction reaction) const { return With(&PieceKind::onHit, reaction); }
  constexpr PieceKind OnDeath(PieceReaction reaction) const { return With(&PieceKind::onDeath, reaction); }

  // What is seen and heard. Without `Flies`, nothing flies to the goal; without `Copy`, it is the goal's icon.
  constexpr PieceKind Icon(std::string_view path) const { return With(&PieceKind::targetPath, path); }
  constexpr PieceKind Flies(EliminateFlyType way) const {
    return With(&PieceKind::flyType, {way, EliminateFlyType::None}).With(&PieceKind::playParticleWhenTargetFly, true);
  }
  constexpr PieceKind Copy(std::string_view name) const { return With(&PieceKind::flyItemName, name); }
  constexpr PieceKind Breaks(std::string_view effect) const { return Breaks(effect, effect); }
  constexpr PieceKind Breaks(std::string_view dying, std::string_view alive) const {
    return With(&PieceKind::hitEffects, {.stages = {}, .alive = alive, .dying = dying});
  }
  constexpr PieceKind BreaksInStages(std::initializer_list<std::string_view> stages,
                                     std::string_view beyond = {}) const {
    return With(&PieceKind::hitEffects, {.stages = stages, .alive = beyond, .dying = beyond});
  }
  constexpr PieceKind Leaves(std::string_view effect) const { return With(&PieceKind::deathEffect, effect); }
  constexpr PieceKind Sounds(EliminateSoundType always) const { return Sounds({}, always); }
  constexpr PieceKind Sounds(std::initializer_list<EliminateSoundType> stages,
                             EliminateSoundType otherwise = EliminateSoundType::None) const {
    return With(&PieceKind::hitSounds, {.stages = stages, .otherwise = otherwise});
  }
  // The sound has a variant for each life.
  constexpr PieceKind SoundsByLife(EliminateSoundType always) const { return SoundsByLife({}, always); }
  constexpr PieceKind SoundsByLife(std::initializer_list<EliminateSoundType> stages,
                                   EliminateSoundType otherwise) const {
    return Sounds(stages, otherwise).With(&PieceKind::hasSoundForEachLife, true);
  }
  constexpr PieceKind Quiet() const { return Breaks("").Sounds(EliminateSoundType::None); }

  // How much missiles want it, and what the automatic player takes it for.
  constexpr PieceKind Weighs(int plain, int goal) const {
    return With(&PieceKind::hitWeight, EliminateItemWeight{plain, goal});
  }
  constexpr PieceKind WeighsAs(Type head) const { return With(&PieceKind::weighsAs, head); }
  constexpr PieceKind PassedOver() const { return With(&PieceKind::hitWeight, std::nullopt); }
  constexpr PieceKind SeenAs(PlayerClass what) const {
    PieceKind changed = With(&PieceKind::playerClass, what);
    changed.seenByWhatBreaksIt = false;
    return changed;
  }

  bool countsAsItself = true;
  bool seenByWhatBreaksIt = true;
};

// A type, and the name of its template if it has one of its own.
struct NamedPiece {
  constexpr NamedPiece(EliminateItemType type, std::string_view assetName = {}) : type(type), assetName(assetName) {}

  EliminateItemType type;
  std::string_view assetName;
};

class PieceTable {
 public:
  constexpr void Add(NamedPiece piece, const PieceKind& kind) {
    PieceDefinition& row = rows[ToInt(piece.type)] = kind;
    row.itemType = piece.type;
    if (!piece.assetName.empty()) row.assetName = piece.assetName;
    if (kind.countsAsItself) row.targetType = {piece.type, EliminateItemType::None};
    if (kind.seenByWhatBreaksIt && !kind.enableDeriz && kind.derizInfluence[0] != EliminateItemType::All) {
      row.playerClass = PlayerClass::HardBlocker;
    }
  }
  constexpr void Add(std::initializer_list<NamedPiece> pieces, const PieceKind& kind) {
    for (const NamedPiece& piece : pieces) Add(piece, kind);
  }
  constexpr void Add(EliminateItemType first, EliminateItemType last, std::string_view assetName,
                     const PieceKind& kind) {
    for (int type = ToInt(first); type <= ToInt(last); ++type) Add({EliminateItemType(type), assetName}, kind);
  }

  // Adds a family whose members have 1, 2, 3... lives.
  constexpr void Numbered(std::initializer_list<NamedPiece> family, const PieceKind& kind) {
    int lives = 0;
    for (const NamedPiece& piece : family) Add(piece, kind.Lives(++lives));
  }

  // Adds a type that isn't a piece, but is seen or heard.
  constexpr void AddLooks(EliminateItemType first, EliminateItemType last, const PieceKind& kind) {
    for (int type = ToInt(first); type <= ToInt(last); ++type) rows[type] = kind;
  }
  constexpr void AddLooks(NamedPiece only, const PieceKind& kind) {
    rows[ToInt(only.type)] = kind;
    rows[ToInt(only.type)].assetName = only.assetName;
  }

  std::array<PieceDefinition, kItemTypeCount> rows;
};

// Swaps, falls and sways.
inline constexpr PieceKind kMovable = [] {
  PieceKind kind;
  kind.enableSwitch = kind.enableFall = kind.enableWave = true;
  kind.freezeVirusSpread = kind.freezePlasticineSpread = true;
  return kind;
}();

// Matches its own kind.
inline constexpr PieceKind kMatching = [] {
  PieceKind kind = kMovable;
  kind.body = PieceBody::Sweet;
  kind.enableDeriz = kind.enableSyntheticMove = true;
  return kind;
}();

// The only pieces that give way to generated and spreading ones.
inline constexpr PieceKind kColour = [] {
  PieceKind kind = kMatching.Weighs(0, 100).SeenAs(PlayerClass::Colour);
  kind.flyType = {EliminateFlyType::TargetNormal};
  kind.enableGenerateItem = true;
  kind.freezeVirusSpread = kind.freezePlasticineSpread = false;
  return kind;
}();

inline constexpr PieceKind kSpecial = kMatching.With(&PieceKind::enableDeriz, false)
                                          .With(&PieceKind::enableDoubleTap, true)
                                          .Weighs(0, 100)
                                          .SeenAs(PlayerClass::Special);

// What every piece that takes hits has, unless its row says otherwise.
constexpr PieceKind Breakable(const PieceKind& kind) {
  return kind.Breaks(EliminateConstant::PARTICLE_PIECE)
      .Sounds(EliminateSoundType::ObstacleFive123)
      .With(&PieceKind::hitWeight, kDefaultHitWeight);
}

// Moves like a colour and breaks beside a match.
inline constexpr PieceKind kLoose = Breakable(kMovable).HitBeside(EliminateItemType::All);

// Stands in the way and breaks beside a match. It freezes its cell: otherwise a spawner there would seem to feed the
// column.
inline constexpr PieceKind kFixed = [] {
  PieceKind kind = Breakable(PieceKind()).HitBeside(EliminateItemType::All);
  kind.freezeFall = kind.freezeWave = true;
  kind.freezeVirusSpread = kind.freezePlasticineSpread = true;
  kind.freezeGrassSpread = {true};
  return kind;
}();

// Lies under the pieces and takes every hit that they take.
inline constexpr PieceKind kFloor = [] {
  PieceKind kind = Breakable(PieceKind()).In(EliminateLayer::Down1);
  kind.body = PieceBody::Floor;
  kind.ignoreCover = true;
  return kind;
}();

// Holds a piece, which can still be matched where it is. That breaks the cover.
inline constexpr PieceKind kHolding = [] {
  PieceKind kind = kFixed.In(EliminateLayer::Up1).HitBeside(EliminateItemType::None);
  kind.freezeSwitch = kind.freezeDoubleTap = true;
  return kind;
}();

// The same, but it falls and sways with its piece.
inline constexpr PieceKind kIce = [] {
  PieceKind kind = kHolding;
  kind.enableFall = kind.enableWave = true;
  kind.freezeFall = kind.freezeWave = false;
  return kind;
}();

// Hides a piece until a match beside it breaks the cover.
inline constexpr PieceKind kHiding = kHolding.HitBeside(EliminateItemType::All).With(&PieceKind::freezeDeriz, true);

// An object of several cells, which its element looks after. Its flags matter only if it was made without parts, and so
// stands in a single cell.
inline constexpr PieceKind kObject = kFixed.With(&PieceKind::body, PieceBody::Bare).Quiet();
inline constexpr PieceKind kCountedInCode = kObject.CountsNothing();

// Stands in one of an object's cells and passes its hits on. It counts nothing: some of these types belong to a goal's
// family, and would count a second time.
inline constexpr PieceKind kPart = kObject.Endless().CountsNothing().PassedOver();
inline constexpr PieceKind kShedPart = kPart.With(&PieceKind::isShedByItsObject, true);
inline constexpr PieceKind kHidingPart =
    kHiding.With(&PieceKind::body, PieceBody::Bare).Endless().Unbreakable().CountsNothing().Quiet().PassedOver();

// A part with lives of its own. It keeps the last one for as long as its object stays.
constexpr PieceKind PartWithLives(int lives) {
  return kCountedInCode.Lives(lives)
      .With(&PieceKind::destroyRestrictType, {EliminateItemType::None, EliminateItemType::All})
      .PassedOver();
}

constexpr PieceKind Falling(const PieceKind& kind) {
  return kind.With(&PieceKind::enableFall, true).With(&PieceKind::freezeFall, false);
}

}  // namespace deriz
