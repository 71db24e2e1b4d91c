#pragma once

#include <functional>
#include <string>
#include <vector>

#include "frame/forms/base_item.h"
#include "kit/events/member_records.h"

namespace game {

// One racer's lane. It only displays: the record says who has won.
class HotAirBalloonItem : public BaseItem {
 public:
  // `kArrivalTime` lasts from the start of the last rise until the prize has dropped.
  static constexpr float kRiseTime = 0.7f, kDropTime = 1, kArrivalTime = kRiseTime + kDropTime;

  struct Standing {
    bool leads = false;
    bool wins = false;  // The prize is this racer's.
  };

  // How high a balloon rises, from 0 to 1. Before the last win it is still below the middle.
  static float Height(int streak, int target);

  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Fields(auto& f) { f("grounds", grounds), f("boxes", boxes), f("labelHeights", labelHeights); }
  void Create() override;

  // `maxLevel` is the streak that wins the stage.
  void Init(std::string ID, int stage, int maxLevel, const PersonHotAirBalloonData& racer, Standing standing);
  void Hide();
  bool Shows(std::string_view ID) const { return object.Active() && userid == ID; }
  // Shows the racer as of now: the balloon rises or sinks. Returns whether it is now on its way to the top.
  bool Animation(const PersonHotAirBalloonData& racer, Standing standing);

  std::function<void()> claim;  // called when the player taps their own prize

 private:
  void ShowStreak(int streak);
  engine::Object& Prize() const;
  void ShowPrize(bool shown);
  float PrizeHeight() const;
  void PreviewGift();

  std::vector<std::string> grounds;  // the background for the player, and the one for the others
  std::vector<std::string> boxes;    // one for each stage, like `labelHeights`
  std::vector<float> labelHeights;

  std::string userid;
  bool own = false;
  int stage = 0, target = 1, shownStreak = 0;
};

}  // namespace game
