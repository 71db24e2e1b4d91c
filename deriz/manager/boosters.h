#pragma once

#include <array>
#include <string>

#include "deriz/eliminate_types.h"
#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/core/routines.h"

namespace deriz {

class EliminateGrid;
class LevelRun;

inline constexpr std::array kBoosterTypes = {PropType::Hammer, PropType::Horizon, PropType::Vertical,
                                             PropType::Shuffle};

// "01:29", "01h 05m" or "02d 03h".
std::string PropFreeTimeText(int totalSeconds);

// The four boosters below the board: the player chooses one and taps a cell. Using one isn't a move. The host keeps the
// true inventory; it is told of every use outside a tutorial, and asked to sell a booster of which none is left.
class Boosters {
 public:
  struct Booster {
    int count = 5;
    double freeSeconds = -1;  // while above 0, uses cost nothing
    bool enabled = true;      // unlocked
  };

  // What a button shows beside its icon.
  enum class Badge { Locked, Tutorial, FreeTime, Count, Buy };

  explicit Boosters(LevelRun& run);

  // Counts down the free time.
  void Update();

  // From the host.
  void SetUIPropUsable(bool hammer, bool horizon, bool vertical, bool shuffle);
  void ChangePropCount(PropType propType, int count, int freeSeconds);

  // From the player: a booster's button, then a cell.
  void OnButtonClicked(PropType propType);
  void OnOneGridClicked(EliminateGrid& clickedGrid);

  void ClearFunctionButtonState();
  // Looks again for the booster that would finish the level.
  void CheckUIPropPromptState();

  const Booster& Of(PropType propType) const { return boosters.at(static_cast<size_t>(propType)); }
  Badge BadgeOf(PropType propType) const;
  PropType Selected() const { return selected; }
  bool IsUIPropSelected() const { return selected != PropType::None; }
  bool IsPropReacting() const;
  // The booster whose board mask shows: the selected one, outside tutorials and until it is used.
  PropType Masked() const { return masked; }
  // The booster whose button calls for attention.
  PropType Prompted() const { return prompted; }

  // For the display.
  engine::Event<> changed;                       // a badge, count, selection, mask or prompt may have changed
  engine::Event<PropType, int> freeTimeFell;     // the whole seconds that are left
  engine::Event<PropType> chosen;                // the settings panel has to close
  engine::Event<PropType, EliminateGrid&> used;  // at the tap on the cell

 private:
  // Settled at the tap, even where the booster is only charged later.
  enum class Price { Lesson, FreeTime, One };

  Booster& At(PropType propType) { return boosters.at(static_cast<size_t>(propType)); }
  bool MayChoose(PropType propType) const;
  void DropSelection();
  Price PriceOf(PropType propType) const;
  engine::Routine Hammer(EliminateGrid& grid, Price price);
  engine::Routine Line(EliminateGrid& grid, bool isHorizon);
  engine::Routine Shuffle();
  void TrembleUnder(engine::Vec3 die) const;
  void HammerButtonEvent(EliminateGrid& grid);
  void ShuffleButtonEvent();
  void BuyProp(PropType propType);
  void UsedOneButtonProp(PropType propType, Price price);

  LevelRun& run;
  std::array<Booster, kBoosterTypes.size()> boosters;
  PropType selected = PropType::None;
  PropType masked = PropType::None;
  PropType prompted = PropType::None;
  engine::Routines routines;
};

}  // namespace deriz
