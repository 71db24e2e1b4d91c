// The behaviour of single pieces that needs no more than the board.
#include "deriz/board/board_host.h"
#include "deriz/board/cells/cell.h"
#include "deriz/board/pieces/piece_element.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using Type = EliminateItemType;
using Sound = EliminateSoundType;

// Opens and closes turn by turn. It can be hit only while it is open.
class DiamondRing : public PieceElement {
 public:
  using PieceElement::PieceElement;

  void OnOneInteractionReactionDone() override {
    if (item.IsDying() || item.GetContainGrid()->GetTopCoverItem()) return;
    const bool closes = item.DestroyRestrictType() != Type::None;
    item.Look().PinPicture(PiecePicture(closes ? Type::ScallopFold : Type::Scallop, 0));
    item.Look().LifeChangeShowAnimation(closes ? "fold" : "unfold");
    item.Host().PlaySound(closes ? Sound::DiamondRingFold : Sound::DiamondRingUnfold, item.Position());
    change.Stop();
    change = item.Run(DelayChangeDiamondRingState(closes ? Type::None : Type::All));
  }

 private:
  engine::Routine DelayChangeDiamondRingState(Type changeType) {
    co_await engine::Seconds(0.6);
    item.SetLastLifeRestriction(changeType);
    item.Host().CheckUIPropPrompt();
  }

  engine::Handle change;
};

// Closes again after a turn in which nothing has hit it.
class Flower : public PieceElement {
 public:
  using PieceElement::PieceElement;

  void OnOneInteractionReactionDone() override {
    if (!item.WasHitThisTurn() && item.LifeIndex() == 0 && !item.IsDying()) item.SetLifeIndex(1);
  }
};

// Gives pieces until the level has enough of them, then shuts for good.
class Generator : public PieceElement {
 public:
  using PieceElement::PieceElement;

  std::optional<bool> EnableDestroy(Type) const override { return !closed; }

  void OnItemGenerateEnough(Type generateType) override {
    if (generateType != item.GetOriginItemType()) return;
    closed = true;
    item.Look().PinPicture(PiecePicture(generateType, "closed"));
    if (generateType == Type::PopsicleBucket) item.Host().PlaySound(Sound::PopsicleBucketClose, item.Position());
  }

 private:
  bool closed = false;
};

// Takes hits only in a level that asks for its coins, and stays on the board when it has given them all.
class PiggyBank : public PieceElement {
 public:
  using PieceElement::PieceElement;

  std::optional<bool> EnableDestroy(Type) const override { return item.Host().IsTarget(Type::PiggyBank); }

  void OnTargetCollectDone(Type collectItemType) override {
    if (collectItemType != Type::PiggyBank) return;
    item.Look().PinPicture(PiecePicture(Type::PiggyBank, "closed"));
    item.Look().Show().Need("lifeChangeShow/spine").SetActive(false);  // the coin that peeps out now and then
  }
};

// Disappears when its goal is met.
class Dispenser : public PieceElement {
 public:
  using PieceElement::PieceElement;

  void OnTargetCollectDone(Type collectItemType) override {
    if (collectItemType != item.GetOriginItemType()) return;
    const bool popcorn = collectItemType == Type::Popcorn;
    item.Host().ShowBaseParticle(
        popcorn ? EliminateConstant::PARTICLE_POPCORN : EliminateConstant::PARTICLE_IRON_BOX_CANDY, item.Position());
    item.Host().PlaySound(popcorn ? Sound::PopcornDestroy : Sound::IronBoxCandyDestroy, item.Position());
    item.Dying();
    item.DestroyItem(/*shouldDelay=*/false);
  }
};

// Roof tiles overlap: only the highest of a column shows its top.
class Tile : public PieceElement {
 public:
  using PieceElement::PieceElement;

  void OnPageBuilt() override { SetTileShow(item, !LivingTile(EliminateDirection::Up)); }
  void OnHit() override {
    if (item.IsDying()) OnTileDestroy();
  }
  void SomeItemFallToSameGrid() override { item.Look().LifeChangeShowAnimation("wave"); }

 private:
  void OnTileDestroy() const {
    if (EliminateItem* below = LivingTile(EliminateDirection::Down)) SetTileShow(*below, /*isTop=*/true);
  }

  static void SetTileShow(EliminateItem& tile, bool isTop) {
    tile.Look().PinPicture(isTop ? PiecePicture(Type::Tile, 0) : PiecePicture(Type::Tile, "middle"));
  }

  EliminateItem* LivingTile(EliminateDirection side) const {
    const EliminateGrid* cell = item.GetContainGrid()->Neighbour(Offset(side));
    EliminateItem* other = cell ? cell->GetItemInLayer(item.GetItemLayer()) : nullptr;
    return other && other->GetItemType() == Type::Tile && !other->IsDying() && other->object.Active() ? other : nullptr;
  }
};

}  // namespace

std::unique_ptr<PieceElement> MakeElement(EliminateItem& item) {
  switch (item.Definition().behaviour) {
    case PieceBehaviour::Plain:
      break;
    case PieceBehaviour::DiamondRing:
      return std::make_unique<DiamondRing>(item);
    case PieceBehaviour::Flower:
      return std::make_unique<Flower>(item);
    case PieceBehaviour::Generator:
      return std::make_unique<Generator>(item);
    case PieceBehaviour::PiggyBank:
      return std::make_unique<PiggyBank>(item);
    case PieceBehaviour::Dispenser:
      return std::make_unique<Dispenser>(item);
    case PieceBehaviour::Tile:
      return std::make_unique<Tile>(item);
  }
  return item.Host().MakeElement(item);
}

}  // namespace deriz
