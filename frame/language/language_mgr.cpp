#include "frame/language/language_mgr.h"

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/system/platform.h"
#include "engine/ui/text.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/storage_keys.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

std::string WithLineBreaks(std::string text) {
  for (size_t at = 0; (at = text.find("\\n", at)) != text.npos;) text.replace(at, 2, "\n");
  return text;
}

}  // namespace

void LanguageMgr::Init() {
  InitDicLauguageCache(SavedChoice());
  foreground = context.scene.resumed.On([this] { OnForeground(); });
  background = context.scene.paused.On([this] { context.scene.log.Info("进入后台"); });
}

void LanguageMgr::InitDicLauguageCache(std::optional<LanguageType> chosen) {
  deviceLanguage = GetSystemLanguage();
  Load(chosen.value_or(deviceLanguage));
}

void LanguageMgr::UpdateLauguageCache(LanguageType type) {
  Load(type);
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LAUGUAGE);
}

void LanguageMgr::Load(LanguageType type) {
  language = type;
  context.scene.stage.fonts.Use(GetFont());
  sheet = LoadLanguage(context.scene, type);
}

void LanguageMgr::SetLauguageCacheDic(const LanguageSheet& table) { sheet.insert(table.begin(), table.end()); }

std::optional<LanguageType> LanguageMgr::SavedChoice() const {
  const int saved = context.store.GetObjectData<int>(ProConst::LANGUAGE_TYPE, -1);
  if (saved < 0 || saved >= std::ssize(kLanguages)) return std::nullopt;
  return static_cast<LanguageType>(saved);
}

void LanguageMgr::OnForeground() {
  const engine::Log& log = context.scene.log;
  log.Info(engine::Format("进入前台 : {0} {1} {2} {3}", GetLanguage(), GetCountry(), InfoOf(language).name,
                          InfoOf(GetSystemLanguage()).name));
  if (GetSystemLanguage() == deviceLanguage || SavedChoice()) return;

  log.Info("重新加载");
  context.hooks.afresh();
  InitDicLauguageCache(SavedChoice());
  context.ui.ShowUIForms(ProConst::LEVEL_LOAGING_UI_FROMS);
}

const LanguageRow* LanguageMgr::Row(int id) const {
  const auto found = sheet.find(id);
  return id == 0 || found == sheet.end() ? nullptr : &found->second;
}

std::string LanguageMgr::GetLanguageStr(int lauguageID) const {
  const LanguageRow* row = Row(lauguageID);
  return row ? WithLineBreaks(row->language) : "";
}

std::string LanguageMgr::GetNumberedStr(int lauguageID, int number) const {
  const std::string text = GetLanguageStr(lauguageID);
  return engine::Format(text.find("{0}") == text.npos ? text + " {0}" : text, number);
}

void LanguageMgr::ShowText(int lauguageID, engine::Text& text) const {
  const LanguageRow* row = Row(lauguageID);
  if (row == nullptr) return;
  text.SetText(WithLineBreaks(row->language));
  if (row->size != 0) text.SetFontSize(static_cast<float>(row->size));
  text.SetFont(GetFont());
}

LanguageType LanguageMgr::GetSystemLanguage() const { return LanguageOfLocale(GetLanguage(), GetCountry()); }

std::string LanguageMgr::GetLanguage() const { return context.scene.devices.platform.language; }

std::string LanguageMgr::GetCountry() const { return context.scene.devices.platform.country; }

void LanguageMgr::RestartOrKillApp() {
  engine::Platform& platform = context.scene.devices.platform;
  platform.kind == engine::PlatformKind::Android ? platform.Relaunch() : platform.Quit();
}

}  // namespace game
