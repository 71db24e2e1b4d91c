#pragma once

#include <functional>
#include <string>
#include <vector>

#include "frame/forms/base_item.h"
#include "kit/events/member_records.h"

namespace game {

// A racer on the panel below the pre-level form.
class HotAirBalloonLevelFrontHeadItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Fields(auto& f) { f("grounds", grounds); }

  void Init(const std::string& ID, int maxLevel, const PersonHotAirBalloonData& racer);

 private:
  std::vector<std::string> grounds;  // the background for the player, and the one for the others
};

// The balloon race below the pre-level form: an invitation, the racers, or the prize. It hides if there is none of
// these to show.
class HotAirBalloonLevelFrontItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Fields(auto& f) { f("boxes", boxes); }
  void Create() override;

  using Action = std::function<void()>;
  // `handOver` closes the pre-level form and returns what was to follow it.
  void Init(std::function<Action()> handOver);

 private:
  void Open();
  void Join();
  void OnAnswer(bool joined);
  void Receive();

  std::vector<std::string> boxes;  // by stage
  std::function<Action()> handOverHost;
};

}  // namespace game
