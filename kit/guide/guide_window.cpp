#include "kit/guide/guide_window.h"

#include "frame/forms/afterimage.h"
#include "frame/forms/ui_mgr.h"
#include "kit/guide/guide_item.h"

namespace game {

void GuideWindow::Init(const Guide::Sheet1& sheet, std::function<void()> action) {
  StopRoutines();
  Run(ShowSteps(sheet, std::move(action)));
}

engine::Routine GuideWindow::ShowSteps(Guide::Sheet1 sheet, std::function<void()> action) {
  const std::vector<GuideItem*> guideList = object.All<GuideItem>();
  for (GuideItem* step : guideList) step->object.SetActive(false);
  for (int num = next; num < std::ssize(guideList); ++num) co_await Next(*guideList[num], sheet);
  if (sheet.Action && action) action();
  CloseUIForm();
}

// Afterwards the guide gets back on top, since the step may open forms of its own.
engine::Routine GuideWindow::Next(GuideItem& step, const Guide::Sheet1& sheet) {
  engine::Signal done;
  step.object.SetActive(true);
  step.EnableGuideStep(done.Callback(), sheet);
  co_await done.Wait();
  context.ui.ReviseSortOrder(*this);
  context.ui.GetTraCanvasTransfrom().Need<Afterimage>("Seen").Take(step.object, SortingOrder(), /*shrinks=*/false);
  step.object.SetActive(false);
}

}  // namespace game
