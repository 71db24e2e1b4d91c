#include "levelflow/continues/level_resurrecl_show.h"

#include "engine/core/scene.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "frame/language/lauguage.h"
#include "levelflow/continues/continues.h"
#include "levelflow/continues/resurrection_services.h"

namespace game {
namespace {

constexpr int kMoreMovesText = 132;
constexpr float kMovesScale = 0.7f;

void ShowAmount(engine::Object& slot, std::string_view sign, int amount) {
  slot.SetActive(true);
  slot.Need<engine::Text>("Amount").SetText(engine::Format("{0}{1}", sign, amount));
}

}  // namespace

void LevelResurreclShow::Create() {
  PoprItem = Bind("_PoprItem");
  ExtraSteps = Bind("_ExtraSteps");
  ExtraStepsText = Bind("_ExtraStepsText");
  ExtraStepsPath = Bind("_ExtraStepsPath");
  ShowSetpDescribe = Bind<Lauguage>("_ShowSetpDescribe");
}

void LevelResurreclShow::Init(const GiftContent& giftData) {
  StopRoutines();
  object.SetActive(true);
  ExtraStepsText->SetActive(false);
  for (engine::Object* slot : PoprItem->Children()) slot->SetActive(false);
  PoprItem->Child(0).SetScale(kMovesScale);

  int next = 1;
  for (const auto& [id, item] : giftData) {
    if (item.typeID == GameDataEnum::AddSteps || next == PoprItem->ChildCount()) continue;
    engine::Object& slot = PoprItem->Child(next++);
    ShowAmount(slot, "X", item.num);
    auto& icon = slot.Need<engine::Image>("Icon");
    icon.SetPicture(item.typeID == GameDataEnum::PLANES ? bee : item.Path);
    icon.SetNativeSize();
  }

  const GiftItemType* moves = MovesOf(giftData);
  if (moves == nullptr) return;
  ShowMoves(moves->num);
  if (const int extra = context.Get<ResurrectionServices>().GetExtraSteps(); extra > 0) {
    Run(AddExtraSteps(moves->num, extra));
  }
}

void LevelResurreclShow::ShowMoves(int moves) {
  ShowAmount(PoprItem->Child(0), "+", moves);
  ShowSetpDescribe->SetLauguageID(kMoreMovesText, moves);
}

engine::Routine LevelResurreclShow::AddExtraSteps(int moves, int extra) {
  const engine::Hold blocker = OccludeUIForm::Block(context, "LevelResurreclShow");
  scene.tweens.Stop(*ExtraStepsText);
  ExtraStepsText->SetPosition({});
  ShowAmount(*ExtraStepsText, "+", extra);
  co_await engine::Seconds(ExtraSteps->Need<engine::ClipPlayer>().Play("ExtraSteps"));

  std::vector<engine::Vec3> points(1);
  for (const engine::Object* point : ExtraStepsPath->Children()) points.emplace_back(PointIn(*ExtraSteps, *point), 0);
  points.emplace_back(PointIn(*ExtraSteps, PoprItem->Child(0)), 0);
  const engine::Handle flight =
      engine::Sequence(object).Follow(*ExtraStepsText, engine::Path::CatmullRom(points), ExtraStepsPathTiem).Go();
  co_await flight;

  ExtraStepsText->SetActive(false);
  ShowMoves(moves + extra);
  PoprItem->Child(0).Need<engine::ClipPlayer>().Play("bump");
}

}  // namespace game
