#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/forms/base_item.h"
#include "levelflow/lives/life_services.h"

namespace game {

// The template "levelflow/LostLife": the heart that a lost level costs, unless lives are unlimited.
class LostLife : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("broken", broken), f("whole", whole); }
  void Create() override {
    heart = Bind<engine::Image>("Heart");
    LifeNum = Bind<engine::Text>("_LifeNum");
  }

  void Init() override {
    const bool unlimited = context.Get<LifeServices>().AreUnlimited();
    heart->SetPicture(unlimited ? whole : broken);
    LifeNum->SetText(unlimited ? "∞" : "-1");
  }

 private:
  std::string broken, whole;  // pictures
  engine::Ref<engine::Image> heart;
  engine::Ref<engine::Text> LifeNum;
};

}  // namespace game
