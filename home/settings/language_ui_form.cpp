#include "home/settings/language_ui_form.h"

#include <stdexcept>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/language/language_mgr.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

constexpr engine::Color kChosenOutline{46 / 255.f, 105 / 255.f, 194 / 255.f};
constexpr engine::Color kOtherOutline{175 / 255.f, 63 / 255.f, 90 / 255.f};

}  // namespace

void LanguageBtn::Create() {
  const std::optional<LanguageType> named = LanguageNamed(languageName);
  if (!named) throw std::runtime_error("there is no language " + languageName);
  lauguageType = *named;
  Bind<engine::Text>("Label").SetFont(InfoOf(lauguageType).font);
  RigisterButtonObjectEvent(object, {this, &LanguageBtn::Choose});
  ReceiveMessage(ProConst::MESSAGE_UPDATE_LAUGUAGE, this, &LanguageBtn::Draw);
}

void LanguageBtn::Choose() {
  Click();
  context.store.SaveObjectData(ProConst::LANGUAGE_TYPE, lauguageType);
  context.language.UpdateLauguageCache(lauguageType);
}

void LanguageBtn::Draw() {
  const bool chosen = context.language.GetCrrLanguage() == lauguageType;
  Bind<engine::Image>("Face").SetPicture(chosen ? blue : red);
  Bind<engine::Text>("Label").SetOutline(chosen ? kChosenOutline : kOtherOutline);
}

void LanguageUIForm::Create() {
  OnButton("close", [this] { OnClose(); });
}

void LanguageUIForm::OnClose() {
  Click();
  CloseUIForm();
}

}  // namespace game
