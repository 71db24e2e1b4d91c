#pragma once

#include <span>
#include <vector>

#include "deriz/reactions/reaction_part.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/flights.h"
#include "deriz/words/grid.h"

namespace deriz {

class EliminateGrid;
struct EliminateGenerateData;

// Pieces that come onto the board from another piece: they fly to a cell that is kept for them, and take the place of
// what stands there. One that finds its place taken for good is counted instead.
class Generation : ReactionPart {
 public:
  using ReactionPart::ReactionPart;
  using CellList = std::vector<EliminateGrid*>;

  // A piece has gone, or its lives have filled up again.
  void GenerateItemsOnDestroy(EliminateItem& source);
  void SlotsGenerateItems(std::span<const EliminateItemType> itemTypes, std::span<const engine::Vec3> propPositions);
  void GenerateBears(const EliminateGrid& generatorGrid);
  void CookieBoxGenerateCookies(const EliminateGrid& boxGrid);
  void GenerateUnderGrass(const EliminateGrid& generatorGrid);
  // Works out how many daisies the level wants from its generators.
  void InitializeGenerateDeriz6Count();

  // An object has as many `cells` as parts, its own first. Without an effect of that name the item is placed at once.
  void GenerateOneItemFly(EliminateItemType itemType, engine::Vec3 start, CellList cells, std::string_view flyName);
  // False if nothing has been put into the cells.
  bool GenerateOneItem(EliminateItemType itemType, const CellList& cells, bool playParticle);
  // For a piece that should have come and has no room.
  void CountAtOnce(EliminateItemType itemType, engine::Vec3 position, FlyList& flyList);

  // The cells that would take a generated piece and are not kept for something else, in the order of a scan.
  CellList FreeCells() const;
  // In random order, but the path of doughnuts and penguins to their exits comes last.
  void SortGenerateGrids(CellList& candidates);
  // The high arc on which all generated things fly.
  static BezierFlight Arc(engine::Vec3 start, engine::Vec3 end);

 private:
  void Follow(const EliminateGenerateData& record, EliminateItem& source);
  void ReplaceSource(const EliminateGenerateData& record, EliminateItem& source);
  bool Throw(EliminateItemType itemType, engine::Vec3 start, CellList& candidates);
  EliminateItemType RandomGetItemType(std::span<const EliminateItemType> types, std::span<const int> rates);
  void GenerateDeriz6(EliminateItem& generator);
  int Deriz6Wanted() const;
  bool RecountGenerateDeriz6Complete();
  engine::Routine PopsicleGenerate(const EliminateGrid& bucketGrid);
  void NotifyEnoughGenerated(EliminateItemType generateType);

  engine::Routine Fly(EliminateItemType itemType, engine::Vec3 start, CellList cells, engine::Object& copy);
  bool IsClearable(EliminateItem* occupant);
  bool Clear(const CellList& cells, EliminateLayer layer, FlyList& flyList);
  void PlacePiece(EliminateItem& item, EliminateGrid& cell);

  int deriz6InFlight = 0;
  int popsicleGenerateLeftCount = -1;  // until it is first needed
};

}  // namespace deriz
