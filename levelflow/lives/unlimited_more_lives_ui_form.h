#pragma once

#include "levelflow/level_form.h"

namespace engine {
class Text;
}

namespace game {

class PassCheckLivesItem;

// Tells a player who asks for lives that none are needed.
class UnlimitedMoreLivesUIForm : public LevelForm {
 public:
  using LevelForm::LevelForm;
  void Create() override;
  void Display() override;
  void Hiding() override;
  void OnClose() override;

  // Closes by itself when the unlimited lives end.
  void UnlimitedInit();
  void FullLivesInit();

 private:
  void ShowNotice(bool unlimited);

  engine::Ref<engine::Object> UnlimitedLife, FullLife;
  engine::Ref<engine::Text> TimeText, FullLifeText;
  engine::Ref<PassCheckLivesItem> passCheckLivesItem;
  engine::Hold countdown;
};

}  // namespace game
