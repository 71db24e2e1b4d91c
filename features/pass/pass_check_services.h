#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "data/gift_data.h"
#include "engine/core/date_time.h"
#include "features/pass/names.h"
#include "features/pass/pass_check_services_data.h"
#include "features/pass/pass_check_stages.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/end_timer.h"

namespace game {

struct EliminateData;

// The season pass. The server's strategy starts a season; won new levels earn badges, which reach stages with a free
// and a paid gift each. At the end, all that was reached and not taken is paid at once.
class PassCheckServices {
 public:
  static constexpr int kProduct = 341;  // the gift that names the store's product

  struct ItemCollect {
    int num = 0;
    bool doubled = false;
  };

  explicit PassCheckServices(Context& context)
      : context(context), subscriptions(context.messages), endTimer(context.time) {}
  void Init();

  PassCheckServicesEnum State() const { return record.passCheckServicesEnum; }
  bool IsOpen() const {
    return State() == PassCheckServicesEnum::Tutorial || State() == PassCheckServicesEnum::ActivityStart;
  }
  bool IsEnd() const { return State() == PassCheckServicesEnum::ActivityEnd; }
  // Whether a pass would bring the player anything in this season.
  bool MayBecomeVip() const;
  // The same for a pass that was paid in time but is delivered late. If the season is over, its settlement then grants
  // the paid side too.
  bool TakesLateOrder() const { return MayBecomeVip() || (IsEnd() && !record.vip && OpensGifts()); }
  // Whether the player can buy a pass. After the last level no more badges can be earned, so it must open gifts that
  // are reached already.
  bool IsOnSale() const;
  // Whether other screens advertise it, which they don't before its guide has been seen.
  bool IsVipShow() const { return IsOnSale() && State() == PassCheckServicesEnum::ActivityStart; }
  // Seconds to the season's end.
  double GetTime() const { return SecondsUntil(context.time, record.endDateTime); }
  const PassCheckServicesData& GetPassCheckServicesData() const { return record; }

  // Whether a season is due to start, or its guide has not been finished.
  bool IsPopUp() const;
  void OpenPopUp();
  void TutorialEnd();

  // Empty between seasons.
  PassStages::List PassCheckSheet() const;
  // The stage that the shown badges are in, or PassStages::kBank.
  int GetObtainStage() const { return PassStages::GetStage(PassCheckSheet(), record.badge).stage; }
  bool AllRewardsOpen() const;
  // Call it when the earned badges have been shown.
  void RecordBadge();
  // Call it when the main form's bar has filled a stretch. `intoBank` tells whether it goes on in the bank.
  void ReportFilled(const PassCheckProgressBar& segment, bool intoBank);
  // Returns the badges of the last win, but only once.
  ItemCollect GetItemCollect() { return std::exchange(lastWin, {}); }

  int GiftOf(int index, PassCheckEnum track) const;
  bool IsClaimed(int index, PassCheckEnum track) const;
  // The first stage's paid gift is never claimable: it comes with the settlement.
  bool IsClaimable(int index, PassCheckEnum track) const;
  // Grants a claimable gift and returns its items.
  std::optional<GiftContent> Receive(int index, PassCheckEnum track);
  // Gifts to be taken on the first `stages` stages.
  int CountWaiting(int stages) const;

  // Buys the pass in the store. `then` runs if that has succeeded.
  void BuyVip(std::function<void()> then);
  // Call it when the paid side has been bought.
  void PurchaseVip();
  // Grants a season with its paid side until `end`, as support does by mail. A running season keeps its badges.
  void GrantVipSeason(engine::LocalTime end);

  bool IsEndPopUp() const { return IsEnd(); }
  // Pays and closes a season that has ended, and returns what it has granted.
  GiftContent EndAllReward();

  // For the test tools. `EndNow` moves the end to three minutes from now, but the game closes the season only after its
  // next start.
  void SetItemCollect(int num);
  void EndNow();

 private:
  struct PassCheckStrategyInfoData {
    int level = 0;
    engine::LocalTime Time;
    void Fields(auto& f) { f("level", level); }
  };

  // Whether a reached stage has a paid gift that is waiting.
  bool OpensGifts() const;
  void StrategyInfoAction(const std::string& content, engine::LocalTime end);
  void BeginSeason(engine::LocalTime end);
  bool FollowClock();
  void UpdatePassCheckServicesData();
  void ResizeClaims();
  void ArmEndTimer();
  void MessageUpdateVictory(const EliminateData& win);
  void TrackStage(std::string where, int stage);
  GiftContent Unclaimed() const;
  void SetEnd();
  void Save();
  void Announce();

  Context& context;
  Subscriptions subscriptions;
  EndTimer endTimer;
  PassCheckServicesData record;
  std::optional<PassCheckStrategyInfoData> strategy;
  ItemCollect lastWin;
};

}  // namespace game
