#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/ordered_map.h"
#include "frame/context.h"
#include "payment/store/payer_tiers.h"

namespace game {

struct InternalPurchaseLayeringDate {
  std::string version = "0.0.0";                                       // of the app that ran last
  engine::OrderedMap<int, InternalPurchaseLayering::Sheet1> sheetDic;  // the rules as last switched on; only written

  void Fields(auto& f) { f("version", version), f("sheetDic", sheetDic); }
};

// Sorts the player into a payer tier. The rules are off until an old or missing record, or the server, switches them
// on; then they stay on for the run.
class InternalPurchaseLayeringServices {
 public:
  explicit InternalPurchaseLayeringServices(Context& context) : context(context) {}

  void Init();

  // What analytics call the player's tier; empty without one.
  std::string GetRFM() const;
  // The row of InternalPurchaseLayering::GearPosition for the offer of this name; 0 if there is none.
  int ReturnPrice(std::string_view name) const;

 private:
  void SwitchOn();
  void Save();
  Payer GetPayer() const;
  const InternalPurchaseLayering::Sheet1* Tier() const;
  std::optional<float> PriceOf(int gear, int InternalPurchaseLayering::GearPosition::*pack) const;

  Context& context;
  InternalPurchaseLayeringDate record;
  bool on = false;
};

}  // namespace game
