#pragma once

#include <span>
#include <vector>

#include "deriz/elements/level_piece.h"
#include "deriz/elements/looks/life_shows.h"
#include "deriz/reactions/busy.h"
#include "deriz/words/grid.h"

namespace deriz {

using CellSpan = std::span<EliminateGrid* const>;

// A hit that one of an object's parts has taken. The part has not lost its life yet.
struct PartHit {
  bool IsColour() const { return IsDerizItemType(type); }
  bool IsSpecial() const { return IsSpecialType(type); }

  EliminateItemType type;
  EliminateItem& listener;
  int reactionIndex;
};

// Something that covers several cells. Its piece, the controller, stands in none of them; it has a part in each, which
// passes its hits on. An object that a spawner makes, or a level names without parts, is never set up: it stands in
// one cell and takes hits like any piece.
class BoardObject : public LevelPiece {
 public:
  BoardObject(LevelRun& run, EliminateItem& item) : LevelPiece(run, item), lifeShows(Show()) {}

  // Returns null if `piece` is null or isn't an object.
  static BoardObject* Of(const EliminateItem* piece);

  // Puts a part into each of the cells, which come in the order of its `ObjectPlan`, and itself in their middle.
  virtual void SetUp(const EliminateItemData& record, CellSpan cells);
  virtual Coord OwnCell() const;
  // Only some kinds of parts call it.
  virtual bool IsListenerCanDestroy(const EliminateItem& /*listener*/) const { return true; }

  void FromListenerDestroy(EliminateItemType hit, EliminateItem& listener, int reactionIndex) final;
  void OnPlaced() override { ShowLife(); }
  void OnHit() final;
  void OnRemoved() override { dying.End(); }
  void OnClicked() override { PlayOnChildren("shake"); }
  void OnLightning(bool strikes) override { PlayOnChildren(strikes ? "lightningShake" : "idle"); }

 protected:
  using Parts = std::vector<engine::Ref<EliminateItem>>;

  // Called once for each reaction, unless this kind of object takes a hit in every cell.
  virtual void OnPartHit(const PartHit& hit) = 0;
  // Called when the last life has been lost. The parts stay until the object has finished dying.
  virtual void OnDeath() {}

  // Takes a life and counts it, and returns whether that was the last. An object that survives jumps.
  bool LoseLife();
  void ShowLife();

  // What stands in their way is discarded.
  Parts PlaceParts(CellSpan cells);
  // Also counts its lives, if they are those of its parts.
  void SetItemListeners(Parts parts);
  void CentreOn(CellSpan cells);
  std::vector<Coord> PartCells() const;
  // From the middle of the object to that of the cell.
  engine::Vec2 Towards(const EliminateGrid& cell) const;
  // While the token is held, the board doesn't count as resting.
  Busy::Token Work() const;
  // While it is held, the level is neither won nor lost.
  engine::Hold DelayOutcome() const;
  // Plays it on every clip player below the object's "show".
  void PlayOnChildren(std::string_view state) const;

 private:
  LifeShows lifeShows;
  engine::Hold dying;
};

}  // namespace deriz
