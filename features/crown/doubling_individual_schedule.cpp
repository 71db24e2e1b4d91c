#include "features/crown/doubling_individual_schedule.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "frame/animation/play_effect.h"

namespace game {
namespace {

using Doubling = DoublingIndividualCompetitionServices;
using engine::ClipPlayer;

constexpr const char* kSchedule = "_DoublingIndividualSchedule";

}  // namespace

void DoublingIndividualItem::Unchecked(std::string_view text) {
  Label(text);
  Show(selectedPicture, /*covered=*/false, /*selected=*/false);
}

void DoublingIndividualItem::Select(std::string_view text) {
  Label(text);
  Show(selectedPicture, /*covered=*/true, /*selected=*/true);
}

void DoublingIndividualItem::Fail() { Show(failPicture, /*covered=*/true, /*selected=*/false); }

void DoublingIndividualItem::Label(std::string_view text) {
  for (const char* label : {"_Text1", "_Text2"}) Bind<engine::Text>(label).SetText(text);
  object.Need<ClipPlayer>().Play("rest");
}

void DoublingIndividualItem::Show(const std::string& cover, bool covered, bool selected) {
  auto& image = Bind<engine::Image>("_SelectBGImage");
  image.SetPicture(cover);
  image.SetNativeSize();
  image.object.SetActive(covered);
  Bind("_Text1").SetActive(!selected);
  Bind("_Text2").SetActive(selected);
  if (covered) object.SetIndex(-1);
}

void DoublingIndividualSchedule::ShowDoubling(int doublingNum) {
  StopRoutines();
  for (int step = 0; step < std::ssize(steps); ++step) {
    const std::string label = "X" + engine::ToText(context.Get<Doubling>().MultipleAt(step));
    step == doublingNum ? steps[step]->Select(label) : steps[step]->Unchecked(label);
  }
}

void DoublingIndividualSchedule::Fail(int index, std::function<void()> action) {
  Run(Fall(std::clamp(index, 0, static_cast<int>(steps.size()) - 1), std::move(action)));
}

engine::Routine DoublingIndividualSchedule::Fall(int index, std::function<void()> action) {
  steps.front()->Fail();
  co_await engine::AllOf(PlayEffect(steps.front()->object.Need<ClipPlayer>(), "DoublingIndividualQuitUIFormShow"),
                         PlayEffect(steps[index]->object.Need<ClipPlayer>(), "DoublingIndividualQuitUIFormHide"));
  action();
}

void DoublingIndividualQuit::Init() {
  Bind<DoublingIndividualSchedule>(kSchedule).ShowDoubling(context.Get<Doubling>().GetDoubling());
}

void DoublingIndividualQuit::Fail(std::function<void()> endAction) {
  Bind<DoublingIndividualSchedule>(kSchedule).Fail(context.Get<Doubling>().GetDoubling(), std::move(endAction));
}

void DoublingIndividualTutorialUIForm::Create() {
  OnButton("_Btn", [this] { CloseUIForm(); });
}

void DoublingIndividualTutorialUIForm::Init(Action action) {
  continuation = std::move(action);
  const int step = context.Get<Doubling>().GetIndividualCompetitionData().doubling;
  Bind<DoublingIndividualSchedule>(kSchedule).ShowDoubling(step);
}

}  // namespace game
