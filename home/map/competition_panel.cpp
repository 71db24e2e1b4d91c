#include "home/map/competition_panel.h"

#include "data/all_level_data.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/sequence.h"
#include "engine/ui/text.h"
#include "features/trophy/competition_services.h"
#include "features/trophy/competition_ui_form.h"
#include "features/trophy/names.h"
#include "frame/constants/topics.h"
#include "frame/forms/show_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/language_mgr.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "levelflow/entry/level_front_ui_form.h"

namespace game {
namespace {

constexpr int kTrophyLevelText = 2811, kRankText = 2812;

}  // namespace

void CompetitionPanel::Init() {
  ReceiveMessage(ProConst::MESSAGE_COMPETITION_RANK_ANIMATOR, this, &CompetitionPanel::CompetitionRankAnimator);
  ReceiveMessage(ProConst::MESSAGE_COMPETITION_UPDATE, this, &CompetitionPanel::ShowCompetition);
  ReceiveMessage(ProConst::MESSAGE_COMPETITION_MAIN_SHOW, this, &CompetitionPanel::ShowCompetition);
  ReceiveMessage(ProConst::MESSAGE_UPDATE_LAUGUAGE, this, &CompetitionPanel::ShowCompetition);
  // News of the group is saved but not announced.
  ReceiveMessage(ProConst::MESSAGE_SAVE_OBJECT_DATA, [this](const SavedObjectData& saved) {
    if (saved.key == ProConst::DATA_COMPETITION) ShowRank();
  });
  RigisterButtonObjectEvent(Bind("CompetitionPlay"), {this, &CompetitionPanel::Play});
  OnButton("CompetitionRank", [this] { ShowForm<CompetitionUIForm>(context, /*endStage=*/false); });
  ShowCompetition();
}

void CompetitionPanel::Play() {
  Click();
  if (auto* form = context.ui.ShowUIForms<LevelFrontUIForm>()) {
    form->CompetitionInit(context.Get<AllLevelData>().CurrentMaxLevel(), {});
  }
}

void CompetitionPanel::ShowCompetition() {
  auto& competition = context.Get<CompetitionServices>();
  const bool active = competition.IsShow();
  for (const char* part : {"CompetitionBG", "CompetitionPlay", "CompetitionRank"}) Bind(part).SetActive(active);
  if (!active) return;

  auto& clock = Bind<engine::Text>("CompetitionRankClock");
  countdown = context.time.HoldTimer(
      context.time.SetCountdown(competition.GetDateTime(), &clock, CountdownEnum::UpperLimitDay, {}));
  ShowRank();
  Bind<engine::Text>("CompetitionPlayText")
      .SetText(context.language.GetNumberedStr(kTrophyLevelText, competition.GetCompetitionServicesData().level));
}

void CompetitionPanel::ShowRank() {
  const int rank = context.Get<CompetitionServices>().GetRank();
  Bind<engine::Text>("CompetitionRankText").SetText(context.language.GetNumberedStr(kRankText, rank));
}

// Timed by a sequence, because the answer must come even if the map is hidden meanwhile.
void CompetitionPanel::CompetitionRankAnimator() {
  scene.log.Info("icon动画开始 位置1Message_Competition_Rank_Animator ");
  engine::Object& animator = Bind("CompetitionRankAnimator");
  animator.SetActive(true);
  engine::Sequence(object)
      .Wait(animator.Need<engine::ClipPlayer>().Play("An_jiangbei_main"))
      .Then([this, &animator] {
        scene.log.Info("icon动画结束 位置1Message_Competition_Rank_Animator ");
        SendMessage(ProConst::MESSAGE_MAIN_ICON_SERVICES);
        animator.SetActive(false);
      })
      .Go();
}

}  // namespace game
