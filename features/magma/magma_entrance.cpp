#include "features/magma/magma_entrance.h"

#include "engine/ui/image.h"
#include "features/magma/magma_forms.h"
#include "features/magma/magma_ui_form.h"
#include "frame/forms/show_form.h"

namespace game {
namespace {

using State = MagmaActivityEnum;

constexpr float kEmptyFill = 0.1f, kFillOfAllSteps = 0.8f;

}  // namespace

void MagmaEntrance::Refresh() {
  const MagmaActivityData& run = context.Get<MagmaActivityServices>().GetMagmaActivityData();
  const State state = run.magmaActivityEnum;
  SetShown(state != State::None);
  SetRedDot(state == State::Join);
  Bind("_scheduleBG").SetActive(state == State::Open);
  Bind<engine::Image>("_schedule").fill =
      kEmptyFill + kFillOfAllSteps * static_cast<float>(run.level) / MagmaActivityData::kSteps;
  countdown->Until(state == State::Fail ? run.CDDateTime : run.EndDateTime);
}

void MagmaEntrance::OnEntrance() {
  const State state = context.Get<MagmaActivityServices>().GetMagmaActivityData().magmaActivityEnum;
  if (state == State::Join) ShowForm<MagmaStartUIForm>(context);
  if (state == State::Open) ShowForm<MagmaUIForm>(context, nullptr, MagmaActivityVictoryOrFailEnum::None);
  if (state == State::Fail) ShowForm<MagmaFailUIForm>(context);
}

}  // namespace game
