#pragma once

#include <string>
#include <vector>

#include "engine/core/routines.h"
#include "standins/phone/test_sheet.h"

namespace standins {

// A store that takes no money. Like a real one it keeps a paid order, in a file of its own, until the game has heard
// that it is verified, and reports and verifies those that it still has at the next start.
class Store {
 public:
  static constexpr const char* kAgent = "com.tavrin.inapppurchase.InAppPurchaseAgent";
  static constexpr const char* kFile = "test-store.json";

  Store(engine::Scene& scene, TestSheet& sheet);

 private:
  struct Order;
  struct Ledger;

  bool Online() const;
  void Setup();
  void Buy(const std::string& productId);
  Order Pay(const std::string& productId);
  engine::Routine Conclude(std::string productId, Ending ending);
  engine::Routine Verify(std::vector<Order> orders);
  void Say(const char* method, std::string text) const;
  Ledger Load() const;
  void Save(const Ledger& ledger) const;

  engine::Scene& scene;
  TestSheet& sheet;
  engine::Routines routines;
};

}  // namespace standins
