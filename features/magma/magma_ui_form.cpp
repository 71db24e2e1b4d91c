#include "features/magma/magma_ui_form.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "features/magma/magma_forms.h"
#include "features/magma/magma_pieces.h"
#include "frame/forms/show_form.h"
#include "frame/language/lauguage.h"
#include "frame/resources/resources_mgr.h"
#include "kit/guide/guide_mrg.h"
#include "kit/people/head_item.h"

namespace game {
namespace {

using engine::Object;
using engine::Sequence;
using engine::Vec2;
using Outcome = MagmaActivityVictoryOrFailEnum;

constexpr int kLastStep = MagmaActivityData::kSteps;
constexpr int kWinsToGoText = 3521, kMadeItText = 3522;
constexpr int kFullCrowd = 12, kFewPlayers = 4;
constexpr int kFallers = 3, kFallersAmongFew = 2, kFewLeft = 9;
constexpr float kCountTime = 1, kHopTime = 0.4f, kHopHeight = 100;

float TurnOf(int index) { return 0.7f + 0.05f * static_cast<float>(index); }

float Fifths(int count) { return 0.2f * static_cast<float>(count); }

engine::Path CycleLines(Vec2 from, Vec2 over, Vec2 to) {
  constexpr int kSegments = 50;
  const auto curve = engine::Path::Bezier({from, over, to});
  std::vector<engine::Vec3> points;
  for (int i = 0; i <= kSegments; ++i) points.push_back(curve(static_cast<float>(i) / kSegments));
  return engine::Path::Polyline(std::move(points));
}

MagmaActivityData AtStep(MagmaActivityData run, int step) {
  run.level = std::clamp(step, 0, kLastStep);
  return run;
}

}  // namespace

void MagmaUIForm::Create() {
  rocks = object.All<MagmaRock>();
  std::ranges::sort(rocks, {}, [](const MagmaRock* rock) { return rock->object.Name(); });
  OnButton("_Close", [this] { OnClose(); });
  OnButton("_Introduce", [this] { Explain(); });
  RigisterButtonObjectEvent(Bind("TapArea"), [this] { OnClose(); });
}

void MagmaUIForm::Hiding() {
  EventForm::Hiding();
  Clear();
}

// The last climb must reach the finish form, which ends the run.
void MagmaUIForm::OnClose() {
  if (!lastClimb) CloseUIForm();
}

void MagmaUIForm::Init(Action action, Outcome outcome) {
  const auto& challenge = context.Get<MagmaActivityServices>();
  const MagmaActivityData &record = challenge.GetMagmaActivityData(), &snapshot = challenge.GetOldMagmaActivityData();
  const MagmaActivityData current = AtStep(record, record.level);
  const bool lost = outcome == Outcome::Fail, won = outcome == Outcome::Victory;
  const MagmaActivityData shown =
      lost ? AtStep(snapshot, snapshot.level) : AtStep(record, record.level - (won ? 1 : 0));
  continuation = std::move(action);
  lastClimb = won && current.level == kLastStep;
  Clear();

  Bind<Countdown>("Timer").Until(current.EndDateTime);
  Bind("_BG1").SetActive(!lost);
  Bind("_BG2").SetActive(lost);
  for (const char* button : {"_Close", "_Introduce"}) Bind(button).SetActive(!lastClimb);
  Bind("TapArea").SetActive((lost || won) && !lastClimb);
  Show(shown.level, shown.PlayersLeft(shown.level));
  ShowHead(shown);
  ShowRock(shown.level);
  if (won) VictoryCollectAnimations(current, shown);
  if (lost) FailCollectAnimations(shown);
  context.Get<GuideMrg>().IsStartGuide(Name());
}

int MagmaUIForm::HeadNum(const MagmaActivityData& run) {
  const int left = run.PlayersLeft(run.level);
  return left > kFewPlayers ? kFullCrowd - run.level : left;
}

void MagmaUIForm::Show(int step, int players) {
  Bind<engine::Text>("_LevelNum").SetText(engine::Format("{0}/{1}", step, kLastStep));
  Bind<Lauguage>("_LevelNumIntroduce").SetLauguageID(step == kLastStep ? kMadeItText : kWinsToGoText, kLastStep - step);
  Bind<engine::Text>("_PlayerNum").SetText(engine::Format("{0}/{1}", players, MagmaActivityData::kPlayers));
}

void MagmaUIForm::ShowHead(const MagmaActivityData& run) {
  Object& crowd = Bind("Crowd");
  for (int i = 0; i < HeadNum(run); ++i) {
    Object* avatar = context.resources.LoadAsset(avatarTemplate, /*isCatch=*/true, crowd);
    if (avatar == nullptr) break;
    const Object& slot = Bind("_rockPos").Child(run.level).Child(i);
    avatar->SetIndex(0);
    if (i == 0) avatar->SetName("Player");  // for the guide
    avatar->SetPosition(engine::PointIn(crowd, slot));
    avatar->SetScale(slot.Scale());
    HeadItem& head = *avatar->All<HeadItem>().at(0);
    const MagmaActivityHaed rival = run.Rival(i);
    i == 0 ? head.Init(/*redDot=*/false) : head.Init(rival.sprite, rival.headRect);
    headItems.emplace_back(avatar->Need<MagmaHeadItem>());
  }
  RebaseSortingOrders();
}

void MagmaUIForm::ShowRock(int step) {
  for (int i = 0; i < std::ssize(rocks); ++i) {
    if (i < step - 1) {
      rocks[i]->Hide();
    } else {
      rocks[i]->Display();
    }
  }
}

void MagmaUIForm::VictoryCollectAnimations(const MagmaActivityData& current, const MagmaActivityData& old) {
  const int step = current.level, left = current.PlayersLeft(step);
  const auto count = [this, from = old.level, step, before = old.PlayersLeft(old.level), left](float share) {
    const auto between = [share](int a, int b) { return static_cast<int>(static_cast<float>(a) + share * (b - a)); };
    Show(between(from, step), between(before, left));
  };
  Sequence(object)
      .Number(0, 1, kCountTime, count)
      .Then([this] { Bind("_effect_huoshan_guanka").SetActive(true); })
      .Go();

  // However few are shown, the player is not among those who fall.
  const int n = static_cast<int>(headItems.size());
  const int survivors = std::max(n - (left > kFewLeft ? kFallers : kFallersAmongFew), std::min(n, 1));
  for (int i = 0; i < survivors; ++i) Hop(*headItems[i], step, i, TurnOf(i));
  for (int i = survivors; i < n; ++i) Drop(*headItems[i], step, n - 1 - i, TurnOf(survivors));
  SinkRockOf(old.level, Fifths(survivors));
  if (lastClimb) Sequence(object).Wait(Fifths(n) + 1).Then([this] { Finish(); }).Go();
}

void MagmaUIForm::FailCollectAnimations(const MagmaActivityData& old) {
  const int n = static_cast<int>(headItems.size()), fallers = std::min(kFallers, n);
  for (int i = 0; i < fallers; ++i) Drop(*headItems[i], old.level, i, TurnOf(n - fallers));
  for (int i = fallers; i < n; ++i)
    Hop(*headItems[i], std::min(old.level + 1, kLastStep), i - fallers, TurnOf(i - fallers));
  SinkRockOf(old.level, TurnOf(n - fallers));
}

void MagmaUIForm::Hop(MagmaHeadItem& avatar, int step, int slot, float delay) {
  avatar.Victory(delay);
  Carry(avatar, Bind("_rockPos").Child(step).Child(slot), delay);
}

void MagmaUIForm::Drop(MagmaHeadItem& avatar, int step, int point, float delay) {
  avatar.Failure(delay);
  Carry(avatar, Bind("_Falling").Child(step).Child(point), delay);
}

void MagmaUIForm::Carry(MagmaHeadItem& avatar, const Object& to, float delay) {
  Object& carried = avatar.object;
  const Vec2 start = carried.Position().XY(), end = engine::PointIn(*carried.Parent(), to);
  const engine::Path path = CycleLines(start, (start + end) / 2 + Vec2{0, kHopHeight}, end);
  Sequence(carried).Wait(delay).Follow(carried, path, kHopTime, engine::Ease::InOutQuad).Go();
}

void MagmaUIForm::SinkRockOf(int step, float delay) {
  if (step > 0) Sequence(object).Wait(delay).Then([rock = rocks.at(step - 1)] { rock->Falling(); }).Go();
}

void MagmaUIForm::Finish() {
  ShowForm<MagmaRewardUIForm>(context, [&challenge = context.Get<MagmaActivityServices>(), next = HandOver()] {
    // The end of the day may have ended the run meanwhile.
    if (challenge.GetMagmaActivityData().magmaActivityEnum == MagmaActivityEnum::Open) challenge.End();
    if (next) next();
  });
}

void MagmaUIForm::Explain() {
  const bool shown = ShowForm<MagmaTutorialUIForm>(context, [form = engine::Ref(this)] {
    if (form) form->object.SetActive(true);
  });
  object.SetActive(!shown);
}

void MagmaUIForm::Clear() {
  scene.tweens.Stop(object);
  Bind("_effect_huoshan_guanka").SetActive(false);
  for (const auto& avatar : std::exchange(headItems, {})) {
    if (avatar) avatar->object.Destroy();
  }
}

}  // namespace game
