#include "deriz/display/cover_ui.h"

#include "deriz/display/display_look.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/messager.h"

namespace deriz {

EliminateCoverUI::EliminateCoverUI(LevelRun& run, engine::Object& root, const engine::Camera& maskCamera,
                                   const DisplayLook& look)
    : DisplayPart(run, root),
      lessons(run, root.Need("tutoral"), maskCamera),
      boosters(run, root.Need("uiPropMask"), maskCamera),
      basket(run, root.Need("basket")),
      look(look) {
  auto& banner = root.Need<EliminateMessager>("levelComplete");
  banner.Forward("OnLevelCompleteAnimaDone", [this] { OnLevelCompleteAnimaDone(); });
  Keep(run.outcome.won.On([this] {
    PlayLevelCompleteAnimation();
    PlayTapToContinue();
  }));
  Keep(run.outcome.bonusEnded.On([this] {
    OnLevelCompleteAnimaDone();
    HideTapToContinue();
  }));
}

void EliminateCoverUI::PlayLevelCompleteAnimation() const {
  WriteLanguageText("levelComplete/banner/Text", look.levelCompleteLanguageID);
  Show("levelComplete", /*shown=*/true);
  run.PlaySound(EliminateSoundType::PromptBannerDownShow, /*timeControl=*/false);
}

void EliminateCoverUI::PlayTapToContinue() const {
  if (!run.settings.tapToContinueEnable || !run.settings.tapToContinueShow) return;
  WriteLanguageText("tapToContinue/Text", look.tapToContinueLanguageID);
  Show("tapToContinue", /*shown=*/true);
}

}  // namespace deriz
