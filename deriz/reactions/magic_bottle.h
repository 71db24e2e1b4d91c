#pragma once

namespace deriz {

class EliminateGrid;
class LevelRun;

// A magic bottle that breaks sends three drops, each of which hits a cell as a missile would.
void MagicBottleGenerateDrops(LevelRun& run, const EliminateGrid& bottleGrid);

}  // namespace deriz
