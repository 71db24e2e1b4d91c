#pragma once

#include <optional>

#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"
#include "frame/time/end_timer.h"
#include "payment/store/offer.h"

namespace game {

enum class BeginnerPackEnum { None = 0, Cooling = 1, Open = 2, Bought = 3 };

struct BeginnerPackDate {
  BeginnerPackEnum beginnerPackEnum = BeginnerPackEnum::None;
  engine::LocalTime dateTime;  // when the stage began
  bool Popup1 = false, Popup2 = false;

  void Fields(auto& f) {
    f("beginnerPackEnum", beginnerPackEnum), f("dateTime", dateTime), f("Popup1", Popup1), f("Popup2", Popup2);
  }
  void SetBack(const ClockSetBack& clock) { clock.Start(dateTime); }
};

// The starter pack: on offer for a while from its pop-up on, then away for a while, and so on until it is bought.
class BeginnerPackServices {
 public:
  explicit BeginnerPackServices(Context& context)
      : context(context), subscriptions(context.messages), timer(context.time) {}

  void Init();

  // Whether the pop-up is due. On the iPhone two levels bring it once more each, and calling this uses that up.
  bool IsOpen();
  void OpenActivity();
  void OnPurchaseCompleted();

  BeginnerPackEnum GetBeginnerPackEnum() const { return record.beginnerPackEnum; }
  // Seconds; 0 unless it is on offer.
  double GetSurplusTime() const;
  const std::optional<Offer>& GetBeginnerPackShop() const { return BeginnerPackShop; }
  bool IsShop() const;

 private:
  void Read();
  void OpenStage();
  void CoolingStage();
  void WhenStageEnds(BeginnerPackEnum stage, int seconds, std::function<void(engine::LocalTime end)> then);
  void Enter(BeginnerPackEnum stage, engine::LocalTime since);
  bool TakeLevelPopUp();
  void Save();

  Context& context;
  Subscriptions subscriptions;
  BeginnerPackDate record;
  std::optional<Offer> BeginnerPackShop;
  int startLevel = 0, openSeconds = 0, coolingSeconds = 0;
  int PopUp = 0;  // times offered in this run
  EndTimer timer;
};

}  // namespace game
