#include "deriz/elements/baby/mini_game.h"

#include <algorithm>
#include <cmath>

#include "deriz/board/pages/page.h"
#include "deriz/board/pages/page_element.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/pages.h"
#include "deriz/presentation/effect_parts.h"
#include "deriz/presentation/pool.h"
#include "deriz/rules/matches.h"
#include "deriz/words/bezier.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/skeleton.h"
#include "engine/sound/sounds.h"
#include "engine/system/input.h"

namespace deriz {
namespace {

using Type = EliminateItemType;
using enum BabyAudio;

constexpr std::string_view kTemplate = "e_minigame", kObjectName = "minigame";
constexpr std::string_view kFlyingCopy = "e_minigame_fly";
constexpr float kGatherSpeed = 5;
constexpr float kCornerShare = 0.3f;
constexpr float kCornerHeight = 1.52f;
constexpr float kFoamGoneSpeed = 5;
constexpr double kSighAfterBottle = 0.7;

constexpr std::string_view babySkinDirtyWholeBody = "stain", babySkinDirtyOnlyDiaper = "clean2";
constexpr std::string_view babySkinOnlyDiaper = "clean", babySkinClothNighty = "clothing";
constexpr std::string_view babySkinClothBearCloth = "bear1", babySkinClothBearSocks = "bear2";
constexpr std::string_view babySkinClothBearHat = "bear3";

constexpr std::string_view babyAnimaNormal = "idle_normal1", babyAnimaNormalUnicorn = "idle_normal2";
constexpr std::string_view babyAnimaNervous = "nervous", babyAnimaUnhappy = "bear_unhappy";
constexpr std::string_view babyAnimaUnhappyTear = "unhappy", babyAnimaCry = "cry";
constexpr BabyGesture babyAnimaHappyClap{"bear_applaud", 2.067f, babyAnimaNormal};
constexpr BabyGesture babyAnimaHappyHandFoot{"bear_happy1", 2.5f, babyAnimaNormal};
constexpr BabyGesture babyAnimaHappyUnicorn{"happy", 3.167f, babyAnimaNormalUnicorn};
constexpr BabyGesture babyAnimaHappy{"happy2", 3.167f, babyAnimaNormal};
constexpr BabyGesture babyAnimaSurprise{"bear_idle_stay", 1.567f, babyAnimaNormal};
constexpr BabyGesture babyAnimaBlink{"bear_single_blink", 1.333f, babyAnimaNormal};
constexpr BabyGesture babyAnimaDrink{"drink_milk", 6.967f, babyAnimaNormal};

// Keeps a page from coming to rest while the baby is being cared for.
class CareInProgress : public PageElement {
 public:
  explicit CareInProgress(EliminateMiniGame& game) : game(game) {}
  bool IsSomethingFlying() override { return game && game->IsBusy(); }

