#include "levelflow/give_up/level_resurrecl_collect_tips.h"

#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/language/language_mgr.h"
#include "frame/language/lauguage.h"
#include "levelflow/give_up/loss_list.h"

namespace game {
namespace {

constexpr int kOneLossText = 2601, kTwoLossesText = 2602;
constexpr engine::Vec2 kOvershoot{1.2f, 1.2f};
constexpr float kBeat = 0.1f;
constexpr float kScaleBesideAnother = 0.5f;

}  // namespace

void LevelResurreclCollectTips::Create() {
  Bear = Bind("_Bear");
  cloud = Bind("Cloud");
  speech = Bind<Lauguage>("Speech");
  Magma = Bind("_Magma");
  Balloon = Bind("_Balloon");
  Stage = Bind("_Stage");
  Collect = Bind("_Collect");
  MagmaText = Bind<engine::Text>("_MagmaText");
  BalloonText = Bind<engine::Text>("_BalloonText");
  CollectText = Bind<engine::Text>("_CollectText");
  CollectImage = Bind<engine::Image>("_CollectImage");
}

bool LevelResurreclCollectTips::InitPopUp() {
  for (const auto& panel : {Magma, Balloon, Stage, Collect}) panel->SetActive(false);
  const std::vector<Loss> losses = LossesAtStake(context, leastBalloonLevel);
  if (losses.empty()) return false;

  const bool alone = losses.size() == 1;
  const auto name = [&](const Loss& loss) { return context.language.GetLanguageStr(loss.Language); };
  ExitAnimation();
  speech->SetLauguageID(alone ? kOneLossText : kTwoLossesText, name(losses.front()), name(losses.back()));
  for (const Loss& loss : losses) TurnOn(loss, alone);
  return true;
}

void LevelResurreclCollectTips::TurnOn(const Loss& loss, bool alone) {
  switch (loss.kind) {
    case LossKind::Magma:
      MagmaText->SetText(loss.figure);
      return Magma->SetActive(true);
    case LossKind::Balloon:
      BalloonText->SetText(loss.figure);
      return Balloon->SetActive(true);
    case LossKind::Stage:
      for (engine::Object* stage : Stage->Children()) stage->SetActive(stage->Index() == loss.variant - 1);
      return Stage->SetActive(true);
    case LossKind::Collect:
      Collect->SetScale(alone ? 1 : kScaleBesideAnother);
      CollectImage->SetPicture(engine::Format("Texture/CollectActivity/Deriz{0}", loss.variant));
      CollectText->SetText(loss.figure);
      return Collect->SetActive(true);
  }
}

void LevelResurreclCollectTips::ExitAnimation() {
  entrance.Stop();
  engine::Sequence sequence(object);
  for (const auto& part : {Bear, cloud}) {
    part->SetScale(0);
    sequence.Scale(*part, kOvershoot, kBeat).Scale(*part, {1, 1}, kBeat);
  }
  entrance = sequence.Go();
}

}  // namespace game
