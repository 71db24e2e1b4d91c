#include "levelflow/level_front_prop.h"

#include <algorithm>

#include "data/data_mgr.h"
#include "data/temporary_data.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/text.h"
#include "frame/constants/storage_keys.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/lauguage.h"
#include "frame/sound_mgr.h"
#include "frame/time/time_mgr.h"
#include "levelflow/level_arrow_ui_form.h"
#include "levelflow/prop_messages.h"

namespace game {
namespace {

constexpr std::pair<LevelBtnEnum, int> kCaptions[] = {
    {LevelBtnEnum::Normal, 103},
    {LevelBtnEnum::Hard, 104},
    {LevelBtnEnum::SuperHard, 105},
    {LevelBtnEnum::GoldLevels, 103},
};

}  // namespace

void LevelFrontProp::Create() {
  ListenToProp(subscriptions, kind, [this] {
    if (object.ActiveInTree()) Init();
  });
  RigisterButtonObjectEvent(object, {this, &LevelFrontProp::OnTap});
}

void LevelFrontProp::Init() {
  checked = false;
  countdown.End();
  if (!Unlocked()) return NotUnlocked();
  if (Unlimited()) return UnlimitedProp();
  if (context.inventory.GetData(kind) < 1) return NoProp();
  HaveProp();
}

GameDataEnum LevelFrontProp::GetProp() const {
  if (Unlimited()) return unlimitedKind;
  return checked ? kind : GameDataEnum::NORMAL;
}

void LevelFrontProp::OnTap() {
  if (!Unlocked()) {
    context.sound.PlayAudioEffect("sound_unlock");
    Bind<engine::ClipPlayer>("Body").Play("refuse");
    return;
  }
  context.sound.PlayAudioEffect("UI_Btn");
  if (Unlimited()) return;
  if (checked) return Init();
  if (context.inventory.GetData(kind) > 0) return Checked();
  if (auto* form = context.ui.ShowUIForms<LevelArrowUIForm>()) form->Init(context.temporary.InLevel, kind);
}

bool LevelFrontProp::Unlocked() const { return context.store.GetObjectData(ProConst::FRONT_PROPS_UNLOCK, false); }

void LevelFrontProp::NotUnlocked() { ShowOnly({"Locked"}); }

void LevelFrontProp::UnlimitedProp() {
  ShowOnly({"Selected", "Icon", "Endless", "Timer"});
  TimeMgr& time = context.time;
  countdown = time.HoldTimer(time.SetCountdown(context.inventory.GetData(unlimitedKind), &Bind<engine::Text>("Time"),
                                               CountdownEnum::UpperLimitMinute, [this](int) { Init(); }));
}

void LevelFrontProp::HaveProp() {
  ShowOnly({"Plain", "Icon", "Stock"});
  Bind<engine::Text>("Count").SetText(engine::ToText(context.inventory.GetData(kind)));
}

void LevelFrontProp::NoProp() { ShowOnly({"Plain", "Icon", "Plus"}); }

void LevelFrontProp::Checked() {
  checked = true;
  ShowOnly({"Selected", "Icon", "Tick"});
  Bind<engine::ClipPlayer>("Body").Play("choose");
}

void LevelFrontProp::ShowOnly(std::initializer_list<std::string_view> parts) {
  for (engine::Object* part : Bind("Body").Children()) part->SetActive(std::ranges::count(parts, part->Name()) > 0);
}

void PropSlots::Init() {
  for (LevelFrontProp* slot : object.All<LevelFrontProp>()) slot->Init();
}

void PropSlots::SetCaption(LevelBtnEnum kind) {
  for (const auto& [captioned, text] : kCaptions) {
    if (captioned == kind) Bind<Lauguage>("Caption").SetLauguageID(text);
  }
}

std::vector<GameDataEnum> PropSlots::Chosen() const {
  std::vector<GameDataEnum> chosen;
  for (const LevelFrontProp* slot : object.All<LevelFrontProp>()) chosen.push_back(slot->GetProp());
  return chosen;
}

}  // namespace game
