// Which of a cell's pieces a hit, a wave or a tap reaches, and what may spread into it.
#include <algorithm>
#include <ranges>

#include "deriz/board/board_host.h"
#include "deriz/board/cells/cell.h"
#include "deriz/board/pages/page.h"
#include "deriz/presentation/grid_background.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/move_config.h"
#include "deriz/words/type_table.h"

namespace deriz {
namespace {

using enum EliminateItemType;

constexpr float kGrassGrowTime = 0.3f;

enum class Shield { LivingPieces, AllPieces };

// Walks down from the top layer. Below the first piece that shields, only those that ignore covers are asked.
template <class Test>
ItemList Reach(const EliminateGrid& cell, Shield shield, Test takesHit) {
  ItemList reached;
  bool covered = cell.EnableInDisableOut();
  for (EliminateItem* item : cell.GetAllItems() | std::views::reverse) {
    if (!item) continue;
    if ((!covered || item->IgnoreCover()) && takesHit(*item)) reached.push_back(item);
    if (shield == Shield::AllPieces || !item->IsDying()) covered = true;
  }
  return reached;
}

enum class GrassBelow { Never, Always, AtLastLife };

// The Middle pieces under which grass grows.
constexpr TypeRow<GrassBelow> kGrassRows[] = {
    {{Deriz1, Exchange}, GrassBelow::Always},
    {DoughNut, GrassBelow::Always},
    {DoughNut1, GrassBelow::Always},
    {{MiniGameSoap, MiniGameToyGiftBox}, GrassBelow::Always},
    {{JigsawDeriz1, JigsawDeriz6}, GrassBelow::Always},
    {JigsawBox, GrassBelow::Always},
    {DyeBag, GrassBelow::AtLastLife},
    {{DyeOnlyBag, DyeOnlyBag6}, GrassBelow::AtLastLife},
};
constexpr TypeTable kGrassBelow(kGrassRows);

}  // namespace

ItemList EliminateGrid::TryNormalDestroy(EliminateItemType destroyItemType) const {
  return Reach(*this, Shield::LivingPieces,
               [=](const EliminateItem& item) { return item.CanDestroy(destroyItemType); });
}

ItemList EliminateGrid::TryPropDestroy(EliminateItemType destroyItemType) const {
  return Reach(*this, Shield::LivingPieces,
               [=](const EliminateItem& item) { return item.CanPropDestroyWithNoLock(destroyItemType); });
}

ItemList EliminateGrid::TryEliminateInfluenceDestroy(EliminateItemType itemType) const {
  return Reach(*this, Shield::AllPieces,
               [=](const EliminateItem& item) { return item.DerizInfluence(itemType) && item.CanDestroy(itemType); });
}

ItemList EliminateGrid::TryPropInfluenceDestroy(EliminateItemType itemType) const {
  return Reach(*this, Shield::AllPieces,
               [=](const EliminateItem& item) { return item.PropInfluence(itemType) && item.CanDestroy(itemType); });
}

EliminateItem* EliminateGrid::TryExchangeShine(EliminateItemType itemType) const {
  constexpr std::array kHiding = {CoverGrass, CoverGrass2, JigsawListener, CollectorPlaceHoder, Tile};
  EliminateItem* item = GetDerizItem();
  if (!item || item->GetItemType() != itemType || !item->CanDestroy(Exchange)) return nullptr;
  return std::ranges::any_of(kHiding, [this](EliminateItemType cover) { return Find(cover); }) ? nullptr : item;
}

void EliminateGrid::Wave(engine::Vec3 influenceCenter, float influenceFactor, float delay) {
  if (AnyItem(&EliminateItem::FreezeWave)) return;
  const engine::Vec3 away = Normalized(engine::Vec3(Position().XY()) - influenceCenter);
  for (EliminateItem* item : items) {
    if (item && item->EnableWave()) item->Wave(away * influenceFactor * EliminateMoveConfig::waveScale, delay);
  }
}

void EliminateGrid::Clicked() {
  for (EliminateItem* item : items | std::views::reverse) {
    if (item) return item->Clicked();
  }
}

void EliminateGrid::SwitchFail(engine::Vec3 endPosition, const EliminateGrid* neighborGrid) {
  const EliminateItem* other = neighborGrid ? neighborGrid->GetDerizItem() : nullptr;
  if (other && other->EnableSwitch()) return;
  if (EliminateItem* item = GetDerizItem()) item->SwitchFailed(Position(), endPosition);
}

void EliminateGrid::ShowGridEffect() {
  if (background) background->ShowGridEffect();
}

bool EliminateGrid::ExistGrass() const { return grassSpreaded || AnyItem(&EliminateItem::EnableGrassSpread); }

bool EliminateGrid::CanSpreadGrass() const {
  if (GetTopCoverItem()) return false;
  const EliminateItem* item = GetDerizItem();
  if (!item) return true;
  const GrassBelow grows = kGrassBelow[item->GetItemType()];
  return grows == GrassBelow::Always || (grows == GrassBelow::AtLastLife && item->LifeIndex() == 0);
}

bool EliminateGrid::SpreadGrass() {
  if (grassSpreaded || GetItemInLayer(EliminateLayer::Bottom) || FreezeGrassSpread()) return false;
  grassSpreaded = true;
  host.FreshTarget(Grass, -1, /*isPreFresh=*/false);
  host.ShowBaseParticle(EliminateConstant::PARTICLE_GRASS_GROW, Position());
  host.PlaySound(EliminateSoundType::UnderGrass, Position());
  parentPage.Run(engine::After(kGrassGrowTime, [this] { GrowGrass(); }));
  return true;
}

void EliminateGrid::GrowGrass() {
  EliminateItem* grass = parentPage.GetItemInstance(Grass);
  if (!grass) return;
  ReplaceItem(grass, {.shouldReset = true});
  grass->Look().LifeChangeShowAnimation("grow");
  host.React(PieceReaction::OnGrassChanged, *grass);
}

bool EliminateGrid::CanVirusSpread() const {
  return GetDerizItem() && !missleLock && !AnyItem(&EliminateItem::FreezeVirusSpread);
}

bool EliminateGrid::CanPlasticineSpread() const { return !AnyItem(&EliminateItem::FreezePlasticineSpread); }

EliminateItem* EliminateGrid::Find(EliminateItemType itemType) const {
  for (EliminateItem* item : items) {
    if (item && item->GetItemType() == itemType) return item;
  }
  return nullptr;
}

bool EliminateGrid::HoldsLiving(EliminateItemType itemType) const {
  const EliminateItem* item = Find(itemType);
  return item && !item->IsDying();
}

}  // namespace deriz
