#pragma once

#include <optional>

#include "features/gift_bag/special_gift_bag_data.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/end_timer.h"

namespace game {

class GiftBagPack;

// The one slot that the timed packs share. A pack keeps the others out until its time is over, even once it is bought.
class GiftBagServices {
 public:
  explicit GiftBagServices(Context& context) : context(context), timer(context.time), subscriptions(context.messages) {}

  void Init();

  // Whether a pack is due to open; `OpenGiftBag` opens and shows that one.
  bool IsOpenGiftBag();
  void OpenGiftBag();
  // Call it when a pack has written itself into the record.
  void OnOpened();

  // Whether the open pack is due to be shown again.
  bool IsPopUp() const;
  void OnPopUp();
  // Shows the open pack. If there is none, the pop-up queue goes on.
  void ShowPack();

  void Purchase();
  engine::UtcTime EndDateTime() const { return record.EndDateTime; }
  void End();

  SpecialGiftBagActivityStatus IsOpen() const { return record.specialGiftBagActivityStatus; }
  SpecialGiftBagGearEnum GetSpecialGiftBagGearEnum() const { return record.specialGiftBagGearEnum; }
  const SpecialGiftBagData& GetSpecialGiftBagData() const { return record; }
  // Seconds until the pack's end.
  int GetTime() const;
  // Returns none if the table lacks the initial date.
  std::optional<int> GetWeeksSinceInitialDate(engine::UtcTime currentDate) const;

 private:
  void Read();
  void Timer();
  void CountLevel();
  void Save();

  Context& context;
  SpecialGiftBagData record;
  const GiftBagPack* chosen = nullptr;
  EndTimer timer;
  Subscriptions subscriptions;
};

}  // namespace game
