#include "home/map/map_avatar_btn.h"

#include "data/all_level_data.h"
#include "engine/ui/button.h"
#include "frame/animation/tools_animation.h"
#include "frame/constants/topics.h"
#include "home/map/logon_ui_form.h"

namespace game {
namespace {

constexpr engine::Vec2 kDrift{0, 20};
constexpr float kDriftSeconds = 1;

}  // namespace

void MapAvatarBtn::Init() {
  tap = object.Need<engine::Button>().tapped.On([this] {
    Click();
    SendMessage(ProConst::MESSAGE_MAP_RETURN_CYRRENT_LEVEL, std::nullopt);
  });
}

void MapAvatarBtn::OpenLevel() {
  tap = object.Need<engine::Button>().tapped.On([this] { OpenNewestLevel(); });
}

void MapAvatarBtn::OpenNewestLevel() {
  auto& page = *object.Above<LogonUIForm>();
  if (page.RefusesTap()) return;
  Click();
  const int level = context.Get<AllLevelData>().CurrentMaxLevel();
  if (level < page.TrophyLevel() && page.CanOpen(level)) page.OpenLevel(level);
}

void MapAvatarBtn::DriftAnimation() {
  KliiDriftAnimation();
  const engine::Vec2 rest = object.Position().XY();
  sequenceAnimation = context.animations.AddSequenceAnimation(
      SequenceAnimation()
          .Append(ToolsAnimation::ToolsDOLocalMove(object, rest + kDrift, kDriftSeconds))
          .Append(ToolsAnimation::ToolsDOLocalMove(object, rest, kDriftSeconds))
          .Loop());
}

}  // namespace game
