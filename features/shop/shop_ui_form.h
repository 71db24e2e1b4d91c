#pragma once

#include <string>
#include <vector>

#include "analytics/reporters/stay_shop_command.h"
#include "frame/forms/base_ui_form.h"

namespace engine {
class ScrollView;
}

namespace game {

namespace Shop {
struct Sheet1;
}

// The shop. One copy is a page of the home form, which is never shown or hidden as a form; another opens over
// whatever needs coins.
class ShopUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) { BaseUIForm::Fields(f), f("navigationID", NavigationID); }
  void Create() override;
  void Start() override { InitMoreOffersShop(); }
  void Display() override;
  void Hiding() override;
  void OnClose() override;

  void InLevelShop();
  // Builds all rows again.
  void InitMoreOffersShop();

 private:
  struct Row {
    const char* pool;
    engine::Ref<engine::Object> object;
  };

  void AddRow(const Shop::Sheet1& row);
  engine::Object& TakeRow(const char* pool, int id);

  int NavigationID = 0;  // its tab on the home form
  engine::Ref<engine::ScrollView> list;
  engine::Ref<engine::Object> removeAdsRow, moreOffers;
  std::vector<Row> rows;
  StayShopCommand stay{context};
};

namespace UIMgrExtension {

// Opens the shop, and tells the analytics from which page the player came.
void ShowShopUI(Context& context, const std::string& enterPage, bool inLevelShop);

}  // namespace UIMgrExtension
}  // namespace game
