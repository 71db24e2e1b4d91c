#pragma once

#include <optional>

#include "deriz/rules/rule.h"
#include "deriz/rules/rule_host.h"
#include "tests/deriz/board/bare_board.h"

namespace deriz {

// One page and the rules, without a level: nothing happens on it unless the test does it.
class RuledPage : public tests::BareBoard, public RuleHost {
 public:
  explicit RuledPage(std::string_view drawing, uint64_t seed = 1) {
    random = engine::Random(seed);
    Build(drawing);
    page = &pages.back();
  }

  EliminatePage& Page() const override { return *page; }
  engine::Random& Random() override { return random; }
  bool IsSuperExchangeMode() const override { return superExchangeMode; }
  bool IsForbidTap() const override { return page->GetForbidTapStep() > 0; }
  bool IsTarget(Type type) const override { return BareBoard::IsTarget(type); }
  bool IsCollected(Type) const override { return false; }
  const Grid<bool>* TutoralAllShowGrids() const override { return lessonShows ? &*lessonShows : nullptr; }
  const Grid<bool>* TutoralMissleGrids() const override { return nullptr; }
  ShapeState JudgeDynamicStrategyShape(const EliminateReactInfo&) override { return verdict; }
  void OnDynamicStrategyGoWrong() override {}

  bool superExchangeMode = false;
  std::optional<Grid<bool>> lessonShows;
  ShapeState verdict = SHAPE_STATE_OK;
  EliminateRule rules{*this};

 private:
  EliminatePage* page = nullptr;
};

// "3,5", or "none".
inline std::string Name(const EliminateGrid* grid) {
  return grid ? std::to_string(grid->hIndex) + "," + std::to_string(grid->wIndex) : "none";
}

}  // namespace deriz
