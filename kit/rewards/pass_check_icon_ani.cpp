#include "kit/rewards/pass_check_icon_ani.h"

#include <algorithm>

#include "engine/content/template.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/path.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "frame/sound_mgr.h"

namespace game {
namespace {

using engine::ClipPlayer;
using engine::Object;
using engine::Ref;
using engine::Routine;
using engine::Seconds;

constexpr float kFirstIcon = 0.35f, kNextIcon = 0.15f, kHover = 0.15f, kLandingSound = 0.45f;
constexpr float kEffectLag = 0.45f, kEffectTime = 1.5f;
constexpr int kPointScatter = 15;
// The path leads up first, and then across into the entrance.
constexpr float kBend = 0.3f, kArcHeight = 60;
constexpr std::string_view kWonLevelTag = "_TagWonLevel";
constexpr engine::Color kCountColor{45 / 255.f, 243 / 255.f, 38 / 255.f, 0};

}  // namespace

void PassCheckIconAni::Create() {
  flyItem = Bind("flyItem");
  orgincFlyPos = Bind("orgincFlyPos");
  middlePos = Bind("middlePos");
  tar = Bind("tar");
  doubleIcon = Bind("doubleIcon");
  countIcon = Bind("countIcon");
  colloectEff = Bind("colloectEff");
}

void PassCheckIconAni::Enabled() {
  scene.log.Info("初始化收集动画");
  Initialization();
  colloectEff->SetActive(false);
}

void PassCheckIconAni::Initialization() {
  for (const Ref<Object>& icon : std::exchange(flyItems, {})) {
    if (icon) icon->Destroy();
  }
  doubleIcon->Child(0).SetActive(false);
  countIcon->Need<engine::Text>().SetColor(kCountColor);
}

void PassCheckIconAni::CreatFly(std::string name, int creatItemCounts, bool isDouble, std::function<void()> endCallBack,
                                bool playSoundEff) {
  scene.log.Info("icon动画 icon收集动画开始 位置" + name + " ");
  Initialization();
  if (creatItemCounts < 1) return;
  BeginAtWonLevel();

  float delay = 0;
  for (int icon = 0; icon < creatItemCounts; ++icon) {
    delay = kFirstIcon + kNextIcon * static_cast<float>(icon);
    Run(Fly(MakeIcon(), delay, playSoundEff));
  }
  if (endCallBack) Run(engine::After(delay, std::move(endCallBack)));
  Run(ShowCollectEffect(kNextIcon * static_cast<float>(creatItemCounts) + kEffectLag, std::move(name)));

  if (isDouble) {
    doubleIcon->Child(0).SetActive(true);
    doubleIcon->Need<ClipPlayer>().Play(doubleLeft ? "PassCheckIconDoubleIconLeft" : "PassCheckIconDoubleIcon");
  }
  auto& label = countIcon->Need<engine::Text>();
  label.SetText(engine::Format("+{0}", creatItemCounts));
  label.SetAlpha(1);
  countIcon->Need<ClipPlayer>().Play("PassCheckIconCountFly");
}

// Without a map the flight begins beside the entrance, where the template has it.
void PassCheckIconAni::BeginAtWonLevel() {
  const std::vector<Object*> level = scene.Tagged(kWonLevelTag);
  if (level.empty()) return;
  const engine::Vec2 start = engine::PointIn(object, *level.front()), target = tar->Position().XY();
  for (const Ref<Object>& marker : {flyItem, orgincFlyPos}) marker->SetPosition(start);
  middlePos->SetPosition({engine::Lerp(start.x, target.x, kBend), std::max(start.y, target.y) + kArcHeight});
}

Object& PassCheckIconAni::MakeIcon() {
  Object& icon = engine::Instantiate("rewards/FlyingIcon", object, engine::Switched::Off);
  icon.Need<engine::Image>().SetPicture(picture);
  const auto scatter = [this] { return static_cast<float>(scene.looks.Whole(-kPointScatter, kPointScatter + 1)); };
  icon.SetPosition(orgincFlyPos->Position() + engine::Vec3{scatter(), scatter()});
  flyItems.emplace_back(icon);
  return icon;
}

Routine PassCheckIconAni::Fly(Ref<Object> icon, float delyFlyTime, bool playSoundEff) {
  co_await Seconds(delyFlyTime);
  if (!icon) co_return;
  icon->SetActive(true);
  icon->Need<ClipPlayer>().Play("PassCheckIconCollectShow");
  if (playSoundEff) {
    context.sound.PlayAudioEffect("icon_appear");
    context.sound.PlayAudioEffect("icon_collect", kLandingSound);
  }
  co_await Seconds(kHover);
  if (icon) icon->Need<ClipPlayer>().Play("PassCheckIconCollectFly");
  for (float flyTime = 0; icon;) {
    flyTime += engine::kStep * flySpeed;
    if (flyTime >= 1) {
      icon->Destroy();
      co_return landed.Raise();
    }
    const auto curve =
        engine::Path::Bezier({flyItem->Position().XY(), middlePos->Position().XY(), tar->Position().XY()});
    icon->SetPosition(curve(flyTime));
    co_await engine::NextStep{};
  }
}

Routine PassCheckIconAni::ShowCollectEffect(float delay, std::string name) {
  co_await Seconds(delay);
  colloectEff->SetActive(true);
  co_await Seconds(kEffectTime);
  colloectEff->SetActive(false);
  scene.log.Info("icon动画 icon收集特效结束 位置" + name + " ");
}

}  // namespace game
