// The small forms around the season pass.
#pragma once

#include "data/gift_data.h"
#include "kit/events/event_form.h"

namespace game {

// Announces a season to a player who has had one before.
class PassCheckStartUIForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;

  void Init();

 private:
  void Play() override;
};

// Settles the season as it opens, and shows what that has paid when it is left.
class PassCheckEndUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void OnClose() override;

  void Init();

 private:
  GiftContent m_giftData;
};

// Sells the paid side.
class PassCheckPurchaseUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  // For the buttons that lead here: plays the sound of a click, and shows the form if the pass is on sale.
  static void Offer(Context& context, std::function<void()> afterPurchase = {});

  void Init();
  void SetAction(std::function<void()> action) { m_action = std::move(action); }

 private:
  void Buy();

  std::function<void()> m_action;
};

// Explains the pass. The back key doesn't close it.
class PassCheckCandyPassUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
};

}  // namespace game
