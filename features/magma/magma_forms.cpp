#include "features/magma/magma_forms.h"

#include "data/gifts.h"
#include "engine/core/format.h"
#include "engine/core/paintable.h"
#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/ui/text.h"
#include "features/magma/magma_ui_form.h"
#include "frame/forms/show_form.h"
#include "frame/language/lauguage.h"
#include "kit/coins/cion_column.h"
#include "kit/people/head_item.h"
#include "kit/rewards/general_reward_item.h"
#include "kit/rewards/reward_animation_ui_form2.h"

namespace game {
namespace {

using engine::Object;
using engine::Sequence;
using engine::Vec2;

constexpr int kSharersText = 3543;
constexpr float kStartScale = 0.5f, kMaxScale = 1.2f, kSwellTime = 0.3f;
constexpr float kHeadDip = 0.2f, kHeadDipTime = 0.1f;

constexpr Vec2 Uniform(float scale) { return {scale, scale}; }

const MagmaActivityData& RunOf(const Context& context) {
  return context.Get<MagmaActivityServices>().GetMagmaActivityData();
}

}  // namespace

void MagmaStartUIForm::Init() { countdown->Until(RunOf(context).EndDateTime); }

void MagmaStartUIForm::Play() {
  if (!context.Get<MagmaActivityServices>().Join()) return CloseUIForm();
  ShowForm<MagmaJoinUIForm>(context, HandOver());
}

void MagmaFailUIForm::Create() {
  OnButton("_Close", [this] { CloseUIForm(); });
}

void MagmaFailUIForm::Init() {
  Bind<Countdown>("Timer").Until(RunOf(context).CDDateTime, [this] { CloseUIForm(); });
}

void MagmaTutorialUIForm::Create() {
  OnButton("_TapToCintinue", [this] { CloseUIForm(); });
}

void MagmaShowForm::Hiding() {
  EventForm::Hiding();
  scene.tweens.Stop(object);
}

void MagmaShowForm::BindCrowd(std::string_view name) {
  for (HeadItem* head : Bind(name).All<HeadItem>()) crowd.push_back({head, head->object.Scale().x});
}

void MagmaShowForm::PopUp(std::string_view name, float delay, float settleTime, Action atLargest, Action atRest) {
  Object& part = Bind(name);
  part.SetActive(false);
  part.SetScale(kStartScale);
  Sequence pop(object);
  pop.Wait(delay).Then([&part] { part.SetActive(true); }).Scale(part, Uniform(kMaxScale), kSwellTime);
  if (atLargest) pop.Then(std::move(atLargest));
  pop.Scale(part, Uniform(1), settleTime);
  if (atRest) pop.Then(std::move(atRest));
  pop.Go();
}

void MagmaShowForm::Arrive(const Member& member, float delay, float settleTime) {
  Object& head = member.head->object;
  head.SetActive(false);
  head.SetScale(kStartScale);
  Sequence(object)
      .Wait(delay)
      .Then([&head] { head.SetActive(true); })
      .Scale(head, Uniform(member.scale - kHeadDip), kHeadDipTime)
      .Scale(head, Uniform(member.scale), settleTime)
      .Go();
}

void MagmaJoinUIForm::Create() {
  BindCrowd("_HeadItems");
  OnButton("_TapToCintinue",
           [this] { ShowForm<MagmaUIForm>(context, HandOver(), MagmaActivityVictoryOrFailEnum::None); });
}

void MagmaJoinUIForm::Init(Action action) {
  constexpr float kSettle = 0.1f, kCrowdAt = 0.9f, kEachHead = 0.05f;
  continuation = std::move(action);
  Object &effect1 = Bind("_effect1"), &effect2 = Bind("_effect2");
  effect1.SetActive(false);
  effect2.SetActive(false);
  Bind<engine::Text>("_NumberPeopleTxt").SetText("0");

  PopUp("_Title", 0, kSettle);
  PopUp(
      "_Box", 0.3f, kSettle, [&effect1] { effect1.SetActive(true); }, [&effect2] { effect2.SetActive(true); });
  PopUp("_NumberPeople", 0.6f, kSettle, {}, [this] { CountPlayers(); });
  const int count = static_cast<int>(crowd.size());
  for (int i = 0; i < count; ++i) {
    const MagmaActivityHaed rival = RunOf(context).Rival(i);
    i == count - 1 ? crowd[i].head->Init(/*redDot=*/false) : crowd[i].head->Init(rival.sprite, rival.headRect);
    Arrive(crowd[i], kCrowdAt + kEachHead * static_cast<float>(count - i), kEachHead);
  }
  PopUp("_TapToCintinueTxt", 1.2f, kSettle);
}

void MagmaJoinUIForm::CountPlayers() {
  static constexpr int kPlayers = MagmaActivityData::kPlayers;
  const auto show = [&text = Bind<engine::Text>("_NumberPeopleTxt")](float players) {
    text.SetText(engine::Format("{0}/{1}", static_cast<int>(players), kPlayers));
  };
  Sequence(object).Number(0, kPlayers, kSwellTime, show).Go();
}

void MagmaRewardUIForm::Create() {
  BindCrowd("_HeadItemList");
  RigisterButtonObjectEvent(Bind("_TapToContinueBtn"), {this, &MagmaRewardUIForm::Collect});
}

void MagmaRewardUIForm::Init(Action action) {
  constexpr float kSettle = 0.16f, kCrowdAt = 0.8f, kEachHead = 0.1f, kFadeIn = 0.15f;
  const MagmaActivityData& run = RunOf(context);
  continuation = std::move(action);
  coins = run.Coins();
  collected = false;
  for (const auto& [id, item] : CoinsAsGift(context, coins)) {
    Bind<GeneralRewardItem>("_GeneralRewardItem").Init(item.Path, coins, GameDataEnum::CION);
  }
  Bind<HeadItem>("_HeadItem").Init(/*redDot=*/false);
  Bind<Lauguage>("_YouWin2").SetLauguageID(kSharersText, run.Finalists());
  Bind("_Coin").SetActive(false);
  Object& effect = Bind("_effect1");
  effect.SetActive(false);

  PopUp("_Title", 0, kSettle);
  PopUp("_Box", 0.06f, kSettle, [&effect] { effect.SetActive(true); });
  PopUp("_YouWin1", 0.16f, kSettle);
  PopUp("_GeneralRewardItem", 0.3f, kSettle);
  PopUp("_HeadItem", 0.5f, kSettle);
  PopUp("_YouWin2", 0.6f, kSettle);
  for (int i = 0; i < std::ssize(crowd); ++i) {
    crowd[i].head->object.SetActive(false);
    if (i >= run.Finalists()) continue;
    const MagmaActivityHaed rival = run.Rival(i);
    i == 0 ? crowd[i].head->Init(/*redDot=*/false) : crowd[i].head->Init(rival.sprite, rival.headRect);
    crowd[i].head->object.Need<engine::Paintable>().SetAlpha(0);
    Sequence(object).Wait(kCrowdAt).Fade(crowd[i].head->object, 1, kFadeIn).Go();
    Arrive(crowd[i], kCrowdAt + kEachHead * static_cast<float>(i), kEachHead);
  }
  PopUp("_TapToCintinueTxt", 1.16f, kSettle);
}

void MagmaRewardUIForm::Collect() {
  if (std::exchange(collected, true)) return;
  Bind("_Coin").SetActive(true);
  Bind<MainCionColumn>("_Coin").Init(context.inventory.GetData(GameDataEnum::CION) - coins);
  Click();
  Object& cell = Bind("_GeneralRewardItem");
  cell.SetActive(false);
  std::vector<RewardAnimationData> items;
  for (const auto& [id, item] : CoinsAsGift(context, coins)) items.push_back({item, cell, 1});
  RewardAnimationUIForm2::Fly(context, items, [form = engine::Ref(this)] {
    if (form) form->OnClose();
  });
}

// If the back key has closed the form, no coins have flown, so the map's counter must be updated here.
void MagmaRewardUIForm::OnClose() {
  if (!collected) context.inventory.UpdatMessage(GameDataEnum::CION);
  CloseUIForm();
}

}  // namespace game
