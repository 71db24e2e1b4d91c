#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/core/hold.h"
#include "engine/core/object.h"
#include "engine/core/routines.h"

namespace deriz {

class LevelRun;

// One piece of what a level shows around its board. It binds a branch of the template "eui" to the level's models and
// follows their changes. It decides nothing, so a level plays the same with and without it.
class DisplayPart {
 public:
  DisplayPart(LevelRun& run, engine::Object& root);

  engine::Object& root;

 protected:
  ~DisplayPart() = default;

  void Keep(engine::Hold subscription) { subscriptions.push_back(std::move(subscription)); }

  // Paths begin at `root`.
  void Show(std::string_view path, bool shown) const;
  void Write(std::string_view path, std::string_view text) const;
  void WriteLanguageText(std::string_view path, int languageId) const;
  void OnTap(std::string_view path, std::function<void()> handler);
  // Shows the one that belongs to the level's difficulty and hides the others; two may be the same.
  void ShowByDifficulty(std::string_view normal, std::string_view hard, std::string_view superHard) const;

  LevelRun& run;
  engine::Routines routines;

 private:
  std::vector<engine::Hold> subscriptions;
};

// Makes a counter swell for a moment, unless it is hidden.
void Pulse(engine::Object& object);

}  // namespace deriz
