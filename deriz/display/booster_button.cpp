#include "deriz/display/booster_button.h"

#include "deriz/manager/boosters.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/pages.h"
#include "engine/core/format.h"
#include "engine/motion/clip_player.h"

namespace deriz {
namespace {

using Badge = Boosters::Badge;

constexpr int kFreeLabel = 539;

constexpr std::pair<Badge, std::string_view> kBadges[] = {
    {Badge::Locked, "background/lock"}, {Badge::Tutorial, "free"}, {Badge::FreeTime, "infinite"},
    {Badge::Count, "numberBG"},         {Badge::Buy, "add"},
};

}  // namespace

BoosterButton::BoosterButton(LevelRun& run, engine::Object& root, PropType propType)
    : DisplayPart(run, root), propType(propType) {
  ShowByDifficulty("background/normal", "background/hard", "background/hard");
  WriteLanguageText("free/freeText", kFreeLabel);
  ChangePropCountShow();

  OnTap("", [this] {
    this->run.boosters.OnButtonClicked(this->propType);
    if (engine::Object& lock = this->root.Need("background/lock"); lock.Active()) {
      lock.Need<engine::ClipPlayer>().Play("refuse");
    }
  });
  Keep(run.boosters.changed.On([this] { ChangePropCountShow(); }));
  Keep(run.pages.started.On([this](EliminatePage&) { ChangePropCountShow(); }));
  Keep(run.tutorial.hidden.On([this] { ChangePropCountShow(); }));
  Keep(run.boosters.freeTimeFell.On([this](PropType fallen, int seconds) {
    if (fallen == this->propType) Write("infinite/time", PropFreeTimeText(seconds));
  }));
}

void BoosterButton::ChangePropCountShow() const {
  const Badge shown = run.boosters.BadgeOf(propType);
  for (const auto& [badge, part] : kBadges) Show(part, badge == shown);
  Write("numberBG/num", engine::ToText(run.boosters.Of(propType).count));

  const bool prompted = run.boosters.Prompted() == propType;
  Show("background/prompt", prompted);
  Show("background/icon", shown != Badge::Locked && !prompted);
}

}  // namespace deriz
