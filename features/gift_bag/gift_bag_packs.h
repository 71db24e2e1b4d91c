// The three packs that compete for the slot.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "features/gift_bag/sheets.h"
#include "features/gift_bag/special_gift_bag_data.h"
#include "frame/context.h"
#include "payment/store/offer.h"

namespace game {

// A number from the sheet SpecialGiftBag::Sheet1. If it is missing, returns none and logs that.
std::optional<int> GiftBagSetting(const Context& context, std::string_view id);

// What a pack sells at a gear: one offer, or the bundle and then its three parts. Empty if any of them is missing.
std::vector<Offer> OffersOfPack(const Context& context, SpecialGiftBagSkinEnum skin, SpecialGiftBagGearEnum gear);

class GiftBagPack {
 public:
  // Whether it may take the slot now.
  bool NewIsOpen(const SpecialGiftBagData& record) const;
  // Takes the slot, at the price that the player's payments call for now.
  void NewOpen(SpecialGiftBagData& record) const;

 protected:
  GiftBagPack(Context& context, SpecialGiftBagSkinEnum skin, const char* priceName)
      : context(context), skin(skin), priceName(priceName) {}
  ~GiftBagPack() = default;

  // The end of the pack's current window; none outside of one.
  virtual std::optional<engine::UtcTime> End(const SpecialGiftBagData& record) const = 0;
  std::optional<engine::UtcTime> EndInWeek(int remainder, std::string_view startId, std::string_view endId) const;

  Context& context;

 private:
  SpecialGiftBagGearEnum PriceGear() const;

  const SpecialGiftBagSkinEnum skin;
  const char* const priceName;
};

// The holiday pack, which is sold once in each season.
class ChristmasGiftPackage final : public GiftBagPack {
 public:
  explicit ChristmasGiftPackage(Context& context)
      : GiftBagPack(context, SpecialGiftBagSkinEnum::ChristmasGiftPackage, "ChristmasGiftPackage") {}

 private:
  std::optional<engine::UtcTime> End(const SpecialGiftBagData& record) const override;
};

// The bundle of three packs, in even weeks.
class ThreeInOneGiftPack final : public GiftBagPack {
 public:
  explicit ThreeInOneGiftPack(Context& context)
      : GiftBagPack(context, SpecialGiftBagSkinEnum::ThreeInOneGiftPack, "ThreeInOneGiftPack") {}

 private:
  std::optional<engine::UtcTime> End(const SpecialGiftBagData& record) const override;
};

// The pack of the week, in odd weeks.
class SpecialGiftBagServices final : public GiftBagPack {
 public:
  explicit SpecialGiftBagServices(Context& context)
      : GiftBagPack(context, SpecialGiftBagSkinEnum::SpecialGiftPackage, "SpecialGiftPackage") {}

 private:
  std::optional<engine::UtcTime> End(const SpecialGiftBagData& record) const override;
};

}  // namespace game
