#pragma once

#include <memory>

#include "engine/core/date_time.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"
#include "frame/time/end_timer.h"

namespace game {

struct VipServicesDate {
  engine::LocalTime endDateTime;
  bool vip = false;
  bool welfare = false;  // The team has not had this period's gift yet.

  void Fields(auto& f) { f("endDateTime", endDateTime), f("vip", vip), f("welfare", welfare); }
  void SetBack(const ClockSetBack& clock) { clock.Keep(endDateTime); }
};

// The period that the paid side of the season pass buys: more lives, a frame, a gold name and a gift for the team.
class VipServices {
 public:
  explicit VipServices(Context& context) : context(context), endTimer(context.time) {}

  void Init();

  bool GetVip() const { return record.vip; }
  // Seconds left; never below 0.
  double TimeVip() const;
  const VipServicesDate& GetVipServicesDate() const { return record; }
  // The end on the server's clock. Other players get it as "PassCheckVip".
  engine::DateTime EndForOthers() const;

  void PurchaseVip(engine::LocalTime end);
  // Sends no message: the season, which ends at the same time, does.
  void EndVip();
  // For the test tools: makes the period end in three minutes, which takes effect at the next start.
  void EndNow();

 private:
  void FollowClock();
  void CountdownVip();
  void UploadEnd();
  void TeamSendWelfareMsg();
  void SaveVipData();

  Context& context;
  VipServicesDate record;
  EndTimer endTimer;
  Subscription days;
  std::weak_ptr<bool> sending;  // lives as long as the welfare message's completion, which may never be called
};

}  // namespace game
