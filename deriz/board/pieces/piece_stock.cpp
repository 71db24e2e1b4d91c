#include "deriz/board/pieces/piece_stock.h"

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/words/item_names.h"

namespace deriz {

EliminateItem* PieceStock::Take(EliminateItemType itemType) {
  const PieceDefinition* definition = FindDefinition(itemType);
  if (!definition) return nullptr;
  engine::Object* instance = host.GetInstance(TemplateOf(*definition), page.GetLayerRoot(definition->layer));
  if (!instance) return nullptr;

  auto& item = instance->Need<EliminateItem>();
  item.Define(*definition, page);
  AddItemCount(itemType);
  return &item;
}

void PieceStock::Release(EliminateItem& item) {
  if (std::exchange(item.released, true)) return;
  item.removed = true;
  item.page->stock->MinusItemCount(item.itemType);
  host.OnItemReleased(item);
  host.ReleaseInstance(item.object);
}

void PieceStock::Discard(EliminateItem& item) {
  MinusItemCount(item.itemType);
  host.ReleaseInstance(item.object);
}

void PieceStock::Adopt(EliminateItem& item) {
  item.page->stock->MinusItemCount(item.itemType);
  item.page = &page;
  item.object.SetParent(page.GetLayerRoot(item.GetItemLayer()), engine::Keep::World);
  AddItemCount(item.itemType);
}

void PieceStock::MinusItemCount(EliminateItemType itemType) {
  if (int& count = itemsCounts[Slot(itemType)]; count > 0) --count;
}

int PieceStock::Slot(EliminateItemType itemType) {
  using enum EliminateItemType;
  if (!IsItemType(ToInt(itemType))) return ToInt(None);
  if (!IsBetween(itemType, FishBowlWithFish1, FishBowlWithFish5)) return ToInt(itemType);
  return ToInt(itemType) - ToInt(FishBowlWithFish1) + ToInt(FishBowlEmpty1);
}

std::string_view PieceStock::TemplateOf(const PieceDefinition& definition) {
  std::string_view& name = templates[ToInt(definition.itemType)];
  if (name.empty()) {
    name = EliminateConstant::GetItemAssetName(definition.itemType, host.IsBabyItemType(definition.itemType));
    if (!host.HasTemplate(name)) name = SharedTemplate(definition.body);
  }
  return name;
}

}  // namespace deriz
