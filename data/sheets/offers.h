// The shop and the offers.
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
  int Title = 0;  // text id; 0: none, or in the offer's template
  std::string Desc;
  int Propid = 0;    // the gift that is sold
  int Type = 0;      // 1 big entry, 2 small entry, 4 season pass; others are shown by offers only
  int Discount = 0;  // per cent; 0: no badge
  bool Front = false;
  int Mark = 0;  // text id of the corner badge; 0: none
  int icon = 0;  // a row of SpriteData; 0: in the offer's template
  // The panel: itemContent1 or itemContent2 for a big entry, coinRow1 for a small one.
  std::string Skin;
  bool Disposable = false;  // can be bought once
  int ReplaceID = 0;        // its group, or 0; there it shows only once the one-time entries before it are bought
  int Sort = 0;             // position in that group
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

}  // namespace game
