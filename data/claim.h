#pragma once

#include <functional>
#include <string_view>

#include "data/gift_data.h"

namespace game {

struct Context;

struct ClaimTerms {
  std::string_view reason;  // for the inventory's records
  bool announce = false;    // The counters jump at once, rather than when the items have flown to them.
  // The gift comes to each of the player's phones by itself. So there it must not outweigh what was gained on another.
  bool onEachPhone = false;
};

// Grants a gift and runs `markAndSave` in one transaction, so that no crash can pay twice or mark what was not paid.
// Returns what to show; an unknown gift has no items but is marked too. The caller has checked that it is due.
GiftContent Claim(Context& context, int giftId, ClaimTerms terms, const std::function<void()>& markAndSave);
GiftContent Claim(Context& context, GiftContent items, ClaimTerms terms, const std::function<void()>& markAndSave);

}  // namespace game
