#include "features/balloon/hot_air_balloon_ui_form.h"

#include "engine/content/template.h"
#include "engine/core/format.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "features/balloon/hot_air_balloon_item.h"
#include "features/balloon/hot_air_balloon_start_ui_form.h"
#include "features/balloon/names.h"
#include "features/balloon/racer_view.h"
#include "frame/forms/show_form.h"
#include "frame/language/lauguage.h"
#include "kit/rewards/preview_ui_form.h"

namespace game {
namespace {

using Outcome = HotAirBalloonResultEnum;

constexpr int kStages = HotAirBalloonData::kStages;
constexpr int kUndecidedTexts[kStages] = {3312, 3314, 3316};
constexpr int kVictoryTexts[kStages] = {3317, 3317, 3318};
constexpr int kDefeatText = 3319;

}  // namespace

HotAirBalloonScervices& HotAirBalloonUIForm::Race() const { return context.Get<HotAirBalloonScervices>(); }

void HotAirBalloonUIForm::Create() {
  WhileShown(ProConst::MESSAGE_HOT_AIR_BALLOON_UPDATE, [this] { Animation(); });
  lanes = object.All<HotAirBalloonItem>();
  for (HotAirBalloonItem* lane : lanes) {
    lane->claim = [this] {
      if (!Race().AwaitsClaim()) return;
      HandOver();
      ClaimBalloonStage(context);
    };
  }
  OnButton("_Close", [this] { CloseUIForm(); });
  OnButton("_Introduce", [this] {
    ShowForm<HotAirBalloonTutorialUIForm>(context, [&context = context, next = HandOver()] {
      auto* race = context.ui.ShowUIForms<HotAirBalloonUIForm>();
      if (race == nullptr) return;
      race->continuation = next;
      race->Animation();
    });
  });
  for (int stage = 0; stage < kStages; ++stage) {
    const std::string box = engine::Format("Head/Boxes/_Box{0}", stage + 1);
    OnButton(box, [this, box, stage] {
      PreviewUIForm::Show(Bind(box), PreviewDirection::Down, Race().GiftOf(stage), kRacingPreview);
    });
  }
}

void HotAirBalloonUIForm::ShowAndAnimate(Context& context, Action action) {
  if (auto* form = ShowForm<HotAirBalloonUIForm>(context, action)) return form->Animation();
  if (action) action();
}

void HotAirBalloonUIForm::Display() {
  EventForm::Display();
  DrawTime();
}

void HotAirBalloonUIForm::Hiding() {
  EventForm::Hiding();
  windowEnd.Stop();
}

void HotAirBalloonUIForm::OnClose() {
  if (!MustClaim()) CloseUIForm();
}

bool HotAirBalloonUIForm::MustClaim() const { return Race().WindowHasEnded() && Race().AwaitsClaim(); }

void HotAirBalloonUIForm::Init(Action action) {
  continuation = std::move(action);
  StopRoutines();
  Bind("_Circle").SetActive(true);
  Bind("_Subtitle").SetActive(false);
  const int stage = Race().GetHotAirBalloonData().Stage;
  for (const char* byStage : {"Skies", "Marks"}) {
    for (engine::Object* part : Bind(byStage).Children()) part->SetActive(part->Index() == stage);
  }
  DrawTexts();
  DrawTime();
  DrawHeights();
  FillLanes();
}

void HotAirBalloonUIForm::DrawTexts() {
  const int stage = Race().GetHotAirBalloonData().Stage;
  const Outcome result = Race().Is(HotAirBalloonEnum::Query) ? Outcome::None : Race().Result();
  const int subtitle = result == Outcome::Victory ? kVictoryTexts[stage] : kUndecidedTexts[stage];
  Bind<Lauguage>("_Title").SetLauguageID(StageTitle(stage));
  Bind<Lauguage>("_Subtitle").SetLauguageID(result == Outcome::Fail ? kDefeatText : subtitle);
  Bind("_Close").SetActive(!MustClaim());
  Bind("_Introduce").SetActive(!Race().WindowHasEnded() || result == Outcome::None);
}

// A decided stage shows "Finished", but the window's end still changes its buttons.
void HotAirBalloonUIForm::DrawTime() {
  const engine::UtcTime end = Race().GetHotAirBalloonData().endTime;
  const bool decided = Race().Is(HotAirBalloonEnum::Receive) || Race().Is(HotAirBalloonEnum::None);
  Bind<Countdown>("Timer").For(decided ? 0 : SecondsUntil(context.time, end));
  if (Race().WindowHasEnded() || !object.Active()) return;
  windowEnd.At(end, [this] { Animation(); });
}

// A mark for each win but the last, which leads to the summit.
void HotAirBalloonUIForm::DrawHeights() {
  engine::Object& heights = Bind("Heights");
  while (heights.ChildCount() > 0) heights.Child(0).Destroy();
  for (int wins = 1; wins < Race().Target(); ++wins) {
    engine::Object& mark = engine::Instantiate("events/balloon/Height", heights);
    const float height = HotAirBalloonItem::Height(wins, Race().Target());
    engine::Rect::Of(mark).SetAnchors(engine::Anchors::At({0.5f, height}));
    for (engine::Text* number : mark.All<engine::Text>()) number->SetText(engine::ToText(wins));
  }
}

void HotAirBalloonUIForm::FillLanes() {
  HotAirBalloonScervices& race = Race();
  const HotAirBalloonData& record = race.GetHotAirBalloonData();
  const std::vector<std::string> keys = LaneKeys(record.PersonHotAirBalloonData, OwnPublicId(context), lanes.size());
  for (size_t i = 0; i < lanes.size(); ++i) {
    const auto* shown = i < keys.size() ? race.GetOldPersonHotAirBalloonData().Find(keys[i]) : nullptr;
    if (shown == nullptr) {
      lanes[i]->Hide();
      continue;
    }
    lanes[i]->Init(keys[i], record.Stage, race.Target(), *shown,
                   {.leads = race.OldRanking(keys[i]) == 1, .wins = race.Winner() == keys[i]});
  }
}

void HotAirBalloonUIForm::Animation() {
  HotAirBalloonScervices& race = Race();
  Bind("_Circle").SetActive(false);
  Bind("_Subtitle").SetActive(true);
  if (race.Is(HotAirBalloonEnum::None)) return;
  DrawTexts();
  DrawTime();

  const HotAirBalloonData& record = race.GetHotAirBalloonData();
  const std::vector<std::string> keys = LaneKeys(record.PersonHotAirBalloonData, OwnPublicId(context), lanes.size());
  for (size_t i = 0; i < keys.size(); ++i) {
    const auto* known = record.PersonHotAirBalloonData.Find(keys[i]);
    const HotAirBalloonItem::Standing standing{.leads = race.NewRanking(keys[i]) == 1,
                                               .wins = race.Winner() == keys[i]};
    if (!lanes[i]->Shows(keys[i])) lanes[i]->Init(keys[i], record.Stage, race.Target(), {}, standing);
    const bool arrives = lanes[i]->Animation(known ? *known : PersonHotAirBalloonData(), standing);
    if (arrives && standing.wins && race.Result() == Outcome::Fail) Run(LoseOnArrival());
  }
  race.RecordedData();
  race.EndPopUp();
}

engine::Routine HotAirBalloonUIForm::LoseOnArrival() {
  co_await engine::Seconds(HotAirBalloonItem::kArrivalTime);
  HandOver();
  OfferNextRace(context);
}

}  // namespace game
