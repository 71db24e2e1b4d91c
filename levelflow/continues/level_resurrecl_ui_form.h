#pragma once

#include "data/gift_data.h"
#include "levelflow/give_up/give_up_form.h"

namespace engine {
class Text;
}

namespace game {

class DifficultyPanel;
class LevelResurreclScrollView;
class LevelResurreclShow;

// Comes when the moves have run out, and offers more for coins, a video or a purchase. Its close button gives the level
// up; the back key does nothing here.
class LevelResurreclUIForm : public GiveUpForm {
 public:
  using GiveUpForm::CloseUIForm;
  using GiveUpForm::GiveUpForm;
  void Create() override;
  void Update() override;
  void CloseUIForm() override;

  void ResurreclInit();

 private:
  void PlayOnADShow();
  void Hand();
  void MakeRoomForStreak();

  void ContinueForCoins();
  bool BuyMoves();
  void OnVideoRewarded();
  void ContinueForPass();
  void AddStepsReward(int coins);
  void AddADStepsReward();
  void ResumeLevel();

  void Decline();
  void End() override;
  void AnnounceFinish(bool utterFailed) const;

  engine::Ref<engine::Object> body, PlayOnAD, CoinRoot, hand1, hand2;
  engine::Ref<engine::Text> ResurreclCoinText, videoMoves;
  engine::Ref<DifficultyPanel> BG;
  engine::Ref<LevelResurreclScrollView> offers;
  engine::Ref<LevelResurreclShow> display;
  engine::Vec2 LevelResurreclUIFormRectPos;
  bool passOnSale = false;
  int ResurreclCoinNum = 0;  // the price of the next continue for coins
  GiftContent gift;          // and what it brings
};

}  // namespace game
