#include "features/collection/college_double_label.h"

#include "data/all_level_data.h"
#include "data/game_data.h"
#include "data/level_worth.h"
#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "features/collection/collect_activity_services.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/language_mgr.h"
#include "frame/language/lauguage.h"
#include "frame/time/countdown.h"
#include "kit/rewards/preview_ui_form.h"

namespace game {

constexpr int kMultipleText = 2611, kExplanation = 2612;
constexpr engine::Vec2 kBubbleOffset{0, -50};

void CollegeDoubleLabel::Create() { RigisterButtonObjectEvent(object, {this, &CollegeDoubleLabel::Explain}); }

void CollegeDoubleLabel::Init(int lv, LevelBtnEnum levelBtnEnum) {
  const auto& collect = context.Get<CollectActivityServices>();
  const LevelWorth worth = WorthOf(context, levelBtnEnum);
  const bool hard = levelBtnEnum == LevelBtnEnum::Hard || levelBtnEnum == LevelBtnEnum::SuperHard;
  object.SetActive(lv == context.Get<AllLevelData>().CurrentMaxLevel() && collect.IsRunning() &&
                   (hard || worth.doubled));
  if (!object.Active()) return;

  multiple = worth.Total();
  Bind<engine::Image>("Piece").SetPicture(collect.GetCollectActivityDate().Picture());
  Bind<Lauguage>("_Double").SetLauguageID(kMultipleText, multiple);
  auto& clock = Bind<Countdown>("_clock");
  clock.object.SetActive(worth.doubled);
  clock.For(context.inventory.GetData(GameDataEnum::COLLECT_DOUBLE),
            [this, lv, levelBtnEnum] { Init(lv, levelBtnEnum); });
}

void CollegeDoubleLabel::Explain() {
  Click();
  if (auto* form = context.ui.ShowUIForms<PreviewTextUIForm>()) {
    form->Init(PreviewDirection::Down, engine::Format(context.language.GetLanguageStr(kExplanation), multiple),
               form->AnchorAt(object) + kBubbleOffset);
  }
}

}  // namespace game
