#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/event.h"
#include "frame/forms/base_item.h"

namespace game {

// Flies what a win has added to an event from the won level into that event's entrance, an icon for each. An entrance
// holds a copy of the template "rewards/IconFlight" in its middle and names the `picture`.
class PassCheckIconAni : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("picture", picture), f("flySpeed", flySpeed), f("doubleLeft", doubleLeft); }
  void Create() override;
  void Enabled() override;

  // `endCallBack` runs when the last icon appears, which is before it lands. It doesn't run for no icons, nor if the
  // widget is off or is switched off first. `name` only labels the log.
  void CreatFly(std::string name, int creatItemCounts, bool isDouble, std::function<void()> endCallBack,
                bool playSoundEff = true);
  // Removes whatever an earlier flight has left.
  void Initialization();
  // The picture of the next flights' icons.
  void SetPicture(std::string name) { picture = std::move(name); }

  // An icon has reached the entrance.
  engine::Event<> landed;

 private:
  void BeginAtWonLevel();
  engine::Routine Fly(engine::Ref<engine::Object> icon, float delyFlyTime, bool playSoundEff);
  engine::Routine ShowCollectEffect(float delay, std::string name);
  engine::Object& MakeIcon();

  std::string picture;
  float flySpeed = 1;  // shares of the path in a second
  bool doubleLeft = false;
  engine::Ref<engine::Object> flyItem, orgincFlyPos, middlePos, tar, doubleIcon, countIcon, colloectEff;
  std::vector<engine::Ref<engine::Object>> flyItems;
};

}  // namespace game
