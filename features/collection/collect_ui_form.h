#pragma once

#include "frame/lists/slide_list.h"
#include "kit/events/event_form.h"

namespace game {

// A stage in the list.
class CollectItem : public BaseSliderItem {
 public:
  using BaseSliderItem::BaseSliderItem;
  using BaseSliderItem::Init;
  void Fields(auto& f) { f("openOutline", openOutline), f("filledOutline", filledOutline); }
  void Create() override;

  void Init(int id, int mMaxIndex, int mMaxShowCount) override;

 private:
  engine::Color openOutline, filledOutline;  // of its number
  int giftId = 0;
};

// The event's stages, the first at the bottom.
class CollectUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  void Init();

 private:
  void SpecifiedLevelLocation(SlideList& list, int index);
};

// Tells what is collected, as a pop-up at the event's start and from the list.
class CollectIntroduceUIForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;
  void Create() override;

  // With `playLevelFrontUIForm` its button also closes the list, and offers the newest level.
  void Init(bool playLevelFrontUIForm);

 private:
  void Play() override;

  bool m_PlayLevelFrontUIForm = false;
};

}  // namespace game
