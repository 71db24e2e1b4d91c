#include "levelflow/entry/level_front_prop.h"

#include <algorithm>

#include "data/temporary_data.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/text.h"
#include "frame/constants/storage_keys.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/lauguage.h"
#include "frame/sound_mgr.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "levelflow/entry/level_arrow_ui_form.h"
#include "levelflow/entry/prop_messages.h"

namespace game {
namespace {

constexpr int kPlainCaption = 103, kHardCaption = 104, kSuperHardCaption = 105;

bool AreUnlocked(const Context& context) {
  return context.store.GetObjectData(ProConst::FRONT_PROPS_UNLOCK, /*defaultValue=*/false);
}

}  // namespace

void LevelFrontProp::Create() {
  body = Bind<engine::ClipPlayer>("Body");
  countText = Bind<engine::Text>("Count");
  timeText = Bind<engine::Text>("Time");
  ListenToProp(subscriptions, kind, [this] {
    if (object.ActiveInTree()) Init();
  });
  RigisterButtonObjectEvent(object, {this, &LevelFrontProp::OnTap});
}

void LevelFrontProp::Init() {
  checked = false;
  countdown.End();
  if (!AreUnlocked(context)) return NotUnlocked();
  if (Unlimited()) return UnlimitedProp();
  if (context.inventory.GetData(kind) < 1) return NoProp();
  HaveProp();
}

GameDataEnum LevelFrontProp::GetProp() const {
  if (Unlimited()) return unlimitedKind;
  return checked ? kind : GameDataEnum::NORMAL;
}

void LevelFrontProp::OnTap() {
  if (!AreUnlocked(context)) {
    context.sound.PlayAudioEffect("sound_unlock");
    body->object.Need<engine::ClipPlayer>("Locked/Lock").Play("refuse");
    return;
  }
  context.sound.PlayAudioEffect("UI_Btn");
  if (Unlimited()) return;
  if (checked) return Init();
  if (context.inventory.GetData(kind) > 0) return Checked();
  if (auto* form = context.ui.ShowUIForms<LevelArrowUIForm>()) form->Init(context.temporary.InLevel, kind);
}

void LevelFrontProp::NotUnlocked() { ShowOnly({"Locked"}); }

void LevelFrontProp::UnlimitedProp() {
  ShowOnly({"Selected", "Icon", "Endless", "Timer", "Highlight"});
  TimeMgr& time = context.time;
  countdown = time.HoldTimer(time.SetCountdown(context.inventory.GetData(unlimitedKind), timeText.Get(),
                                               CountdownEnum::UpperLimitMinute, [this](int) { Init(); }));
}

void LevelFrontProp::HaveProp() {
  ShowOnly({"Plain", "Icon", "Stock", "Highlight"});
  countText->SetText(engine::ToText(context.inventory.GetData(kind)));
}

void LevelFrontProp::NoProp() { ShowOnly({"Plain", "Icon", "Plus", "Highlight"}); }

void LevelFrontProp::Checked() {
  checked = true;
  ShowOnly({"Selected", "Icon", "Tick", "Highlight"});
  body->Play("choose");
}

void LevelFrontProp::ShowOnly(std::initializer_list<std::string_view> parts) {
  for (engine::Object* part : body->object.Children()) part->SetActive(std::ranges::count(parts, part->Name()) > 0);
}

void PropSlots::Create() { SelectBoosters = Bind<Lauguage>("_SelectBoosters"); }

void PropSlots::Init() {
  for (LevelFrontProp* slot : object.All<LevelFrontProp>()) slot->Init();
}

void PropSlots::SetCaption(LevelBtnEnum kind) {
  const int text = kind == LevelBtnEnum::Hard        ? kHardCaption
                   : kind == LevelBtnEnum::SuperHard ? kSuperHardCaption
                                                     : kPlainCaption;
  SelectBoosters->SetLauguageID(text);
  SelectBoosters->object.SetActive(AreUnlocked(context));
}

std::vector<GameDataEnum> PropSlots::Chosen() const {
  std::vector<GameDataEnum> chosen;
  for (const LevelFrontProp* slot : object.All<LevelFrontProp>()) chosen.push_back(slot->GetProp());
  return chosen;
}

}  // namespace game
