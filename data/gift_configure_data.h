#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/gift_data.h"

namespace game {

struct Context;
namespace GiftConfigure {
struct Sheet1;
}

// The gifts of this platform. Also puts the items of a gift into the inventory.
class GiftConfigureData {
 public:
  explicit GiftConfigureData(Context& context) : context(context) {}

  void Init();

  // Null if there is none. The pointer is valid until the next restart. To change the gift, take a copy.
  const GiftData* GetShopExcelData(int id) const { return shopExcelDataDic.Find(id); }
  const GiftData* GetShopExcelData(std::string_view productId) const;

  // A copy of a gift's items; none if there is no such gift.
  GiftContent ContentOf(int id) const {
    const GiftData* gift = GetShopExcelData(id);
    return gift ? gift->Content : GiftContent{};
  }
  const std::vector<std::string>& ProductIdsList() const { return productIdsList; }
  const std::vector<std::string>& SubscriptionIdsList() const { return subscriptionIdsList; }

  // The items are saved together. An item that the inventory refuses is skipped. `id` is that of a row in the table,
  // even on iOS, where `GetShopExcelData` would return the row's twin.
  void ReceiveGift(int id, std::string_view change_reason, bool sendMessage);
  void ReceiveGift(const GiftData& gift, std::string_view change_reason, bool sendMessage);
  void ReceiveGift(const GiftContent& items, std::string_view change_reason, bool sendMessage);

  // Reads a text like {"1":150,"5":1}, and logs mistakes. Returns the items before one that is unknown or repeated, and
  // none if the text isn't such an object.
  GiftContent ParseContent(std::string_view text) const;

 private:
  void AddShopExcelDataDic(int id, const GiftConfigure::Sheet1& row);
  void AddInAppPurchaseId(const GiftConfigure::Sheet1& row);
  std::vector<std::pair<int, int>> ParseAmounts(std::string_view text) const;
  std::optional<GiftItemType> MakeItem(int itemId, int amount) const;
  void LogBadContent(std::string_view text) const;

  Context& context;
  engine::OrderedMap<int, GiftData> shopExcelDataDic;
  std::vector<std::string> productIdsList;
  std::vector<std::string> subscriptionIdsList;
};

}  // namespace game
