#pragma once

#include <string>

namespace game {

struct Context;

// What the shop's form offers to those who open it without knowing its class.
class ShopForm {
 public:
  virtual void InLevelShop() = 0;

 protected:
  ~ShopForm() = default;
};

namespace UIMgrExtension {

// Opens the shop, and tells the analytics from which page the player came.
void ShowShopUI(Context& context, const std::string& enterPage, bool inLevelShop);

}  // namespace UIMgrExtension
}  // namespace game
