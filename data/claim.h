#pragma once

#include <functional>
#include <string_view>

#include "data/gift_data.h"

namespace game {

struct Context;

struct ClaimTerms {
  std::string_view reason;  // for the inventory's records
  bool announce = false;    // The counters jump at once, rather than when the items have flown to them.
  // Each of the player's phones pays this gift by itself, so it doesn't count when their saves are compared.
  bool onEachPhone = false;
};

// Grants a gift and runs `markAndSave` in one transaction, so that no crash can pay twice or mark what was not paid.
// Returns what to show; an unknown gift has no items but is marked too. The caller has checked that it is due.
GiftContent Claim(Context& context, int giftId, ClaimTerms terms, const std::function<void()>& markAndSave);
GiftContent Claim(Context& context, GiftContent items, ClaimTerms terms, const std::function<void()>& markAndSave);

}  // namespace game
