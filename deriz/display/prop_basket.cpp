#include "deriz/display/prop_basket.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/host_props.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/messager.h"
#include "engine/motion/clip_player.h"

namespace deriz {
namespace {

constexpr float kSpeedUp = 0.2f;  // for each step

}  // namespace

PropBasket::PropBasket(LevelRun& run, engine::Object& root)
    : DisplayPart(run, root),
      props{{{root.Need("load/missle")}, {root.Need("load/bomb")}, {root.Need("load/exchange")}}} {
  root.Need<EliminateMessager>().Forward("OnBasketShowDone", [this] { routines.Run(OnBasketShowDone()); });
}

void PropBasket::ShowBasket(bool shoudDelay, EliminateGrid* missleGrid, EliminateGrid* bombGrid,
                            EliminateGrid* exchangeGrid) {
  props[0].grid = missleGrid;
  props[1].grid = bombGrid;
  props[2].grid = exchangeGrid;
  for (const auto& [object, inBasket, grid] : props) {
    object.SetPosition(inBasket);
    object.SetActive(grid != nullptr);
  }

  auto& animator = root.Need<engine::ClipPlayer>();
  animator.Set("count", exchangeGrid ? 3 : bombGrid ? 2 : missleGrid ? 1 : 0);
  animator.Set("delay", shoudDelay);
  root.SetActive(true);
  boardBar = run.input.Bar();
}

engine::Routine PropBasket::OnBasketShowDone() {
  std::array<engine::Vec3, 3> starts;
  for (size_t i = 0; i < props.size(); ++i) starts[i] = props[i].object.World();

  for (float rate = 0, speed = 0; rate < 1; rate += engine::kStep * speed) {
    for (size_t i = 0; i < props.size(); ++i) {
      if (props[i].grid) props[i].object.SetWorld(engine::Lerp(starts[i], props[i].grid->Position(), rate));
    }
    speed += kSpeedUp;
    co_await engine::NextStep{};
  }

  root.SetActive(false);
  run.props.BasketPropToGrid(props[0].grid, props[1].grid, props[2].grid);
  boardBar.End();
}

}  // namespace deriz
