#pragma once

#include <span>

#include "frame/text/durations.h"

namespace engine {
class Object;
class Text;
}  // namespace engine

namespace game {

enum class GameDataEnum;

// Amounts of items as reward cells show them: "X3" for counted kinds, a short duration for timed ones, whose amount is
// in seconds. Kinds that have no amount, and times below a second, leave the text as it is.
namespace Unit {

// Decorations that a cell shows for some kinds.
using Banner = std::span<engine::Object* const>;

// Coins are "X500".
void ShopItemUnit(engine::Text& text, GameDataEnum gameDataEnum, int num);
// Coins are "500", as in all that follow.
void BeginnerPackItemUnit(engine::Text& text, GameDataEnum gameDataEnum, int num);

// Unlimited kinds show the badge `limitless` in place of `text`. The banner shows for coins and timed kinds.
void CollegeItemUnit(engine::Text& text, engine::Object& limitless, engine::Text& limitlessText,
                     GameDataEnum gameDataEnum, int num, Banner banner = {});
// Likewise, but coins have no banner.
void RacingItemUnit(engine::Text& text, engine::Object& limitless, engine::Text& limitlessText,
                    GameDataEnum gameDataEnum, int num, Banner banner = {});
// Like `CollegeItemUnit`, but coins show in `noInfinite`.
void RegimentalWarfareItemUnit(engine::Text& text, engine::Text& noInfinite, engine::Object& limitless,
                               engine::Text& limitlessText, GameDataEnum gameDataEnum, int num, Banner banner = {});

}  // namespace Unit
}  // namespace game
