#include "kit/rewards/item_show.h"

#include "data/item_amounts.h"
#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/constants/asset_names.h"
#include "frame/resources/object_pool_mgr.h"

namespace game {

void ItemShow::Create() {
  image = Bind<engine::Image>("_image");
  text = Bind<engine::Text>("_text");
}

ItemShow& ItemShow::Take(Context& context, engine::Object& parent, const GiftItemType& item, engine::Vec2 position) {
  ItemShow& cell = context.pools.TakePrefab(ProConst::ITEM_SHOW, parent, {position, 0}).Need<ItemShow>();
  cell.Show(item);
  return cell;
}

void ItemShow::GiveBack() { context.pools.SavePrefab(ProConst::ITEM_SHOW, object); }

void ItemShow::Show(const GiftItemType& item) {
  giftItemType = item;
  image->SetPicture(item.Path);
  image->SetNativeSize();
  Unit::ShopItemUnit(*text, item.typeID, item.num);
}

void ItemShow::FadeIn(float startTime, float time) { game::FadeIn(object, startTime, time); }

engine::Object& ItemShow::Icon() const { return image->object; }

void FadeIn(engine::Object& obj, float startTime, float time) {
  for (engine::Graphic* graphic : obj.All<engine::Graphic>()) {
    if (!graphic->object.Active()) continue;
    graphic->SetAlpha(0);
    engine::Sequence(obj).Wait(startTime).Fade(graphic->object, 1, time).Go();
  }
}

}  // namespace game
