#include <algorithm>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/elements.h"
#include "deriz/elements/level_piece.h"
#include "deriz/elements/looks/music_show.h"
#include "deriz/elements/page_overlays.h"
#include "deriz/reactions/react.h"

namespace deriz {
namespace {

using Sound = EliminateSoundType;
using Type = EliminateItemType;

constexpr std::string_view PHONOGRAPH_LINES = "e_phono_lines";

constexpr EliminateDirection GrowDirection(Type type) {
  using enum EliminateDirection;
  return type == Type::PhonographLeft   ? Left
         : type == Type::PhonographUp   ? Up
         : type == Type::PhonographDown ? Down
                                        : Right;
}

// After every move its music closes one more cell of the line in front of it. A hit on it, or on a closed cell, opens
// them all, and no gramophone spreads after that move.
class EliminatePhonograph : public LevelPiece {
 public:
  using LevelPiece::LevelPiece;

  void OnPlaced() override {
    const EliminateGrid& cell = *item.GetContainGrid();
    const EliminateDirection direction = GrowDirection(item.GetOriginItemType());
    home = cell.At();
    lineGrids.clear();
    for (auto* next = cell.Neighbour(Offset(direction)); next; next = next->Neighbour(Offset(direction))) {
      lineGrids.push_back(next);
    }
    hearing = item.Page().OnGridDestroyedListener.On([this](int h, int w) { OnGridDestroyed({h, w}); });
    if (!music) music = AddToLayer(item.Page(), PHONOGRAPH_LINES, EliminateLayer::Up3).Get<MusicShow>();
    if (music) music->SetSource(home, direction);
  }

  // The record's path names cells that begin closed, and so do all before them.
  void TakeRecord(const EliminateItemData& record) override {
    ptrdiff_t closed = 0;
    for (size_t i = 0; i < record.pathH.size(); ++i) {
      const auto named = std::ranges::find(lineGrids, Coord{record.pathH[i], record.pathW[i]}, &EliminateGrid::At);
      if (named != lineGrids.end()) closed = std::max(closed, named - lineGrids.begin() + 1);
    }
    for (; closed > 0; --closed) CloseNext();
    if (music) music->SetReach(gridCount, /*playSpreadAnimation=*/false);
  }

  void OnHit() override { OnGridDestroyed(home); }

  void OnRemoved() override {
    hearing.End();
    if (music) music->object.Destroy();
  }

  void OnOneInteractionDone() override {
    if (elements.isSomePhonographDestroyed || gridCount == std::ssize(lineGrids)) return;
    CloseNext();
    Play(Sound::PhonographSpread);
    if (music) music->SetReach(gridCount, /*playSpreadAnimation=*/true);
  }

 private:
  static void SetClosed(EliminateGrid& cell, bool closed) {
    cell.SetEnableSwitch(!closed);
    cell.SetEnableDoubleTap(!closed);
    cell.SetEnableInDisableOut(closed);
  }

  // The music only takes hold of a piece that could fall.
  void CloseNext() {
    EliminateGrid& next = *lineGrids[gridCount];
    if (next.IsFallFreezed() || !next.GetDerizItem() || !next.GetDerizItem()->EnableFall()) return;
    SetClosed(next, /*closed=*/true);
    ++gridCount;
  }

  void OnGridDestroyed(Coord at) {
    const std::span closed(lineGrids.data(), gridCount);
    if (closed.empty() || (at != home && std::ranges::count(closed, at, &EliminateGrid::At) == 0)) return;
    for (EliminateGrid* cell : closed) SetClosed(*cell, /*closed=*/false);
    gridCount = 0;
    elements.isSomePhonographDestroyed = true;
    item.Host().CheckFall(/*isLastCheckFall=*/false);
    reactions.somethingFlying.Pulse();  // a match of closed cells alone has only opened them, and must be found again
    Play(Sound::PhotographShrink);
    if (music) music->SetReach(0, /*playSpreadAnimation=*/true);
  }

  Coord home;
  std::vector<EliminateGrid*> lineGrids;  // the nearest first
  int gridCount = 0;                      // how many of them are closed
  engine::Hold hearing;
  engine::Ref<MusicShow> music;
};

}  // namespace

std::unique_ptr<PieceElement> MakePhonograph(LevelRun& run, EliminateItem& item) {
  return Make<EliminatePhonograph>(run, item);
}

}  // namespace deriz
