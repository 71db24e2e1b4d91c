#pragma once

#include <array>
#include <deque>
#include <optional>
#include <span>
#include <vector>

#include "deriz/words/grid.h"
#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace deriz {

class BoardHost;
class EliminateGrid;
class EliminateItem;
struct EliminateSpwanData;

// A piece and the ice on it. Both may be missing.
struct OneGridItems {
  engine::Ref<EliminateItem> middleLayerItem;
  engine::Ref<EliminateItem> upLayerItem;
};

// Makes the pieces that refill a board. Its position is one cell before its own cell, against the direction that it
// serves.
class EliminateSpawn {
 public:
  static constexpr int dynamicStrategySameInteractionRoundCountThreshold = 6;

  EliminateSpawn(BoardHost& host, EliminateGrid& belongGrid, const EliminateSpwanData& spwanData);

  // The new pieces belong to `spawnedToGrid` and start at the spawner's position. Returns nothing if every type is held
  // back.
  OneGridItems Spawn(EliminateGrid& spawnedToGrid);
  void OnOneInteractionDone();

  engine::Vec3 Position() const;
  bool CanSpawn(EliminateItemType itemType) const;
  std::vector<EliminateItemType> SpawnDerizTypes() const;
  // The types that no limit can hold back.
  std::vector<EliminateItemType> GetCanDynamicSpawnTypes() const;
  // How far it is from the cell of the last move, in columns, or in rows if its pieces fall sideways.
  int DistanceToInteractionLine(Coord lastMove) const;

  void SetDynamicStrategyGenerateItems(std::span<const int> itemIDs, std::span<const EliminateItemType> itemTypes);
  void AddPrePageItems(std::deque<OneGridItems> items) { prePageItems = std::move(items); }

 private:
  // One type that it can make.
  struct Option {
    EliminateItemType type;
    int rate;
    int mustExistThreshold;    // made at once while the page has fewer
    int sameTimeThreshold;     // above 0: held back while the page has this many
    bool lessThanTargetCount;  // held back while the page has as many as the goal still needs
  };
  struct Choice {
    EliminateItemType type;
    int plannedID = -1;
  };
  using Excluded = std::array<std::optional<EliminateItemType>, 2>;

  // Logs a type that it can't make.
  bool Accepts(EliminateItemType type) const;
  OneGridItems WinnedSpwan(EliminateGrid& spawnedToGrid);
  EliminateItemType RandomColour();
  bool HasCertainType() const { return certainIndex < certainTypes.size(); }
  bool IsCarriedNext() const;
  OneGridItems TakeCarried(EliminateGrid& spawnedToGrid);
  EliminateItem* TakeSpareIce(EliminateGrid& spawnedToGrid);
  void PlaceCarried(EliminateItem& carried, EliminateGrid& spawnedToGrid) const;
  std::optional<Choice> Choose();
  std::optional<EliminateItemType> ChooseFreely();
  std::optional<EliminateItemType> Draw(std::span<const Option> among, const Excluded& excluded);
  bool IsHeldBack(const Option& option, const Excluded& excluded) const;
  int CountOf(EliminateItemType type) const;
  Choice TakePlanned();
  void Remember(EliminateItemType type);
  OneGridItems MakeWithCover(Choice choice, EliminateGrid& spawnedToGrid);
  EliminateItem* UpLayerSpawnItem(EliminateGrid& spawnedToGrid);
  EliminateItem* Make(Choice choice, EliminateGrid& spawnedToGrid);

  BoardHost& host;
  EliminateGrid& belongGrid;
  EliminateDirection direction;
  std::vector<Option> spawnTypes;
  std::vector<Option> upSpawnTypes;  // the ice that comes on top of a piece
  bool breakTripple;

  std::vector<EliminateItemType> certainTypes;
  size_t certainIndex = 0;
  std::deque<OneGridItems> prePageItems;
  std::deque<engine::Ref<EliminateItem>> spareIce;
  std::deque<Choice> planned;

  // The last two colours, newest first; None for what was no colour.
  std::array<EliminateItemType, 2> lastSpawnerdTwo = {EliminateItemType::None, EliminateItemType::None};
  // These two restart with every move.
  EliminateItemType lastSpawneredItemType = EliminateItemType::None;
  int dynamicStrategySameInteractionRoundSpawnCount = 0;
};

}  // namespace deriz
