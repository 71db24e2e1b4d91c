#pragma once

#include <functional>
#include <optional>

#include "engine/core/math.h"

namespace deriz {

class EliminateGrid;
class LevelRun;

// Turns touches into requests for swaps, taps and boosters. The level decides whether they are moves.
class EliminateInteraction {
 public:
  enum class InteractType { none, begin, move, end };

  explicit EliminateInteraction(LevelRun& run) : run(run) {}

  // Call it once in each step in which the player may act.
  void Interaction();
  // Call it once in each step of bonus time. Returns whether a finger was lifted.
  bool WinInteraction();
  void ClearInteractInfo();

  // The cell whose square holds this point of the world; null for a point in the narrow gap between two squares.
  EliminateGrid* GetDistanceJudgeGrid(engine::Vec2 position) const;
  // The neighbour that a drag points at. An exactly diagonal drag counts as up or down.
  EliminateGrid* SwitchDirectionGrid(const EliminateGrid& startGrid, engine::Vec2 startTOendVector) const;
  static bool IsNeighbor(const EliminateGrid& gridA, const EliminateGrid& gridB);
  static bool IsSwitch(const EliminateGrid& gridA, const EliminateGrid& gridB);

  // Lets an automatic player replace this step's touch. Positions are screen pixels.
  std::function<void(InteractType& interType, engine::Vec2& position)> MyInteractInfo;
  int winInteractCount = 0;  // taps of the bonus time since the one that began the series

 private:
  struct Touch {
    InteractType type = InteractType::none;
    engine::Vec2 position;
  };

  Touch GetInteractInfo();
  bool IsSwipe(const Touch& touch) const;
  EliminateGrid* GridUnder(engine::Vec2 screenPosition) const;
  void Begin(engine::Vec2 position);
  void Tap();
  void Swipe(engine::Vec2 position);

  LevelRun& run;
  EliminateGrid* currentSelectedGrid = nullptr;
  std::optional<int> finger;  // the one that is followed
  engine::Vec2 startPosition;
  float lastSelectedLeftTime = 0;
};

}  // namespace deriz