 private:
  engine::Ref<EliminateMiniGame> game;
};

}  // namespace

void EliminateMiniGame::Attach(LevelRun& level) {
  if (!ExistMiniGameTargets(level.data.targets)) return;
  engine::Object* instance = level.pool.GetInstance(kTemplate, level.root);
  if (!instance) return;
  instance->SetName(std::string(kObjectName));
  auto& game = instance->Need<EliminateMiniGame>();
  game.Initialize(level);
  instance->SetActive(false);  // until it has a page to sit on
  game.Keep(level.pages.started.On([&game](EliminatePage& page) {
    game.SitAbove(page);
    game.StartPage();
  }));
}

void EliminateMiniGame::Report(LevelRun& level, Type itemType, std::span<EliminateGrid* const> cells, float delay) {
  engine::Object* instance = IsMiniGameItemType(itemType) ? level.root.Find(kObjectName) : nullptr;
  if (!instance || cells.empty()) return;
  engine::Vec3 sum;
  for (const EliminateGrid* cell : cells) sum += cell->Position();
  instance->Need<EliminateMiniGame>().GenerateAndFly(itemType, sum / static_cast<float>(cells.size()), cells, delay);
}

void EliminateMiniGame::SitAbove(EliminatePage& page) {
  const auto heightOf = [](const EliminateGrid* cell) { return cell->Position().y; };
  const float topRow = heightOf(std::ranges::max(page.AllGrids(), {}, heightOf));
  object.SetWorld(engine::Vec3(0, topRow + GRID_SIDE_SIZE / 2));
  object.SetActive(true);
  page.AddElement(std::make_unique<CareInProgress>(*this));
}

void EliminateMiniGame::Initialize(LevelRun& level) {
  run = &level;
  baby = &object.Need<engine::Skeleton>("baby");

  const auto sulk = [this](std::string_view skin, std::string_view mood) {
    ChangeSkin(skin);
    Loop(mood);
    PlayAudio(BabySob);
  };
  if (run->IsTarget(Type::MiniGameSoap)) {
    sulk(babySkinDirtyWholeBody, babyAnimaNervous);
  } else if (run->IsTarget(Type::MiniGameDiaper)) {
    sulk(babySkinDirtyOnlyDiaper, babyAnimaUnhappyTear);
    ShowEffect("diaperGas");
  } else if (run->IsTarget(Type::MiniGameToyBear)) {
    sulk(babySkinClothBearHat, babyAnimaUnhappy);
  } else {
    ChangeSkin(run->IsTarget(Type::MiniGameClothBearBody) ? babySkinClothNighty : babySkinOnlyDiaper);
    Loop(babyAnimaNormal);
  }
}

void EliminateMiniGame::StartPage() {
  // A page without goals of its own is played for the level's.
  const bool hasOwnGoals = !run->data.pages[run->Page().PageIndex()].targets.empty();
  const bool asked = hasOwnGoals ? run->Page().IsTarget(Type::MiniGameBottle) : run->IsTarget(Type::MiniGameBottle);
  if (asked && !generatedItemType.contains(Type::MiniGameBottle)) WantToDrinkMilk();
}

void EliminateMiniGame::Destroyed() {
  for (const engine::Handle& voice : voices) voice.Stop();
}

// How a thing gets from the board to the baby.

void EliminateMiniGame::GenerateAndFly(Type itemType, engine::Vec3 position, std::span<EliminateGrid* const> itemGrids,
                                       float delay) {
  const Care* care = FindCare(itemType);
  if (!care || !generatedItemType.insert(itemType).second) return;
  inputBar = run->input.Bar();
  std::vector<engine::Vec3> starts;
  for (const EliminateGrid* grid : itemGrids) starts.push_back(grid->Position());
  Run(Journey(*care, position, std::move(starts), delay));
}

engine::Routine EliminateMiniGame::Journey(const Care& care, engine::Vec3 centre, std::vector<engine::Vec3> starts,
                                           float delay) {
  const Busy::Token busy = isBusy.Hold();
  co_await MoveToCenter(care, centre, std::move(starts), delay);

  engine::Object& copy = run->effects.GetEffect(kFlyingCopy, /*shouldActive=*/false);
  SetBodyPicture(copy, PiecePicture(care.itemType, 0));
  copy.SetWorld(centre);
  copy.SetActive(true);
  PlayAudio(DerizSynthetic);
  co_await engine::Seconds(shakeToFlyTime);
  co_await Flying(care, copy);

  const bool wipes = care.itemType == Type::MiniGameSoap || care.itemType == Type::MiniGameTowel;
  PlayPart(copy, "show", wipes ? "wipe" : "hide");
  TakeCare(care);
  co_await AnimatorCountDown(times.*care.lockTime);
  run->effects.ReleaseEffect(copy);
}

engine::Routine EliminateMiniGame::MoveToCenter(const Care& care, engine::Vec3 centre, std::vector<engine::Vec3> starts,
                                                float delay) {
  std::vector<engine::Object*> effects;
  for (const engine::Vec3 start : starts) {
    engine::Object& effect = run->effects.GetEffect(care.gatherEffect, /*shouldActive=*/false);
    effect.SetWorld(start);
    effect.SetActive(true);
    effects.push_back(&effect);
  }
  if (delay > 0) co_await engine::Seconds(delay);
  for (float rate = 0; rate < 1; rate += engine::kStep * kGatherSpeed) {
    for (size_t i = 0; i < starts.size(); ++i) effects[i]->SetWorld(engine::Lerp(starts[i], centre, rate));
    co_await engine::NextStep{};
  }
  for (engine::Object* effect : effects) run->effects.ReleaseEffect(*effect);
}

engine::Routine EliminateMiniGame::Flying(const Care& care, engine::Object& copy) {
  PlayAudio(care.flightSound);
  PlayPart(copy, "show", "fly");
  const engine::Vec2 start = copy.World().XY();
  const engine::Vec2 end = object.Need(care.flightTarget).World().XY();
  const engine::Vec2 path[] = {start, {std::lerp(start.x, end.x, kCornerShare), start.y + kCornerHeight}, end};
  for (float rate = 0; rate < 1; rate += engine::kStep * flySpeed) {
    copy.SetWorld(engine::Vec3(GetBesierPoint(path, flyPositionRateCurve(rate))));
    co_await engine::NextStep{};
  }
}

engine::Routine EliminateMiniGame::AnimatorCountDown(float seconds) {
  co_await engine::Seconds(seconds + (run->IsLastPage() ? endDelayTime : 0));
  inputBar.End();
}

// How the baby reacts.

void EliminateMiniGame::WantToDrinkMilk() {
  ShowEffect("bottlePopHint");
  ShowEffect("wantToDrinkMilkTears");
  Loop(babyAnimaCry);
  if (!crying.Running()) crying = Run(Cry());
}

// It may go on for the whole level, so it follows the sound switch.
engine::Routine EliminateMiniGame::Cry() {
  for (;; co_await engine::NextStep{}) {
    if (run->settings.muteSound) StopAudio(BabyCry);
    PlayAudio(BabyCry, /*loop=*/true);
  }
}

void EliminateMiniGame::TakeCare(const Care& care) {
  switch (care.itemType) {
    case Type::MiniGameSoap:
      return BathWithSoap();
    case Type::MiniGameTowel:
      return TowelOff();
    case Type::MiniGameCloth:
      return ChangeCloth();
    case Type::MiniGameUnicorn:
      return PlayUnicorn();
    case Type::MiniGameDiaper:
      return ChangeDiaper();
    case Type::MiniGameBottle:
      return DrinkMilk();
    case Type::MiniGameClothBearHat:
      return WearBearHat();
    case Type::MiniGameClothBearSocks:
      return WearBearSocks();
    case Type::MiniGameClothBearBody:
      return WearBearCloth();
    default:
      return ReceiveToy(object.Need(care.flightTarget));
  }
}

void EliminateMiniGame::BathWithSoap() {
  PlayAudio(SoapBubble);
  ShowEffect("soapBubble");
  Run(engine::After(soapChangeCleanSkinTime, [this] {
    ChangeSkin(babySkinOnlyDiaper);
    Loop(babyAnimaNormal);
    StopAudio(BabyNervous);
  }));
}

void EliminateMiniGame::TowelOff() {
  PlayAudio(TowelWipe);
  for (engine::Particles* foam : object.Need("effects/soapBubble").All<engine::Particles>()) {
    foam->Stop();
    foam->simulationSpeed = kFoamGoneSpeed;
  }
  Run(engine::After(towelBabyHappyTime, [this] {
    Cheer();
    ShowEffect("towelDone");
  }));
}

void EliminateMiniGame::ChangeCloth() {
  ChangeSkin(babySkinClothNighty);
  Cheer();
  ShowEffect("clothStart");
}

void EliminateMiniGame::PlayUnicorn() {
  Express(babyAnimaHappyUnicorn);
  PlayAudio(BabyHappy);
  PlayAudio(Shine);
  ShowEffect("unicornDone");
}

void EliminateMiniGame::ChangeDiaper() {
  ChangeSkin(babySkinOnlyDiaper);
  Applaud();
  ShowEffect("diaperDone");
  ShowEffect("diaperGas", /*shown=*/false);
}

void EliminateMiniGame::DrinkMilk() {
  Express(babyAnimaDrink);
  crying.Stop();
  StopAudio(BabyCry);
  PlayAudio(BottleDrop);
  Run(engine::After(kSighAfterBottle, [this] { PlayAudio(BabyA); }));
  object.Need<engine::ClipPlayer>("effects/bottlePopHint").Set("hide", 1);
  ShowEffect("wantToDrinkMilkTears", /*shown=*/false);
}

void EliminateMiniGame::WearBearHat() {
  ChangeSkin(babySkinClothBearHat);
  Express(babyAnimaHappyHandFoot);
  PlayAudio(BabyHappy);
  ShowEffect("bearHatDone");
}

void EliminateMiniGame::WearBearSocks() {
  ChangeSkin(babySkinClothBearSocks);
  Express(babyAnimaBlink);
  PlayAudio(OneDrop);
  PlayAudio(BabyHeHe);
  ShowEffect("bearSocksDone");
}

void EliminateMiniGame::WearBearCloth() {
  ChangeSkin(babySkinClothBearCloth);
  Express(babyAnimaSurprise);
  PlayAudio(BabySurprice);
  ShowEffect("bearClothDone");
}

void EliminateMiniGame::ReceiveToy(engine::Object& toy) {
  toy.SetActive(true);
  if (toyCount++ == 0) {
    PlayAudio(OneShine);
    Applaud();
  } else if (baby->Playing(0) != babyAnimaHappy.animation) {
    Express(babyAnimaHappy);
    PlayAudio(MuchShine);
    PlayAudio(BabyHappy);
  }
}

void EliminateMiniGame::Cheer() {
  Express(babyAnimaHappy);
  PlayAudio(BabyHappy);
  PlayAudio(Shine);
}

void EliminateMiniGame::Applaud() {
  Express(babyAnimaHappyClap);
  PlayAudio(BabyClap);
  PlayAudio(BabyHiHiHi);
  Run(engine::After(babyAnimaHappyClap.time, [this] { StopAudio(BabyClap); }));
}

void EliminateMiniGame::Loop(std::string_view animation) { baby->Play(0, animation, /*loop=*/true); }

void EliminateMiniGame::Express(BabyGesture gesture) {
  baby->Play(0, gesture.animation, /*loop=*/false);
  baby->Queue(0, gesture.idle, /*loop=*/true, gesture.time);
}

void EliminateMiniGame::ChangeSkin(std::string_view skinName) {
  baby->ClearAll();
  baby->SetSkin(skinName);
}

void EliminateMiniGame::ShowEffect(std::string_view name, bool shown) const {
  object.Need("effects").Need(name).SetActive(shown);
}

void EliminateMiniGame::PlayAudio(BabyAudio audio, bool loop) {
  engine::Handle& voice = voices[static_cast<size_t>(audio)];
  if (voice.Running() || run->settings.muteSound) return;
  voice = scene.sounds.Play(engine::Format("deriz/baby/{0}", NameOf(audio)), {.loop = loop});
}

bool EliminateMiniGame::GetInteractInfo(const engine::Object& clickGO) const {
  const auto* sprite = clickGO.Get<engine::Sprite>();
  if (!sprite || !sprite->GetPicture()) return false;
  const engine::Vec2 reach = sprite->GetPicture()->size / (2 * sprite->pixelsPerUnit);
  return std::ranges::any_of(run->Touches(), [&](const engine::Touch& touch) {
    const engine::Vec2 off = run->ScreenToWorld(touch.position) - clickGO.World().XY();
    return touch.phase == engine::TouchPhase::Began && std::abs(off.x) <= reach.x && std::abs(off.y) <= reach.y;
  });
}

}  // namespace deriz
