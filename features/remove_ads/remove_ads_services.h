#pragma once

#include <optional>

#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "payment/store/offer.h"

namespace game {

enum class RemoveAdsEnum { NotStart = 0, Show = 1, ToBuy = 2 };  // The last means "owned".

struct RemoveAdsData {
  int num = 0;  // interstitials after won levels since the offer last popped up
  int buyNum = 0;
  RemoveAdsEnum removeAdsEnum = RemoveAdsEnum::NotStart;

  void Fields(auto& f) { f("num", num), f("buyNum", buyNum), f("removeAdsEnum", removeAdsEnum); }
};

// The offer that ends interstitials. It pops up at its level and again after every five of them, and whoever has paid
// enough for other things gets it for free.
class RemoveAdsServices {
 public:
  explicit RemoveAdsServices(Context& context) : context(context), subscriptions(context.messages) {}

  void Init();

  bool IsOpen() const { return offer && record.removeAdsEnum == RemoveAdsEnum::Show; }
  // Whether the pop-up is due again, and whether it is due for the first time.
  bool IsPop() const;
  bool IsTurnOn() const;
  void PopUp();
  // Call it when an interstitial has been shown after a won level.
  void AddNum();

  const std::optional<Offer>& GetOffer() const { return offer; }

 private:
  void OnPurchaseCompleted() { Enter(RemoveAdsEnum::ToBuy); }
  void MessageUpdatePag();
  bool IsOwned() const;
  void Enter(RemoveAdsEnum state);
  void Save();

  Context& context;
  RemoveAdsData record;
  std::optional<Offer> offer;
  Subscriptions subscriptions;
};

}  // namespace game
