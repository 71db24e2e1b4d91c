#include "features/war/regimental_warfare_reward_ui_form.h"

#include "data/gift_configure_data.h"
#include "engine/content/template.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "frame/sound_mgr.h"
#include "kit/rewards/item_cell.h"
#include "kit/rewards/reward_animation_ui_form2.h"

namespace game {

constexpr float kMaskAlpha = 0.8f, kHintFrom = 0.5f, kHintSeconds = 0.2f;

void RegimentalWarfareRewardUIForm::Create() {
  mask = Bind("_Mask");
  OnButton("_TapToContinueBtn", [this] { Run(FlyRewards()); });
}

void RegimentalWarfareRewardUIForm::Init(int id, const engine::Object& obj, std::function<void()> action) {
  Init(GiftData{.Content = context.Get<GiftConfigureData>().ContentOf(id)}, obj, std::move(action));
}

void RegimentalWarfareRewardUIForm::Init(const GiftData& giftData, const engine::Object& obj,
                                         std::function<void()> action) {
  if (giftData.Content.empty()) throw std::invalid_argument("the war's prize has no item");
  item = giftData.Content.begin()->second;
  arrived = std::move(action);
  if (copy) copy->Destroy();
  copy = engine::Instantiate(cellTemplate, object);
  copy->Need<ItemCell>().ShowIcon(item, UnitEnum::Racing);
  copy->SetPosition(engine::PointIn(object, obj));
  copy->SetScale(obj.Scale());
  StopRoutines();
  Run(Present());
}

engine::Routine RegimentalWarfareRewardUIForm::Present() {
  engine::Object &hint = Bind("_TapToContinue"), &button = Bind("_TapToContinueBtn"), &anchor = Bind("_Reward");
  hint.SetActive(false);
  button.SetActive(false);
  context.sound.PlayAudioEffect("UI_BuyProps");
  Bind<engine::ClipPlayer>("_Title").Play("An_RewardTitle");
  auto& shade = mask->Need<engine::Image>();
  engine::Color clear = shade.GetColor();
  clear.a = 0;
  shade.SetColor(clear);

  std::vector<engine::Vec3> points{copy->Position()};
  for (const engine::Object* point : Bind("_Path").Children()) points.push_back(point->Position());
  points.push_back(anchor.Position());
  co_await engine::Sequence(object)
      .Fade(*mask, kMaskAlpha, maskFadeIn)
      .With()
      .Follow(*copy, engine::Path::CatmullRom(points), maskFadeIn)
      .With()
      .Scale(*copy, anchor.Scale(), maskFadeIn)
      .Go();

  hint.SetActive(true);
  hint.SetScale(kHintFrom);
  const engine::Vec2 whole{1, 1};
  co_await engine::Sequence(object).Scale(hint, whole, kHintSeconds).Go();
  button.SetActive(true);
}

engine::Routine RegimentalWarfareRewardUIForm::FlyRewards() {
  Bind("_TapToContinueBtn").SetActive(false);
  Bind<engine::ClipPlayer>("_Title").Play("leave");
  co_await engine::Sequence(object).Fade(*mask, 0, maskFadeIn).Go();
  const RewardAnimationData flight{item, copy};
  RewardAnimationUIForm2::Fly(context, std::span(&flight, 1), std::exchange(arrived, nullptr));
  copy->Destroy();
  CloseUIForm();
}

}  // namespace game
