#pragma once

#include "data/temporary_data.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/forms/base_item.h"
#include "kit/lives/life_services.h"

namespace game {

// The template "levelflow/LostLife": the heart that a lost level costs, unless it was entered without paying one.
class LostLife : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("broken", broken), f("whole", whole); }
  void Create() override {
    heart = Bind<engine::Image>("Heart");
    LifeNum = Bind<engine::Text>("_LifeNum");
  }

  void Init() override {
    const bool paid = context.temporary.DepositLife > 0;
    heart->SetPicture(paid ? broken : whole);
    LifeNum->SetText(paid ? "-1" : "∞");
  }

 private:
  std::string broken, whole;  // pictures
  engine::Ref<engine::Image> heart;
  engine::Ref<engine::Text> LifeNum;
};

}  // namespace game
