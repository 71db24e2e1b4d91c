// The program that players start, on an X server without a screen, under a real mouse.

#include <set>

#include "deriz/board/pages/page.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "engine/core/format.h"
#include "tests/support/process.h"
#include "tests/support/test_app.h"

// These come last: they define short words such as None as macros.
#include <X11/Xutil.h>
#include <X11/extensions/XTest.h>

namespace game {
namespace {

using engine::Vec2;
using testing::Contains;
using testing::Not;
using testing::StartsWith;

// Places are shares of the game's window, from its bottom left. There is no window manager, and only one window.
class Desktop {
 public:
  Desktop() {
    // Warnings about the keyboard may come before the display's number.
    std::optional<std::string> number;
    while ((number = server.ReadLine()) && !engine::Parse<int>(*number)) continue;
    name = ':' + number.value_or("");
    display.reset(XOpenDisplay(name.c_str()));
    if (!display) throw std::runtime_error("no X server: " + engine::Join(server.lines, "\n"));
  }

  void MoveMouse(Vec2 place) const {
    const XWindowAttributes shown = Attributes();
    XTestFakeMotionEvent(display.get(), 0, shown.x + place.x * shown.width, shown.y + (1 - place.y) * shown.height, 0);
  }

  void Drag(Vec2 from, Vec2 to) const {
    MoveMouse(from);
    XTestFakeButtonEvent(display.get(), Button1, True, 50);
    MoveMouse(to);
    XTestFakeButtonEvent(display.get(), Button1, False, 50);
    XSync(display.get(), False);
  }

  size_t ColoursShown() const {
    const XWindowAttributes shown = Attributes();
    XImage* image = XGetImage(display.get(), GameWindow(), 0, 0, shown.width, shown.height, AllPlanes, ZPixmap);
    std::set<unsigned long> colours;
    for (int y = 0; y < shown.height; ++y) {
      for (int x = 0; x < shown.width; ++x) colours.insert(XGetPixel(image, x, y));
    }
    XDestroyImage(image);
    return colours.size();
  }

  // What a window manager sends when the cross is clicked.
  void CloseWindow() const {
    XEvent event{.xclient = {.type = ClientMessage, .window = GameWindow(), .format = 32}};
    event.xclient.message_type = XInternAtom(display.get(), "WM_PROTOCOLS", False);
    event.xclient.data.l[0] = XInternAtom(display.get(), "WM_DELETE_WINDOW", False);
    XSendEvent(display.get(), GameWindow(), False, NoEventMask, &event);
    XSync(display.get(), False);
  }

  std::string name;

 private:
  Window GameWindow() const {
    Window root, parent, *windows = nullptr;
    unsigned count = 0;
    XQueryTree(display.get(), DefaultRootWindow(display.get()), &root, &parent, &windows, &count);
    if (count == 0) throw std::runtime_error("the game has no window");
    const Window highest = windows[count - 1];
    XFree(windows);
    return highest;
  }

  XWindowAttributes Attributes() const {
    XWindowAttributes attributes;
    XGetWindowAttributes(display.get(), GameWindow(), &attributes);
    return attributes;
  }

  tests::Process server{{"Xvfb", "-displayfd", "1", "-screen", "0", "640x480x24", "-nolisten", "tcp", "-terminate"}};
  std::unique_ptr<Display, decltype(&XCloseDisplay)> display{nullptr, XCloseDisplay};
};

// A headless game tells where the two cells lie.
std::vector<Vec2> PlacesOfTheFirstLesson() {
  constexpr engine::Screen kScreen{1080, 1920};
  tests::TestApp game({.screen = kScreen});
  game.Start();
  game.Wait(10);
  deriz::LevelRun& run = *game.app.eliminate.GetManager().Run();
  std::vector<Vec2> places;
  for (const deriz::Coord cell : run.tutorial.InteractGrids()) {
    const Vec2 pixel = run.WorldToScreen(run.Page().GetGridPosition(cell.h, cell.w).XY());
    places.push_back({pixel.x / kScreen.width, pixel.y / kScreen.height});
  }
  return places;
}

// Reads the log up to a line with these words; false if it falls silent first.
bool Logs(tests::Process& game, std::string_view words, double patience) {
  while (const std::optional<std::string> line = game.ReadLine(patience)) {
    if (line->find(words) != std::string::npos) return true;
  }
  return false;
}

TEST(RealWindow, TheMouseMakesTheFirstSwapAndTheCrossEndsTheGame) {
  const std::vector<Vec2> lesson = PlacesOfTheFirstLesson();
  ASSERT_EQ(lesson.size(), 2u);
  const Desktop desktop;
  const engine::TemporaryFolder save;
  // Test mode prints the whole log.
  tests::Process game({"env", "DISPLAY=" + desktop.name, "SDL_VIDEODRIVER=x11", "SDL_AUDIODRIVER=dummy",
                       "LSAN_OPTIONS=suppressions=" + tests::Fixture("app/foreign_leaks.txt"),
                       tests::Built("bakers_garden"), "--test-mode", "--save", save.path});
  ASSERT_TRUE(Logs(game, "[enter_dungeon]", 120)) << engine::Join(game.lines, "\n");

  // The board takes no move while the level opens, which on a busy machine is long.
  bool moved = false;
  for (int tries = 0; tries < 150 && !moved; ++tries) {
    desktop.Drag(lesson[0], lesson[1]);
    moved = Logs(game, "[use_steps]->dungeon_id=1,which_step_str=1", 1);
  }
  ASSERT_TRUE(moved);
  EXPECT_GT(desktop.ColoursShown(), 1000u);

  desktop.CloseWindow();
  EXPECT_EQ(game.Finish(), 0) << engine::Join(game.lines, "\n");
  EXPECT_THAT(game.lines, Not(Contains(StartsWith("error: "))));
}

}  // namespace
}  // namespace game
