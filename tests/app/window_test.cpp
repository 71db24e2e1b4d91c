// The program that players start, on an X server without a screen, under a real mouse.

#include <filesystem>
#include <set>
#include <thread>

#include "deriz/board/pages/page.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "engine/core/format.h"
#include "engine/ui/pointer.h"
#include "engine/ui/ui.h"
#include "tests/support/process.h"
#include "tests/support/test_app.h"

// These come last: they define short words such as None as macros.
#include <X11/Xutil.h>
#include <X11/extensions/XTest.h>
#include <X11/keysym.h>

namespace game {
namespace {

using engine::Vec2;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;
using testing::StartsWith;

// Positions are fractions of the game's window, from its bottom left. There is no window manager.
class Desktop {
 public:
  Desktop() {
    // Warnings about the keyboard may come before the display's number.
    std::optional<std::string> number;
    while ((number = server.ReadLine()) && !engine::Parse<int>(*number)) continue;
    name = ':' + number.value_or("");
    display.reset(XOpenDisplay(name.c_str()));
    if (!display) throw std::runtime_error("no X server: " + engine::Join(server.lines, "\n"));
    other = XCreateSimpleWindow(display.get(), DefaultRootWindow(display.get()), 0, 0, 1, 1, 0, 0, 0);
    XMapWindow(display.get(), other);
  }

  void MoveMouse(Vec2 position) const {
    const XWindowAttributes shown = Attributes();
    XTestFakeMotionEvent(display.get(), 0, shown.x + position.x * shown.width,
                         shown.y + (1 - position.y) * shown.height, 0);
  }

  void Drag(Vec2 from, Vec2 to) const {
    MoveMouse(from);
    Push(Button1);
    MoveMouse(to);
    LetGo(Button1);
  }
  void Click(Vec2 position) const { Drag(position, position); }

  void TurnWheel(Vec2 position, int notchesDown) const {
    MoveMouse(position);
    for (; notchesDown > 0; --notchesDown) {
      Push(Button5);
      LetGo(Button5);
    }
  }

  // Presses the keys one after another, and releases them only when all are down.
  void PressKeys(std::initializer_list<KeySym> keys) const {
    for (const KeySym key : keys) XTestFakeKeyEvent(display.get(), XKeysymToKeycode(display.get(), key), True, kPause);
    for (const KeySym key : keys) XTestFakeKeyEvent(display.get(), XKeysymToKeycode(display.get(), key), False, kPause);
    XSync(display.get(), False);
  }

