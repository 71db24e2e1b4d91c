#pragma once

#include <string>

#include "engine/core/hold.h"
#include "frame/forms/base_item.h"

namespace engine {
class Image;
}

namespace game {

class Lauguage;

// The template "levelflow/LifeCounter": the lives and the time to the next one. A tap offers more. On the map
// `MapHeadUp` adds the number of those that mates have given.
class LifeColumn : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("life", Life), f("unlimitedLife", UnlimitedLife); }
  void Create() override;
  void Start() override { Init(); }

  void Init() override { InitLife(); }
  void InitLife();
  // Whole seconds.
  float GetUnlimitedLife() const;

 private:
  void OnDestroy() override { countdown.End(); }
  void LifeTime();
  void OnButton();

  std::string Life, UnlimitedLife;  // pictures
  engine::Ref<engine::Text> Text, TimeText;
  engine::Ref<Lauguage> timeWords;
  engine::Ref<engine::Image> BG;
  engine::Hold countdown;
};

}  // namespace game
