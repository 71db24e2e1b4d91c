#include "deriz/display/display_part.h"

#include "deriz/manager/level_run.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"

namespace deriz {

DisplayPart::DisplayPart(LevelRun& run, engine::Object& root) : root(root), run(run), routines(run.scene, &root) {}

void DisplayPart::Show(std::string_view path, bool shown) const { root.Need(path).SetActive(shown); }

void DisplayPart::Write(std::string_view path, std::string_view text) const {
  root.Need<engine::Text>(path).SetText(text);
}

void DisplayPart::WriteLanguageText(std::string_view path, int languageId) const {
  Write(path, run.host.GetLocalizationTextByID(languageId));
}

void DisplayPart::OnTap(std::string_view path, std::function<void()> handler) {
  Keep(root.Need<engine::Button>(path).tapped.On(std::move(handler)));
}

void DisplayPart::ShowByDifficulty(std::string_view normal, std::string_view hard, std::string_view superHard) const {
  if (run.difficulty == LevelDifficulty::NotSet) return;
  const std::string_view looks[] = {normal, hard, superHard};
  for (const std::string_view look : looks) Show(look, look == looks[static_cast<int>(run.difficulty)]);
}

void Pulse(engine::Object& object) {
  if (object.Active()) object.Need<engine::ClipPlayer>().Play("heart_beat");
}

}  // namespace deriz
