#include "features/gift_bag/special_gift_bag_entrance.h"

#include "features/gift_bag/gift_bag_packs.h"
#include "features/gift_bag/gift_bag_services.h"

namespace game {

void SpecialGiftBagEntrance::Refresh() {
  const auto& slot = context.Get<GiftBagServices>();
  const SpecialGiftBagData& pack = slot.GetSpecialGiftBagData();
  SetShown(slot.IsOpen() == SpecialGiftBagActivityStatus::Open &&
           !OffersOfPack(context, pack.skin, pack.specialGiftBagGearEnum).empty());
  countdown->For(slot.GetTime());
  for (engine::Object* picture : Bind("_SkinEnum").Children()) {
    picture->SetActive(picture->Index() == static_cast<int>(pack.skin));
  }
}

void SpecialGiftBagEntrance::OnEntrance() { context.Get<GiftBagServices>().ShowPack(); }

}  // namespace game
