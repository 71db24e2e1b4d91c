#pragma once

#include "engine/core/hold.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"

namespace engine {
class Text;
}

namespace game {

struct LifeData;

// Lives: their refill over time, their cap and unlimited lives. The count itself is the inventory's.
class LifeServices {
 public:
  static constexpr int kMaxLife = 5, kVipMaxLife = 8;

  explicit LifeServices(Context& context) : context(context), subscriptions(context.messages) {}

  void Init();

  int GetMaxLife() const { return m_MaxLife; }
  // How many lives would fill the stock.
  int Missing() const;
  // 0 if lives are limited.
  double UnlimitedSecondsLeft() const;
  bool AreUnlimited() const { return UnlimitedSecondsLeft() > 0; }
  // Counts down to the next life in `text`, while the returned hold lives.
  engine::Hold CountDownToNextLife(engine::Text& text) const;

  // Credits what has grown back, even while the game was closed, and times the next life.
  void Life();
  void UnlimitedLife();
  void PassCheckUpdate();

  int m_MaxLife = kMaxLife;

 private:
  struct Refill {
    double periodSeconds;
    double wholePeriods;
    double secondsToNext;
  };

  Refill RefillOf(const LifeData& lives) const;
  void OnLivesChanged(int change);
  void FollowClock();

  Context& context;
  Subscriptions subscriptions;
  int tagCount = 0, UnlimitedTagCount = 0;
};

}  // namespace game
