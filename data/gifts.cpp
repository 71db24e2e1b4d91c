#include "data/gifts.h"

#include "data/gift_configure_data.h"
#include "frame/context.h"

namespace game {

void MergeInto(GiftContent& sum, const GiftContent& items) {
  for (const auto& [id, item] : items) {
    if (GiftItemType* held = sum.Find(id)) {
      held->num += item.num;
    } else {
      sum[id] = item;
    }
  }
}

GiftContent MergeGifts(const Context& context, std::span<const int> giftIds) {
  GiftContent sum;
  for (const int id : giftIds) MergeInto(sum, context.Get<GiftConfigureData>().ContentOf(id));
  return sum;
}

GiftContent CoinsAsGift(const Context& context, int coins) {
  constexpr int kCoinGift = 1;
  GiftContent items = context.Get<GiftConfigureData>().ContentOf(kCoinGift);
  for (auto& [id, item] : items) item.num = coins;
  return items;
}

}  // namespace game
