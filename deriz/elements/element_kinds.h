#pragma once

#include <memory>

namespace deriz {

class EliminateItem;
class LevelRun;
class PieceElement;

using ElementMaker = std::unique_ptr<PieceElement>(LevelRun& run, EliminateItem& item);

// The element of a piece whose behaviour the board can't provide by itself; null for a plain piece.
ElementMaker MakeLevelElement;

// The kinds that nobody else needs to know, each from the file of its name.
ElementMaker MakeAreaPiece, MakeBearGenerator, MakeBottles, MakeBulb, MakeCandyStripe, MakeChickenTarget, MakeCoke,
    MakeCollectRocket, MakeCollector, MakeFishBowl, MakeFragstone, MakeGrassGenerator, MakeGrassPack, MakeIceGenerator,
    MakeIcecream, MakeLetter, MakeLinker, MakeMagnet, MakeObjectPart, MakePenguin, MakePhonograph, MakeSlots,
    MakeSplittingBox, MakeTrain, MakeUFO, MakeWaferBiscuits, MakeWhackAMole;

template <class T>
std::unique_ptr<PieceElement> Make(LevelRun& run, EliminateItem& item) {
  return std::make_unique<T>(run, item);
}

}  // namespace deriz
