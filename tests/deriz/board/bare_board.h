#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "deriz/board/board_host.h"
#include "deriz/board/components.h"
#include "deriz/board/level/drawn_level.h"
#include "deriz/board/pages/page.h"
#include "engine/content/template.h"
#include "tests/support/test_scene.h"

namespace tests {

// Pages without a level: nothing falls or matches, and what the board reports to its host is recorded.
class BareBoard : public TestScene, public deriz::BoardHost {
 public:
  using Type = deriz::EliminateItemType;

  explicit BareBoard(engine::HeadlessSettings settings = {}) : TestScene(std::move(settings)) {
    deriz::RegisterBoardComponents(scene.assets);
  }
  explicit BareBoard(std::string_view drawing) : BareBoard() { Build(drawing); }

  static std::vector<deriz::EliminatePageData> Records(std::string_view drawing) {
    return deriz::CompileDrawnLevel(drawing).cover.subLevels.front().pages;
  }
  // `change` edits the record of each page, for what a drawing can't say.
  void Build(std::string_view drawing, const std::function<void(deriz::EliminatePageData&)>& change = {}) {
    pages.clear();
    for (deriz::EliminatePageData& record : Records(drawing)) {
      if (change) change(record);
      pages.emplace_back(scene.root, record, *this, pages.size());
    }
  }

  deriz::EliminatePage& Page() { return pages.back(); }
  deriz::EliminateGrid& Cell(int h, int w) { return *Page().GetGrids()(h, w); }
  deriz::EliminateItem& Piece(int h, int w) { return *Cell(h, w).GetDerizItem(); }

  engine::Random& Random() override { return random; }
  deriz::BoardFraming Framing() const override { return framing; }
  bool HasTemplate(std::string_view name) const override { return scene.assets.Has<engine::Template>(Path(name)); }
  engine::Object* GetInstance(std::string_view name, engine::Object& parent) override {
    return HasTemplate(name) ? &engine::Instantiate(Path(name), parent) : nullptr;
  }
  void ReleaseInstance(engine::Object& instance) override { instance.Destroy(); }
  std::unique_ptr<deriz::PieceElement> MakeElement(deriz::EliminateItem&) override { return nullptr; }
  void ShowBaseParticle(std::string_view effectName, engine::Vec3) override { effects.emplace_back(effectName); }
  void PlaySound(deriz::EliminateSoundType sound, engine::Vec3) override { sounds.push_back(sound); }

  bool IsTarget(Type type) const override { return goals.contains(type); }
  int TargetCount(Type type, bool) const override { return IsTarget(type) ? goals.at(type) : 0; }
  void FreshTarget(Type type, int count, bool) override { goals[type] += count; }
  bool IsBabyItemType(Type) const override { return false; }
  void ItemGenerateTarget(deriz::EliminateItem&, Type type) override { FreshTarget(type, -1, false); }
  engine::Hold SomeItemWaitToGenerate() override { return {}; }

  bool IsWin() const override { return won; }
  bool IsSuperExchangeMode() const override { return false; }
  bool ShouldTutoral() const override { return tutorial; }
  float GetDynamicStrategySpawnSameTypeRate(const deriz::EliminateSpawn&) const override { return repeatRate; }

  void CheckFall(bool) override { ++fallChecks; }
  void MissleLockChanged() override {}
  void CheckUIPropPrompt() override {}
  void OnOneItemDyeChanged() override {}
  void OnBubbleChangeItem(deriz::EliminateItem&) override { ++bubbleChanges; }
  void GridDye(deriz::EliminateItem& item) override { dyed.push_back(item.GetItemType()); }
  void OnOneItemDestroy(deriz::EliminateItem& item) override { destroyed.push_back(item.GetOriginItemType()); }
  void OnItemReleased(deriz::EliminateItem& item) override { released.push_back(item.GetOriginItemType()); }
  void LoopItemDestroyOneRound(deriz::EliminateItem&, float delay) override { loopDelays.push_back(delay); }
  void React(deriz::PieceReaction reaction, deriz::EliminateItem&) override { reactions.push_back(reaction); }

  engine::Random random{1};
  deriz::BoardFraming framing;
  std::map<Type, int> goals;
  bool won = false, tutorial = false;
  float repeatRate = -1;

  std::vector<std::string> effects;
  std::vector<deriz::EliminateSoundType> sounds;
  std::vector<Type> dyed, destroyed, released;
  std::vector<float> loopDelays;
  std::vector<deriz::PieceReaction> reactions;
  int fallChecks = 0, bubbleChanges = 0;

  std::deque<deriz::EliminatePage> pages;

 private:
  static std::string Path(std::string_view name) { return "deriz/" + std::string(name); }
};

}  // namespace tests
