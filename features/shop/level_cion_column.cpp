#include "features/shop/level_cion_column.h"

#include "features/shop/shop_ui_form.h"

namespace game {

void LevelCionColumn::Create() {
  CionColumn::Create();
  RigisterButtonObjectEvent(object, [this] {
    Click();
    UIMgrExtension::ShowShopUI(context, "LevelCionColumn", /*inLevelShop=*/true);
  });
}

}  // namespace game
