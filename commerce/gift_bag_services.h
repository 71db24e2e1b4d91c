#pragma once

#include "frame/context.h"

namespace game {

enum class SpecialGiftBagSkinEnum { SpecialGiftPackage = 0, ChristmasGiftPackage = 1, ThreeInOneGiftPack = 2 };

struct SpecialGiftBagData {
  SpecialGiftBagSkinEnum skin = SpecialGiftBagSkinEnum::SpecialGiftPackage;
};

// The one slot that the timed packs share. Not open yet.
class GiftBagServices {
 public:
  explicit GiftBagServices(Context& context) : context(context) {}
  virtual ~GiftBagServices() = default;

  virtual void Init() {}

  // Whether a pack is due to open; `OpenGiftBag` opens that one.
  virtual bool IsOpenGiftBag() { return false; }
  virtual void OpenGiftBag() {}
  virtual bool IsPopUp() { return false; }
  virtual void OnPopUp() {}

  game::SpecialGiftBagData SpecialGiftBagData;

 protected:
  Context& context;
};

}  // namespace game
