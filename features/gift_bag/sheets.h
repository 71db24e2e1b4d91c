#pragma once

#include <string>
#include <string_view>

namespace game {

namespace SpecialGiftBag {
// Opening level and windows of the packs that share one slot.
struct Sheet1 {
  static constexpr std::string_view kSheet = "SpecialGiftBag_Sheet1";
  std::string id;
  std::string Describe;
  int Consume = 0;

  void Fields(auto& f) {
    f("id", id);
    f("Describe", Describe);
    f("Consume", Consume);
  }
};

// The shop ids of the bundle and its three packs at one price tier.
struct ThreeInOneGift {
  static constexpr std::string_view kSheet = "SpecialGiftBag_ThreeInOneGift";
  int id = 0;
  std::string Describe;
  int GiftPackageTotal = 0;
  int GiftPackage1 = 0;
  int GiftPackage2 = 0;
  int GiftPackage3 = 0;

  void Fields(auto& f) {
    f("id", id);
    f("Describe", Describe);
    f("GiftPackageTotal", GiftPackageTotal);
    f("GiftPackage1", GiftPackage1);
    f("GiftPackage2", GiftPackage2);
    f("GiftPackage3", GiftPackage3);
  }
};
}  // namespace SpecialGiftBag

}  // namespace game
