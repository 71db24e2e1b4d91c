#include "data/gift_configure_data.h"

#include "data/excel_mgr.h"
#include "data/sheets/gifts.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

constexpr int kIosShift = 10'000;

// The id under which a platform knows a row. None for the products of the other store.
std::optional<int> GiftId(const GiftConfigure::Sheet1& row, bool ios) {
  if (ios && row.ID > kIosShift) return row.ID - kIosShift;
  if (row.CommodityID.empty() || (!ios && row.ID < kIosShift)) return row.ID;
  return std::nullopt;
}

}  // namespace

void GiftConfigureData::Init() {
  shopExcelDataDic.clear();
  productIdsList.clear();
  subscriptionIdsList.clear();
  const bool ios = context.scene.devices.platform.kind == engine::PlatformKind::IOS;
  for (const GiftConfigure::Sheet1& row : context.tables.GetList<GiftConfigure::Sheet1>()) {
    if (const std::optional<int> id = GiftId(row, ios)) {
      AddShopExcelDataDic(*id, row);
      AddInAppPurchaseId(row);
    }
  }
}

void GiftConfigureData::AddShopExcelDataDic(int id, const GiftConfigure::Sheet1& row) {
  shopExcelDataDic[id] = {id, ParseContent(row.content), row.Platform, row.Price, row.CommodityID};
}

void GiftConfigureData::AddInAppPurchaseId(const GiftConfigure::Sheet1& row) {
  if (!row.CommodityID.empty()) (row.Subscribe ? subscriptionIdsList : productIdsList).push_back(row.CommodityID);
}

const GiftData* GiftConfigureData::GetShopExcelData(std::string_view productId) const {
  if (productId.empty()) return nullptr;  // It would match every gift that is not sold.
  const GiftData* last = nullptr;
  for (const auto& [id, gift] : shopExcelDataDic) {
    if (gift.CommodityID == productId) last = &gift;
  }
  return last;
}

void GiftConfigureData::ReceiveGift(int id, std::string_view change_reason, bool sendMessage) {
  const auto* row = context.tables.Get<GiftConfigure::Sheet1>(id);
  if (row == nullptr) return;
  GiftContent items;
  for (const auto& [itemId, amount] : ParseAmounts(row->content)) {
    if (const auto* item = context.tables.Get<ItemType::Sheet1>(itemId)) {
      items[itemId] = {static_cast<GameDataEnum>(item->typeID), "", "", amount};
    }
  }
  ReceiveGift(items, change_reason, sendMessage);
}

void GiftConfigureData::ReceiveGift(const GiftData& gift, std::string_view change_reason, bool sendMessage) {
  ReceiveGift(gift.Content, change_reason, sendMessage);
}

void GiftConfigureData::ReceiveGift(const GiftContent& items, std::string_view change_reason, bool sendMessage) {
  engine::Preferences::Transaction transaction = context.store.Transaction();
  for (const auto& [itemId, item] : items) context.inventory.AddData(item.typeID, item.num, change_reason, sendMessage);
  transaction.Commit();
}

GiftContent GiftConfigureData::ParseContent(std::string_view text) const {
  GiftContent items;
  for (const auto& [itemId, amount] : ParseAmounts(text)) {
    const std::optional<GiftItemType> item = MakeItem(itemId, amount);
    if (!item || items.Find(itemId)) {
      LogBadContent(text);
      break;
    }
    items[itemId] = *item;
  }
  return items;
}

// Reads the text pair by pair, since a JSON object would lose an item that is listed twice.
std::vector<std::pair<int, int>> GiftConfigureData::ParseAmounts(std::string_view text) const {
  using Amounts = engine::OrderedMap<int, int>;
  std::vector<std::pair<int, int>> amounts;
  try {
    if (text.empty() || engine::FromJson<Amounts>(text).size() == 0) return {};
    const std::string_view object = engine::Trim(text);
    for (const std::string_view pair : engine::Split(object.substr(1, object.size() - 2), ',')) {
      for (const auto& [itemId, amount] : engine::FromJson<Amounts>('{' + std::string(pair) + '}')) {
        amounts.emplace_back(itemId, amount);
      }
    }
  } catch (const engine::JsonError&) {
    LogBadContent(text);
  }
  return amounts;
}

std::optional<GiftItemType> GiftConfigureData::MakeItem(int itemId, int amount) const {
  const auto* row = context.tables.Get<ItemType::Sheet1>(itemId);
  if (row == nullptr) return std::nullopt;
  GiftItemType item{static_cast<GameDataEnum>(row->typeID), "", "", amount};
  if (row->IconID != 0) {
    const auto* sprite = context.tables.Get<SpriteData::Sheet1>(row->IconID);
    if (sprite == nullptr) return std::nullopt;
    item.Path = sprite->Path;
    item.Reward = sprite->Reward.empty() ? sprite->Path : sprite->Reward;
  }
  return item;
}

void GiftConfigureData::LogBadContent(std::string_view text) const {
  context.scene.log.Error(engine::Format("解析错误 === {0}", text));
}

}  // namespace game
