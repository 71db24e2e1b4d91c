#include <cctype>

#include "app/app.h"
#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "engine/draw/drawing.h"
#include "engine/ui/inspect.h"
#include "engine/ui/text.h"
#include "engine/ui/text_flaws.h"
#include "features/calendar/daily_bonus_reward_animation_ui_form.h"
#include "kit/rewards/older_reward_forms.h"
#include "kit/rewards/reward_animation_ui_form.h"
#include "tests/pilot/pilot.h"

namespace pilot {
namespace {

// A name that begins with a capital is that of a form, with perhaps a dash and more after it.
void NeedItsForm(const Pilot& pilot, const std::string& name) {
  if (!std::isupper(static_cast<unsigned char>(name.front()))) return;
  const std::string form = name.substr(0, name.find('-'));
  const auto isIt = [&](const game::BaseUIForm* shown) { return shown->Name() == form; };
  if (std::ranges::none_of(pilot.app.ui.VisibleForms(), isIt)) {
    throw std::runtime_error(form + " is not shown; a picture's own name begins with a small letter");
  }
}

void Picture(const Pilot& pilot, const std::string& name) {
  NeedItsForm(pilot, name);
  for (engine::Text* text : engine::VisibleTexts(pilot.scene.root)) {
    const std::string words = engine::Join(engine::Split(text->GetText(), '\n'), " ");
    const std::string_view flaw = FlawOf(*text);
    if (!flaw.empty()) pilot.Say(engine::Format("flaw: {0}\t{1}\t{2}", flaw, text->object.Path(), words));
  }
  if (!pilot.options.pictures.empty()) pilot.scene.drawing.Screenshot(pilot.options.pictures + name + ".png");
}

// These have no feature that opens them.
void ShowSpareForm(const Pilot& pilot, const std::string& name, int gift) {
  using namespace game;
  UIMgr& ui = pilot.app.ui;
  std::vector<GiftItemType> items;
  for (const auto& [key, item] : pilot.app.context.Get<GiftConfigureData>().ContentOf(gift)) items.push_back(item);
  if (name == "RewardUIForm") return ui.ShowUIForms<RewardUIForm>()->Init(gift, "spindouble");
  if (name == "RewardChestUIForm") return ui.ShowUIForms<RewardChestUIForm>()->Starbox(gift, "starrewards");
  if (name == "RewardOptimizationUIForm") return ui.ShowUIForms<RewardOptimizationUIForm>()->Giftbox(gift);
  if (name == "RewardAnimationUIForm") return ui.ShowUIForms<RewardAnimationUIForm>()->InitPorp(items, [] {});
  if (name != "DailyBonusRewardAnimationUIForm") throw std::runtime_error(name + " takes no gift");
  ui.ShowUIForms<DailyBonusRewardAnimationUIForm>()->Init(items, [] {});
}

}  // namespace

void LearnPictureWords(Pilot& pilot) {
  pilot.Learn("picture NAME", [&](Arguments a) { Picture(pilot, a[0]); });
  pilot.Learn("show FORM GIFT", [&](Arguments a) { ShowSpareForm(pilot, a[0], Whole(a[1])); });
  pilot.Learn("shot FILE", [&](Arguments a) { pilot.scene.drawing.Screenshot(a[0]); });
}

}  // namespace pilot
