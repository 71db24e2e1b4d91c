#pragma once

#include <functional>
#include <string>

#include "frame/forms/base_item.h"
#include "frame/time/countdown.h"

namespace game {

// A tile in one of the map's columns; the template is "events/Entrance". In its first step it runs `Init`, where a tile
// names its messages, and then `Refresh`. It goes on listening while it is hidden.
class EventEntrance : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;
  void Start() override;

 protected:
  // Draws the event's state, beginning with `SetShown`.
  virtual void Refresh() = 0;
  // Called when the tile is tapped, after the click sound.
  virtual void OnEntrance() = 0;

  void RefreshOn(const Topic<>& topic);
  // After a level, the map requests each tile's animation by a message, which levelflow/way_back/
  // home_screen_process_services.cpp lists. This answers `request` exactly once: when the routine that `animation`
  // makes has ended, was stopped by hiding or by the next request, or could not start because the tile is hidden.
  void AnswerAfter(const Topic<>& request, std::function<engine::Routine()> animation);
  // Flies icons into the tile, with the child "_PassCheckIconAni". Ends when the last has appeared, or at once for
  // none.
  engine::Routine FlyIcons(Topic<> request, int count, bool doubled);

  // A hidden tile leaves no gap.
  void SetShown(bool shown);
  void SetRedDot(bool on) { Bind("_RedDot").SetActive(on); }

  engine::Ref<Countdown> countdown;

 private:
  void OnDestroy() final { answers.StopAll(); }
  engine::Routine Answer(engine::Routine animation);

  engine::Handle playing;
  engine::Routines answers{scene, &object};
};

}  // namespace game
