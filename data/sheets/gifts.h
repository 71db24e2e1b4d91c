// What can be received or bought.
#pragma once

#include <string>
#include <string_view>

namespace game {

namespace ItemType {
// The items that gifts are made of.
struct Sheet1 {
  static constexpr std::string_view kSheet = "ItemType_Sheet1";
  int ID = 0;
  std::string Describe;
  int typeID = 0;  // a GameDataEnum
  int IconID = 0;  // a row of SpriteData; 0: no picture

  void Fields(auto& f) {
    f("ID", ID);
    f("Describe", Describe);
    f("typeID", typeID);
    f("IconID", IconID);
  }
};
}  // namespace ItemType

namespace SpriteData {
struct Sheet1 {
  static constexpr std::string_view kSheet = "SpriteData_Sheet1";
  int ID = 0;
  std::string Describe;
  std::string Path;    // an alias in assets/art/aliases.tsv
  std::string Reward;  // the picture shown on receiving; empty: Path

  void Fields(auto& f) {
    f("ID", ID);
    f("Describe", Describe);
    f("Path", Path);
    f("Reward", Reward);
  }
};
}  // namespace SpriteData

namespace GiftConfigure {
// Every reward and every store product. A product has a twin for iOS under its id + 10000.
struct Sheet1 {
  static constexpr std::string_view kSheet = "GiftConfigure_Sheet1";
  int ID = 0;
  std::string Describe;
  std::string content;  // a JSON object of item ids and amounts
  std::string Platform;
  float Price = 0;          // US dollars
  std::string CommodityID;  // the store's product id; empty if not sold
  bool Subscribe = false;
  std::string adjustID;

  void Fields(auto& f) {
    f("ID", ID);
    f("Describe", Describe);
    f("content", content);
    f("Platform", Platform);
    f("Price", Price);
    f("CommodityID", CommodityID);
    f("Subscribe", Subscribe);
    f("adjustID", adjustID);
  }
};
}  // namespace GiftConfigure

}  // namespace game
