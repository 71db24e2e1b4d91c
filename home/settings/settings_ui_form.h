#pragma once

#include <functional>
#include <string>

#include "frame/forms/base_item.h"
#include "frame/language/language_type.h"

namespace game {

// The settings page of the home form.
class SettingsUIForm : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Start() override;

 private:
  // Like `OnRowButton`, without the sound.
  void OnTap(std::string_view control, std::function<void()> action);

  void InitSwitches();
  // Each strikes its switch through while that is off.
  void Sound();
  void Music();
  void InitLanguage();
  void SetLauguageType(LanguageType type);
  void InitLinks();
  void ContactUs();

  void InitAccount();
  void SignIn(const std::string& channel);
  void UpdateFBLoginButtons();
  void UpdateTestLoginButtons();

  void InitNameAndHand();
  void ChooseHead();
  void Rename();
  void ShowNickName();
  void ShowPlayerID(int text);
  std::string UserId() const;
};

}  // namespace game
