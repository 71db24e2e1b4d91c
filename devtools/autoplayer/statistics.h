#pragma once

#include <string>
#include <vector>

namespace deriz::autoplayer {

// How many moves the plays of one level took, and what follows for a person. Means are rounded down to whole numbers,
// and without a play they are 0.
struct Statistics {
  // Records a play that was won with this many moves, bought ones included.
  void Record(int usedStep);
  // Forgets the plays.
  void Clear();

  int Now_LevelAverageStep() const { return NowLevelALLTimce == 0 ? 0 : NowLevelALLSteps / NowLevelALLTimce; }
  // The share of plays over the budget; not a number without any play.
  float NowLevelDefaultRate() const { return NowLevelALLDefault / static_cast<float>(NowLevelALLTimce); }

  // The mean of all plays, of the better half, of the middle third and of the worse half.
  int GetAvageStep() const;
  int GetTowOfOneStep() const;
  int GetThreeOfOneStep() const;
  int GetLastOfStep() const;
  // The share of plays that left no move over, as "40%".
  std::string GetTrueFaild() const;
  // The standard deviation, without the extremes of a long series.
  float GetDistance() const;
  static std::vector<int> DellectBigAndSmall(std::vector<int> ints);

  // How often, from 0 to 1, a player who needs this many moves would fail; and the estimate for the level.
  float GetFaildRate(int step) const;
  float GetFaildRate() const { return GetFaildRate((GetTowOfOneStep() + GetAvageStep()) / 2); }

  // The figures as texts: "1.63", and in percent "45".
  std::string SpreadText() const;
  static std::string RateText(float rate);
  // The line for the log, with colour tags.
  std::string LevelLog(int usedStep) const;

  int Now_Level = 0;
  int Level_StepMaxNoChange = 0;  // the level's own moves
  int NowLevelALLSteps = 0;
  int NowLevelALLTimce = 0;
  float NowLevelALLDefault = 0;  // plays over the budget
  std::vector<int> stepsList;
};

}  // namespace deriz::autoplayer
