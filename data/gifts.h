#pragma once

#include <span>

#include "data/gift_data.h"

namespace game {

struct Context;

// Adds up the amounts of equal items; new ones go to the end.
void MergeInto(GiftContent& sum, const GiftContent& items);
// The items of all these gifts. An unknown one adds nothing.
GiftContent MergeGifts(const Context& context, std::span<const int> giftIds);
// This many coins, with the pictures that the tables give them.
GiftContent CoinsAsGift(const Context& context, int coins);

}  // namespace game
