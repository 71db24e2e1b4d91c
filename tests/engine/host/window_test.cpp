// The window's loop reads the machine's clocks. The test can set them, as this program has its own `clock_gettime`.

#include "engine/host/window.h"

#include <SDL.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <atomic>
#include <cstdlib>

#include "engine/draw/picture.h"
#include "engine/draw/texture.h"
#include "engine/ui/input_field.h"
#include "tests/engine/ui/ui_scene.h"

namespace {

std::atomic<time_t> slept, dateSetAhead;
SDL_Rect typedAt;
Uint8 iconsTop;  // how opaque it is

}  // namespace

extern "C" int clock_gettime(clockid_t clock, timespec* now) noexcept {
  const int result = static_cast<int>(syscall(SYS_clock_gettime, clock, now));
  if (clock == CLOCK_BOOTTIME || clock == CLOCK_REALTIME) now->tv_sec += slept;
  if (clock == CLOCK_REALTIME) now->tv_sec += dateSetAhead;
  return result;
}

// What an input method is told.
extern "C" void SDL_SetTextInputRect(const SDL_Rect* place) { typedAt = *place; }

// What the desktop is given. Its first row is the highest.
extern "C" void SDL_SetWindowIcon(SDL_Window*, SDL_Surface* icon) { iconsTop = static_cast<Uint8*>(icon->pixels)[3]; }

namespace engine {
namespace {

void Happen(SDL_Event event) { SDL_PushEvent(&event); }

TEST(WindowTest, TimeThatTheMachineSleepsPassesInTheGameButASetDateDoesNot) {
  constexpr time_t kTwoHours = 7200, kDay = 86400;
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  Window window("", {72, 128});
  tests::TestScene test({.screen = {72, 128}, .renderer = &window.GetRenderer()});
  const Clock& clock = test.scene.clock;
  SetToSystemDate(test.scene.clock);

  const UtcTime begun = clock.Utc();
  const auto passed = [&] { return SecondsBetween(begun, clock.Utc()); };
  const Hold stepping = test.scene.stepEnding.On([&] {
    if (clock.Steps() == 5) slept = kTwoHours;
    if (clock.Steps() == 20) {
      EXPECT_NEAR(clock.Real(), kTwoHours, 60);
      EXPECT_NEAR(passed(), kTwoHours, 60);
      dateSetAhead = kDay;
    }
    if (clock.Steps() == 40) test.platform.Quit();
  });
  window.Run(test.scene);
  EXPECT_NEAR(clock.Real(), kTwoHours, 60);
  EXPECT_NEAR(passed(), kTwoHours + kDay, 60);
}

TEST(WindowTest, AMaximisedWindowSleepsWhileItIsMinimised) {
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  Window window("", {72, 128});
  tests::TestScene test({.screen = {72, 128}, .renderer = &window.GetRenderer()});
  bool resumed = false;
  const Hold resuming = test.scene.resumed.On([&] { resumed = true; });
  const Hold stepping = test.scene.stepEnding.On([&] {
    SDL_HideWindow(SDL_GL_GetCurrentWindow());
    Happen({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MINIMIZED}});
    Happen({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MAXIMIZED}});
    Happen({.type = SDL_QUIT});
  });
  window.Run(test.scene);
  EXPECT_FALSE(resumed);
}

TEST(WindowTest, AnInputMethodIsToldWhereTheFieldIs) {
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  Window window("", {720, 1280});
  UiScene ui({.screen = {720, 1280}, .renderer = &window.GetRenderer()});
  ui.Show("Name at=0,-540 size=400,60 + InputField\n  Text + Text").Need<InputField>().Focus();
  const Hold stepping = ui.scene.stepEnding.On([&] {
    if (ui.scene.clock.Steps() == 5) ui.platform.Quit();
  });
  window.Run(ui.scene);
  // The window may be smaller than the game's screen.
  EXPECT_NEAR(typedAt.x / static_cast<float>(typedAt.w), 160 / 400.f, 0.01);
  EXPECT_NEAR(typedAt.y / static_cast<float>(typedAt.h), 1150 / 60.f, 0.5);
}

TEST(WindowTest, ItsIconIsUpright) {
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  const auto dotAbove = std::make_shared<Texture>(Texture::Kind::Page, 1, 2);
  dotAbove->load = [](std::span<uint8_t> pixels) { pixels.back() = 255; };
  Window("", {72, 128}).SetIcon({.texture = dotAbove});
  EXPECT_EQ(iconsTop, 255);
}

}  // namespace
}  // namespace engine
