#pragma once

#include <string>
#include <vector>

#include "engine/motion/curve.h"
#include "features/pass/pass_check_stages.h"
#include "features/pass/sheets.h"
#include "kit/events/event_form.h"

namespace engine {
class Image;
class Rect;
}  // namespace engine

namespace game {

class ScrollView;

// The season's stages as a list. On opening it plays the badges that were earned since the last visit, or in the first
// season leads the guide to the welcome gift. The back key doesn't close it.
class PassCheckUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Fields(auto& f) {
    EventForm::Fields(f), f("tourCurve", m_animationCurve), f("moveCurve", m_animationCurve2), f("rowLead", rowLead);
  }
  void Create() override;

  void Init();
  // Closes the form, and the pop-ups go on.
  void Close();

 private:
  using Segments = std::vector<PassCheckProgressBar>;

  void ClearNotch();
  void FillList();
  void ShowVip();
  void ShowSlider(float badges, int full);
  void ShowStageMark(int stage);
  // The content's offset at which the list shows that stage's row `lead` below its top.
  float OffsetOf(int stage, float lead) const;
  void ScrollTo(float offset);

  engine::Routine Tour();
  void ClaimWelcomeGift();

  engine::Routine StartAnimations(PassStages::Position from);
  engine::Routine FillSlider(PassCheckProgressBar segment, int nextStage);
  engine::Routine BoxAnimation(Segments segments);
  engine::Routine MoveAnimation(Segments passed, bool toBank);
  engine::Routine PlayMarker(Topic<std::string> request, std::string state, Topic<> answer);

  engine::Ease m_animationCurve{}, m_animationCurve2{};
  float rowLead = 0;
  engine::Ref<ScrollView> m_ScrollView;
  engine::Ref<engine::Rect> m_Content;
  engine::Ref<engine::Image> slider;
  std::vector<PassCheck::Sheet1> stages;
};

}  // namespace game
