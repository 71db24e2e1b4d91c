#include "deriz/manager/pages.h"

#include "deriz/board/pages/page.h"
#include "deriz/elements/page_elements.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/interaction.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/spine.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/move.h"

namespace deriz {
namespace {

constexpr double kLookAtLastPage = 2;
constexpr double kPauseBeforeTurn = 0.5;
constexpr int64_t kSlideSteps = engine::StepsFor(1);
constexpr double kPauseAfterSlide = 2 * engine::kStepSeconds;

constexpr float kLessonDelayOnOnlyPage = 1.1f;
constexpr float kLessonDelayOnFirstPage = 0.3f;
constexpr float kLessonDelayOnLaterPage = 1.2f;

// Where a page goes as it leaves: a whole board and two cells away.
engine::Vec2 ExitOffset(const EliminatePage& page) {
  const Coord step = Offset(page.PageMoveDirection());
  return engine::Vec2(static_cast<float>(step.w * (MAX_GRID_WIDTH + 2)),
                      static_cast<float>(step.h * (MAX_GRID_HEIGHT + 2))) *
         GRID_SIDE_SIZE;
}

Grid<bool> CellsOf(const EliminatePage& page) {
  Grid<bool> cells;
  for (const EliminateGrid* grid : page.AllGrids()) cells[grid->At()] = true;
  return cells;
}

}  // namespace

Pages::Pages(LevelRun& run) : run(run), routines(run.scene) {}

Pages::~Pages() = default;

void Pages::Open() {
  engine::Object& pageRoot = run.root.Add("pages");
  for (const EliminatePageData& pageData : run.data.pages) {
    pages.push_back(std::make_unique<EliminatePage>(pageRoot, pageData, run, Count()));
    AddPageElements(run, *pages.back(), pageData);
  }
  run.page = pages.at(0).get();

  const bool preview = run.data.preView && Count() > 1;
  const EliminatePage* shown = preview ? pages.back().get() : run.page;
  for (const auto& page : pages) page->Root().SetActive(page.get() == shown);
  if (preview) {
    routines.Run(PreViewPageMove());
  } else {
    StartCurrentPage();
  }
}

void Pages::OnTargetCollectDone(EliminateItemType type) {
  for (const auto& page : pages) page->OnTargetCollectDone(type);
}

void Pages::StartCurrentPage() {
  const int index = run.page->PageIndex();
  run.tutorial.InitialTutoral(run.data.pages[index].tutoralData, CellsOf(*run.page));
  run.tutorial.SetTutoralEnable(run.playTimes <= 1);
  run.loop.StartPage();

  const float delay = index > 0 ? kLessonDelayOnLaterPage : kLessonDelayOnFirstPage;
  run.ShowTutoral(/*advance=*/false, Count() == 1 ? kLessonDelayOnOnlyPage : delay);

  SetMoving(false);
  started.Raise(*run.page);
  run.reactions.dye.CheckGridDyeAtFirst();
}

void Pages::SetMoving(bool moving) {
  if (std::exchange(isPageMove, moving) == moving) return;
  for (const auto& page : pages) {
    for (EliminateSpine* spine : page->Root().All<EliminateSpine>()) spine->SetHeld(moving);
  }
}

void Pages::BeginMove() {
  SetMoving(true);
  run.boosters.ClearFunctionButtonState();
  run.interaction.ClearInteractInfo();
  run.mover.HideHint();
}

engine::Routine Pages::PreViewPageMove() {
  BeginMove();
  leaving.Raise();
  co_await engine::Seconds(kLookAtLastPage);
  for (int i = Count() - 2; i >= 0; --i) co_await Slide(*pages[i + 1], *pages[i], -ExitOffset(*pages[i]));
  co_await engine::Seconds(kPauseAfterSlide);
  run.loop.DropStartGuard();
  StartCurrentPage();
}

void Pages::ViewPageMoveToNext() {
  if (!isPageMove && !run.IsLastPage()) routines.Run(ChangeViewPageToNextMove());
}

engine::Routine Pages::ChangeViewPageToNextMove() {
  BeginMove();
  co_await engine::Seconds(kPauseBeforeTurn);
  leaving.Raise();

  EliminatePage& finished = *run.page;
  EliminatePage& next = *pages[finished.PageIndex() + 1];
  co_await Slide(finished, next, ExitOffset(finished));
  run.page = &next;
  next.AddPrePageItems(finished.GetGrids());
  co_await engine::Seconds(kPauseAfterSlide);
  StartCurrentPage();
}

engine::Routine Pages::Slide(EliminatePage& going, EliminatePage& coming, engine::Vec2 offset) {
  coming.Root().SetActive(true);
  for (int step = 0; step < kSlideSteps; ++step) {
    const engine::Vec2 gone = offset * (static_cast<float>(step) / kSlideSteps);
    going.Root().SetPosition(gone);
    coming.Root().SetPosition(gone - offset);
    co_await engine::NextStep{};
  }
  going.Root().SetActive(false);
  going.Root().SetPosition({});
  coming.Root().SetPosition({});
}

}  // namespace deriz
