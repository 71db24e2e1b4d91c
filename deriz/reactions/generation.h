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

// Puts onto the board what other pieces give. Each new piece flies to a cell that is kept for it, and replaces what is
// there. If that can't be removed, the new piece counts for its goal at once.
class Generation : ReactionPart {
 public:
  using ReactionPart::ReactionPart;
  using CellList = std::vector<EliminateGrid*>;

  // Call it when a piece has been removed, or when its lives have filled up again.
  void GenerateItemsOnDestroy(EliminateItem& source);
  void SlotsGenerateItems(std::span<const EliminateItemType> itemTypes, std::span<const engine::Vec3> propPositions);
  void GenerateBears(const EliminateGrid& generatorGrid);
  void CookieBoxGenerateCookies(const EliminateGrid& boxGrid);
  void GenerateUnderGrass(const EliminateGrid& generatorGrid);
  // Works out how many pieces of `Deriz6` the level needs from its generators.
  void InitializeGenerateDeriz6Count();

  // For an object, `cells` are those of its parts, beginning with its own. If `flyName` is empty, the item is placed at
  // once.
  void GenerateOneItemFly(EliminateItemType itemType, engine::Vec3 start, CellList cells, std::string_view flyName);
  // False if nothing has been put into the cells.
  bool GenerateOneItem(EliminateItemType itemType, const CellList& cells, bool playParticle);
  // Counts a piece for its goal without putting it onto the board, as there is no room for it.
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