  // Another program has copied `text`, and hands it out when it is pasted.
  void PasteFromElsewhere(std::string_view text) const {
    const Atom clipboard = XInternAtom(display.get(), "CLIPBOARD", False);
    XSetSelectionOwner(display.get(), clipboard, other, CurrentTime);
    PressKeys({XK_Control_L, XK_v});
    XEvent event;
    for (int tries = 0; !XCheckTypedEvent(display.get(), SelectionRequest, &event); ++tries) {
      if (tries == 3000) throw std::runtime_error("nobody has pasted");
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    const XSelectionRequestEvent& wish = event.xselectionrequest;
    XChangeProperty(display.get(), wish.requestor, wish.property, wish.target, 8, PropModeReplace,
                    reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
    XEvent answer{.xselection = {.type = SelectionNotify, .requestor = wish.requestor}};
    answer.xselection.selection = wish.selection;
    answer.xselection.target = wish.target;
    answer.xselection.property = wish.property;
    answer.xselection.time = wish.time;
    XSendEvent(display.get(), wish.requestor, False, NoEventMask, &answer);
    XSync(display.get(), False);
  }

  void GoToAnotherWindowAndBack() const {
    for (const Window window : {other, GameWindow()}) {
      XSetInputFocus(display.get(), window, RevertToNone, CurrentTime);
      XSync(display.get(), False);
      std::this_thread::sleep_for(std::chrono::milliseconds(100));
    }
  }

  void Minimise(bool now) const {
    (now ? XUnmapWindow : XMapWindow)(display.get(), GameWindow());
    XSync(display.get(), False);
  }

  std::vector<unsigned long> Picture() const {
    const XWindowAttributes shown = Attributes();
    XImage* image = XGetImage(display.get(), GameWindow(), 0, 0, shown.width, shown.height, AllPlanes, ZPixmap);
    std::vector<unsigned long> pixels;
    for (int y = 0; y < shown.height; ++y) {
      for (int x = 0; x < shown.width; ++x) pixels.push_back(XGetPixel(image, x, y));
    }
    XDestroyImage(image);
    return pixels;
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
  static constexpr int kPause = 50;  // milliseconds

  void Push(int button) const { XTestFakeButtonEvent(display.get(), button, True, kPause); }
  void LetGo(int button) const {
    XTestFakeButtonEvent(display.get(), button, False, kPause);
    XSync(display.get(), False);
  }

  // The widest, since the game's library keeps small ones of its own.
  Window GameWindow() const {
    Window root, parent, *windows = nullptr;
    unsigned count = 0;
    XQueryTree(display.get(), DefaultRootWindow(display.get()), &root, &parent, &windows, &count);
    const auto width = [this](Window window) {
      XWindowAttributes attributes;
      return XGetWindowAttributes(display.get(), window, &attributes) ? attributes.width : 0;
    };
    const Window widest = *std::ranges::max_element(windows, windows + count, {}, width);
    XFree(windows);
    if (widest == other) throw std::runtime_error("the game has no window");
    return widest;
  }

  XWindowAttributes Attributes() const {
    XWindowAttributes attributes;
    XGetWindowAttributes(display.get(), GameWindow(), &attributes);
    return attributes;
  }

  tests::Process server{{"Xvfb", "-displayfd", "1", "-screen", "0", "640x480x24", "-nolisten", "tcp", "-terminate"}};
  std::unique_ptr<Display, decltype(&XCloseDisplay)> display{nullptr, XCloseDisplay};
  Window other = 0;
};

// The game in test mode, which prints the whole log.
struct ShownGame : tests::Process {
  ShownGame(const Desktop& desktop, const std::string& save, std::vector<std::string> options = {})
      : Process(Command(desktop, save, std::move(options))) {}
  // Reads the log up to a line with these words; false if it falls silent first.
  bool Logs(std::string_view words, double patience = 120) {
    while (const std::optional<std::string> line = ReadLine(patience)) {
      if (line->find(words) != std::string::npos) return true;
    }
    return false;
  }

 private:
  static std::vector<std::string> Command(const Desktop& desktop, const std::string& save,
                                          std::vector<std::string> options) {
    // The speakers are a file.
    std::vector<std::string> command{"env",
                                     "DISPLAY=" + desktop.name,
                                     "SDL_VIDEODRIVER=x11",
                                     "SDL_AUDIODRIVER=disk",
                                     engine::Format("SDL_DISKAUDIOFILE={0}/heard", save),
                                     "LSAN_OPTIONS=suppressions=" + tests::Fixture("app/foreign_leaks.txt"),
                                     tests::Built("bakers_garden"),
                                     "--test-mode",
                                     "--save",
                                     save};
    command.insert(command.end(), options.begin(), options.end());
    return command;
  }
};

// Uses a headless game to find where the lesson's two cells are.
std::vector<Vec2> FirstLessonPositions() {
  constexpr engine::Screen kScreen{1080, 1920};
  tests::TestApp game({.screen = kScreen});
  game.Start();
  game.Wait(10);
  deriz::LevelRun& run = *game.app.eliminate.GetManager().Run();
  std::vector<Vec2> positions;
  for (const deriz::Coord cell : run.tutorial.InteractGrids()) {
    const Vec2 pixel = run.WorldToScreen(run.Page().GetGridPosition(cell.h, cell.w).XY());
    positions.push_back({pixel.x / kScreen.width, pixel.y / kScreen.height});
  }
  return positions;
}

// The board takes no move while the level opens, which on a busy machine is long.
bool MakesTheFirstMove(ShownGame& game, const Desktop& desktop) {
  const std::vector<Vec2> lesson = FirstLessonPositions();
  if (lesson.size() != 2 || !game.Logs("[enter_dungeon]")) return false;
  bool moved = false;
  for (int tries = 0; tries < 150 && !moved; ++tries) {
    desktop.Drag(lesson[0], lesson[1]);
    moved = game.Logs("[use_steps]->dungeon_id=1,which_step_str=1", 1);
  }
  return moved;
}

TEST(RealWindow, TheMouseMakesTheFirstSwapAndTheCrossEndsTheGame) {
  const Desktop desktop;
  const engine::TemporaryFolder save;
  ShownGame game(desktop, save.path);
  ASSERT_TRUE(MakesTheFirstMove(game, desktop)) << engine::Join(game.lines, "\n");
  const std::vector<unsigned long> picture = desktop.Picture();
  EXPECT_GT(std::set(picture.begin(), picture.end()).size(), 1000u);

  desktop.CloseWindow();
  EXPECT_EQ(game.Finish(), 0) << engine::Join(game.lines, "\n");
  EXPECT_THAT(game.lines, Not(Contains(StartsWith("error: "))));
}

// Positions on the test panel, after its list has been scrolled: a field, and the button that logs what was typed
// there.
struct PanelPositions {
  static constexpr int kNotches = 2;
  static constexpr Vec2 kList{0.5f, 0.5f};

  PanelPositions() {
    constexpr engine::Screen kScreen{1080, 1920};
    Settings settings;
    settings.testMode = true;
    tests::TestApp game({.screen = kScreen}, settings);
    game.StartWithoutForms();
    game.app.ui.ShowUIForms("GMUIForm");
    game.Wait(1);
    const auto aim = [&](std::string_view control) { return engine::AimAt(game.Child(control)); };
    const auto positionOf = [&](std::string_view control) {
      return Vec2{aim(control).screen.x / kScreen.width, aim(control).screen.y / kScreen.height};
    };
    game.scene.ui.pointer.TurnWheel(kList * engine::SizeOf(kScreen), -kNotches);
    game.Wait(1);
    EXPECT_TRUE(aim("mockCampaignInputField").reached && aim("mockCampaignButton").reached);
    field = positionOf("mockCampaignInputField");
    button = positionOf("mockCampaignButton");
  }

  Vec2 field, button;
};

// Whether the last half second that went to the speakers was silence.
bool IsSilent(const std::string& save) {
  const std::string heard = engine::ReadFile(save + "/heard").value_or("");
  return heard.substr(heard.size() - std::min<size_t>(heard.size(), 44100 * 4 / 2)).find_first_not_of('\0') ==
         heard.npos;
}

bool Becomes(auto condition) {
  for (int tries = 0; tries < 300; ++tries) {
    if (condition()) return true;
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
  }
  return false;
}

// Runs `action`, and waits until the picture has changed and then stands still.
void RunUntilStill(const Desktop& desktop, auto action) {
  std::vector<unsigned long> last = desktop.Picture();
  const auto changes = [&] {
    const std::vector<unsigned long> now = desktop.Picture();
    return std::exchange(last, now) != now;
  };
  action();
  EXPECT_TRUE(Becomes(changes));
  EXPECT_TRUE(Becomes([&] { return !changes(); }));
}

TEST(RealWindow, FocusKeysWheelPastingAndMinimisingWork) {
  const PanelPositions panel;
  const Desktop desktop;
  const engine::TemporaryFolder save;
  ShownGame game(desktop, save.path);
  ASSERT_TRUE(MakesTheFirstMove(game, desktop)) << engine::Join(game.lines, "\n");
  desktop.GoToAnotherWindowAndBack();
  RunUntilStill(desktop, [&] { desktop.PressKeys({XK_Control_L, XK_g}); });
  RunUntilStill(desktop, [&] { desktop.TurnWheel(PanelPositions::kList, PanelPositions::kNotches); });

  // The click that brings the focus back to the window also counts as a click in the game.
  desktop.GoToAnotherWindowAndBack();
  desktop.Click(panel.field);
  for (const KeySym key : {XK_b, XK_n, XK_Left, XK_u, XK_Right}) desktop.PressKeys({key});
  desktop.PasteFromElsewhere("\xC3\xA9 42");
  desktop.Click(panel.button);
  EXPECT_TRUE(game.Logs("->bun\xC3\xA9 42", 20)) << engine::Join(game.lines, "\n");

  EXPECT_TRUE(Becomes([&] { return !IsSilent(save.path); }));
  desktop.Minimise(true);
  EXPECT_TRUE(Becomes([&] { return IsSilent(save.path); }));
  desktop.Minimise(false);
  EXPECT_TRUE(Becomes([&] { return !IsSilent(save.path); }));
}

TEST(RealWindow, ToldOnceThatItsServerCantBeReached) {
  const Desktop desktop;
  const engine::TemporaryFolder save;
  ShownGame game(desktop, save.path, {"--backend", "http://127.0.0.1:9"});
  EXPECT_TRUE(game.Logs("http://127.0.0.1:9 can't be reached."));
}

TEST(RealWindow, ADriverThatCantBeLoadedIsNamed) {
  const Desktop desktop;
  const engine::TemporaryFolder save;
  tests::Process game({"env", "DISPLAY=" + desktop.name, "SDL_VIDEODRIVER=x11", "__EGL_VENDOR_LIBRARY_DIRS=/nowhere",
                       tests::Built("bakers_garden"), "--save", save.path});
  // A display with fonts shows a box as well, which waits for somebody to close it.
  while (game.ReadLine(/*patience=*/60) && !game.lines.back().starts_with("error:")) continue;
  game.Kill();
  EXPECT_THAT(game.lines, Contains(StartsWith("error: No window")));
}

TEST(CommandLine, MistakesAreReportedAtOnce) {
  const engine::TemporaryFolder save;
  const std::string play = std::filesystem::canonical(tests::Fixture("..")) / "play";
  const std::vector<std::string> unseen{"env", "-u", "DISPLAY", "-u", "WAYLAND_DISPLAY", "-u", "SDL_VIDEODRIVER"};
  const std::string copiedAlone = save.path + "/bakers_garden";
  std::filesystem::copy_file(tests::Built("bakers_garden"), copiedAlone);
  const struct {
    std::vector<std::string> command;
    const char* said;
  } cases[] = {
      {{tests::Built("bakers_garden"), "--save", save.path}, "There is no display"},
      {{copiedAlone, "--save", save.path}, "A part of the game is missing"},
      {{tests::Built("bakers_garden"), "--backend", "localhost"}, "unknown option or invalid value: --backend"},
      {{play, "--save", save.path, "--backend", "localhost"}, "unknown option or invalid value: --backend"},
      {{play, "--offline", "--sav", save.path}, "unknown option or invalid value: --sav."},
      {{play, "--build", "--save"}, "unknown option or invalid value: --save"},
      {{play, "--region", "--offline"}, "unknown option or invalid value: --region"},
      {{play, "--region", "DE", "--help"}, "usage: "},
  };
  for (const auto& [command, said] : cases) {
    std::vector<std::string> words = unseen;
    words.insert(words.end(), command.begin(), command.end());
    tests::Process program(words);
    const bool asked = command.back() == "--help";
    EXPECT_EQ(program.Finish(), asked ? 0 : 1);
    EXPECT_THAT(program.lines, Contains(testing::HasSubstr(said)));
  }
}

TEST(CommandLine, AFolderWhoseNameTheBuildMistakesIsRefused) {
  const engine::TemporaryFolder folder;
  for (const std::string name : {"/Baker's Garden", "/Fun & Games", "/Games [old]"}) {
    const std::string checkout = folder.path + name;
    for (const std::string file : {"/play", "/scripts/prepare"}) {
      engine::WriteFile(checkout + file, engine::ReadFile(tests::Fixture(".." + file)).value());
    }
    tests::Process play({"bash", checkout + "/play"});
    EXPECT_EQ(play.Finish(), 1);
    EXPECT_THAT(play.lines, ElementsAre(StartsWith("Please move the game")));
  }
}

TEST(CommandLine, GamesThatAreStartedTogetherAreBuiltInTurnAndRunTogether) {
  const engine::TemporaryFolder checkout;
  const auto write = [&](const std::string& file, const std::string& text) {
    engine::WriteFile(checkout.path + file, text);
    std::filesystem::permissions(checkout.path + file, std::filesystem::perms::owner_all);
  };
  write("/play", engine::ReadFile(tests::Fixture("../play")).value());
  write("/assets/help.txt", "");
  write("/scripts/prepare", "install_missing() { :; }\nconfigure() { :; }\n");
  write("/bin/ninja", "#!/bin/sh\nmkdir busy && sleep 1 && rmdir busy\n");
  write("/build/bakers_garden", "#!/bin/sh\necho shown in $PWD\nread -r line\n");

  // A folder that the player names is looked for where the player is.
  const std::string shown = "shown in " + std::filesystem::canonical(checkout.path + "/bin").string();
  const std::vector<std::string> command{"env", "-C", checkout.path + "/bin",
                                         "PATH=" + checkout.path + "/bin:" + std::getenv("PATH"), "../play"};
  tests::Process games[]{tests::Process(command), tests::Process(command)};
  for (tests::Process& game : games) {
    while (game.ReadLine(/*patience=*/20) && game.lines.back() != shown) continue;
    EXPECT_THAT(game.lines, Contains(shown));
  }
}

}  // namespace
}  // namespace game
