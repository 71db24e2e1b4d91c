#pragma once

#include "frame/forms/base_item.h"

namespace engine {
class Image;
}

namespace game {

class Lauguage;
struct Loss;

// The template "levelflow/LossList": the baker tells what giving up would cost in the running events.
class LevelResurreclCollectTips : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("leastBalloonLevel", leastBalloonLevel); }
  void Create() override;

  // Returns whether there is anything to lose. Showing the list is left to the caller.
  bool InitPopUp();

 private:
  void TurnOn(const Loss& loss, bool alone);
  void ExitAnimation();

  int leastBalloonLevel = 1;
  engine::Ref<engine::Object> Bear, cloud, Magma, Balloon, Stage, Collect;
  engine::Ref<engine::Text> MagmaText, BalloonText, CollectText;
  engine::Ref<engine::Image> CollectImage;
  engine::Ref<Lauguage> speech;
  engine::Handle entrance;
};

}  // namespace game
