#pragma once

#include <string>

#include "data/gift_data.h"

namespace game {

struct Context;

struct CoinContinue {
  int coin = 0;  // its price
  GiftContent gift;
};

// The `num`th continue of one attempt, counted from 1. Beyond the table's last row nothing changes any more.
CoinContinue GetCoinResurrecGiftData(const Context& context, int num);

// The last item of moves in a gift, or null.
const GiftItemType* MovesOf(const GiftContent& gift);

// Returns what the gift is worth to a player whose level is over: each move becomes coins, a fifth of the first
// continue's price.
GiftContent WithCoinsForMoves(const Context& context, GiftContent gift);

struct ContinueTerms {
  int coins = 0;  // its price, or 0 if it was bought with money
  int extraSteps = 0;
  int missilesPerItem = 1;
};

// Gives the level on show the moves and props of a gift, and returns the items that are neither.
GiftContent ApplyToBoard(Context& context, const GiftContent& gift, ContinueTerms terms);

enum class ResurrectType { Coins = 0, Video = 1, GiftPack };

// Reports a continue to analytics. Call it after its counters have been raised.
void OnResurrectGame(Context& context, ResurrectType resurrectType, int coinPrice = 0);

// How recently, how often and how much the player has paid, each from 1 to 3; empty before the second purchase.
std::string PayerCode(const Context& context);

}  // namespace game
