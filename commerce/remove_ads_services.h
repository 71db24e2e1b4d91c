#pragma once

#include "frame/context.h"

namespace game {

enum class RemoveAdsEnum { NotStart = 0, Show = 1, ToBuy = 2 };

struct RemoveAdsData {
  int num = 0;  // counts up since the offer was last shown
  RemoveAdsEnum removeAdsEnum = RemoveAdsEnum::NotStart;
};

// The offer that removes advertisements. Not open yet.
class RemoveAdsServices {
 public:
  explicit RemoveAdsServices(Context& context) : context(context) {}
  virtual ~RemoveAdsServices() = default;

  virtual void Init() {}

  virtual bool IsTurnOn() { return false; }
  virtual void PopUp() {}
  void AddNum() { ++RemoveAdsData.num; }

  game::RemoveAdsData RemoveAdsData;

 protected:
  Context& context;
};

}  // namespace game
