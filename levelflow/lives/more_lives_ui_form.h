#pragma once

#include "data/gift_data.h"
#include "levelflow/level_form.h"

namespace engine {
class Text;
}

namespace game {

class PassCheckLivesItem;

// Offers lives: a full stock for coins, one for a video, or those that team mates have sent.
class MoreLivesUIForm : public LevelForm {
 public:
  using LevelForm::LevelForm;
  void Create() override;
  void Hiding() override;
  void OnClose() override;

  // `playGame`: a level could not be started because no life was left.
  void Init(bool playGame);

 private:
  bool LivesMissing();
  void UpdateLife();
  void LifeTime();
  void PassCheckUpdate();
  void MessageUpdateTeamFreeLives();
  void ADBtn();
  void OfferTeamLives();

  void Refill();
  bool BuyLives(int lives);
  void WatchVideo();
  void OnVideoRewarded();
  int TeamLivesThatFit() const;
  void TakeTeamLives();
  void OnTeamLivesTaken(int take);

  GiftContent RefillGift(int lives) const;
  void TrackLivesBought() const;

  engine::Ref<engine::Text> Text, TimeText, RefillText, PlayTeamFreeLivesText, TeamFreeLivesText;
  engine::Ref<engine::Object> OneLifeBtn, FreeBtn, PlayeFreeBtn, TeamFreeLives;
  engine::Ref<PassCheckLivesItem> passCheckLivesItem;
  int RefillNum = 0;  // the price
  bool playGame = false;
  engine::Hold countdown, videoCooldown, waitingSign;
};

}  // namespace game
