#include "levelflow/entry/play_form.h"

#include "data/excel_mgr.h"
#include "data/sheets/levels.h"
#include "features/collection/college_double_label.h"
#include "features/ladder/level_front_third_order_activity.h"
#include "features/trophy/competition_services.h"
#include "frame/sound_mgr.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/entry/level_front_prop.h"
#include "levelflow/level_in_play.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

constexpr float kPlayBesideVideo = 280;

}  // namespace

void PlayForm::Create() {
  window = Bind<DifficultyPanel>("Window");
  Target = Bind("_Target");
  ladder = Bind<LevelFrontThirdOrderActivity>("_LevelFrontThirdOrderActivity");
  SweepingCoins = Bind("_SweepingCoins");
  doubleLabel = Bind<CollegeDoubleLabel>("_CollegeDoubleLabel");
  PropList = Bind<PropSlots>("PropSlots");
  closeButton = Bind("_Close");
  playButton = Bind("_Play");
  ADPlay = Bind("_ADPlay");
  OnTap(*playButton, [this] { Play(); });
  OnTap(*ADPlay, [this] { PlayWithVideo(); });
}

void PlayForm::Open() const {
  context.sound.PlayAudioEffect("UI_PopUp");
  PropList->Init();
}

void PlayForm::WatchVideo(const char* placement) {
  ShowVideo(placement, [this] {
    if (IsShown()) OnVideoRewarded();
  });
}

int PlayForm::NoteStage() const {
  CompetitionServices& competition = context.Get<CompetitionServices>();
  TemporaryData& run = context.Get<LevelInPlay>().data;
  run.RecordInClearanceLevel = competition.GetCompetitionServicesData().level;
  run.InClearanceLevel = competition.GetLevel();
  const auto* stage = context.tables.Get<CompetitionLevel::Sheet1>(run.InClearanceLevel);
  return stage ? stage->level : 0;
}

bool PlayForm::ShowLadder(bool animated) const {
  ThirdOrderActivityServices& event = context.Get<ThirdOrderActivityServices>();
  const bool climbing = event.IsStart();
  Target->SetActive(!climbing);
  ladder->object.SetActive(climbing);
  if (climbing) ladder->Stage(event.GetStage(), animated);
  return climbing;
}

bool PlayForm::Difficulty(LevelBtnEnum btnEnum, int lv, int titleID) const {
  if (btnEnum < LevelBtnEnum::Normal || btnEnum > LevelBtnEnum::GoldLevels) return false;
  window->SetDifficultyPopup(btnEnum);
  window->SetTitle(titleID, lv);
  PropList->SetCaption(btnEnum);
  SweepingCoins->SetActive(btnEnum == LevelBtnEnum::GoldLevels);
  return true;
}

void PlayForm::OfferPlayWithVideo(const char* placement, bool allowed) const {
  const bool ready = context.Get<AdvertisingServices>().HasVideo(placement);
  OfferVideo(*ADPlay, *playButton, placement, ready && allowed, kPlayBesideVideo);
}

LevelProps PlayForm::TakeChosenProps(bool watchedVideo, std::string_view reason) const {
  return TakeProps(context, PropList->Chosen(), watchedVideo, reason);
}

}  // namespace game
