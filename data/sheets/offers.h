// The shop, the offers and the prize wheel.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/sheets/common.h"

namespace game {

namespace Shop {
struct Sheet1 {
  static constexpr std::string_view kSheet = "Shop_Sheet1";
  int id = 0;
  int Title = 0;  // text id
  std::string Desc;
  int Propid = 0;    // the gift that is sold
  int Type = 0;      // 1 big entry, 2 small entry, 4 season pass; others are shown by offers only
  int Discount = 0;  // per cent; 0: no badge
  bool Front = false;
  int Mark = 0;  // text id of the corner badge; 0: none
  int icon = 0;  // a row of SpriteData
  std::string Skin;
  bool Disposable = false;  // can be bought once
  int ReplaceID = 0;        // of the entries that share a number above 0 the shop shows one
  int Sort = 0;             // place in that group
  float OriginalPrice = 0;

  void Fields(auto& f) {
    f("id", id);
    f("Title", Title);
    f("Desc", Desc);
    f("Propid", Propid);
    f("Type", Type);
    f("Discount", Discount);
    f("Front", Front);
    f("Mark", Mark);
    f("icon", icon);
    f("Skin", Skin);
    f("Disposable", Disposable);
    f("ReplaceID", ReplaceID);
    f("Sort", Sort);
    f("OriginalPrice", OriginalPrice);
  }
};
}  // namespace Shop

namespace InternalPurchaseLayering {
// The shop id of each offer at one price tier.
struct GearPosition {
  static constexpr std::string_view kSheet = "InternalPurchaseLayering_GearPosition";
  int id = 0;
  std::string Describe;
  int ChristmasGiftPackage = 0;
  int SpecialGiftPackage = 0;
  int ThreeInOneGiftPack = 0;
  int ResurrectionGiftBag = 0;

  void Fields(auto& f) {
    f("id", id);
    f("Describe", Describe);
    f("ChristmasGiftPackage", ChristmasGiftPackage);
    f("SpecialGiftPackage", SpecialGiftPackage);
    f("ThreeInOneGiftPack", ThreeInOneGiftPack);
    f("ResurrectionGiftBag", ResurrectionGiftBag);
  }
};

// Kinds of payers; the first row that fits counts. The lists hold price tiers, cheapest first, and end at a 0.
struct Sheet1 {
  static constexpr std::string_view kSheet = "InternalPurchaseLayering_Sheet1";
  int id = 0;
  std::string Describe;
  std::vector<int> ThreeInOneGiftPack;
  std::vector<int> ChristmasGiftPackage;
  std::vector<int> ResurrectionGiftBag;
  std::vector<int> SpecialGiftPackage;
  std::vector<std::string> Consume;  // conditions that must all hold; see ConditionHolds
  std::string RFM;                   // what analytics call such a payer

  void Fields(auto& f) {
    f("id", id);
    f("Describe", Describe);
    f("ThreeInOneGiftPack", ThreeInOneGiftPack);
    f("ChristmasGiftPackage", ChristmasGiftPackage);
    f("ResurrectionGiftBag", ResurrectionGiftBag);
    f("SpecialGiftPackage", SpecialGiftPackage);
    f("Consume", Consume);
    f("RFM", RFM);
  }
};
}  // namespace InternalPurchaseLayering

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

namespace EndlessTreasure {
// The steps of the treasure chain, in the order shown.
struct Sheet1 {
  static constexpr std::string_view kSheet = "EndlessTreasure_Sheet1";
  int id = 0;
  std::string Describe;
  std::string Line;  // "A" one list, "B" two lists
  int Type = 0;      // 1 free, 2 for videos, 3 for money
  int ADNum = 0;
  int List = 0;
  int OpeningTime = 0;  // seconds from the last Sunday 23:59:59, local time
  int Reward = 0;

  void Fields(auto& f) {
    f("id", id);
    f("Describe", Describe);
    f("Line", Line);
    f("Type", Type);
    f("ADNum", ADNum);
    f("List", List);
    f("OpeningTime", OpeningTime);
    f("Reward", Reward);
  }
};
}  // namespace EndlessTreasure

namespace Turntable {
// Segments (weight, gift), prices of spins and boxes of the wheel.
struct Sheet1 : Common::Sheet1 {
  static constexpr std::string_view kSheet = "Turntable_Sheet1";
};
}  // namespace Turntable

}  // namespace game
