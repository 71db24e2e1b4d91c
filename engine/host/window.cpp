#include "engine/host/window.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <ctime>
#include <thread>

#include "engine/core/scene.h"
#include "engine/draw/gl_context.h"
#include "engine/draw/gl_renderer.h"
#include "engine/draw/stage.h"
#include "engine/host/pacer.h"
#include "engine/sound/sounds.h"
#include "engine/system/input.h"
#include "engine/system/platform.h"
#include "engine/ui/input_field.h"
#include "engine/ui/pointer.h"
#include "engine/ui/rect.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {

using WallSeconds = std::chrono::duration<double>;

constexpr int kMouse = 0;
constexpr SDL_Keycode kRepeated[] = {SDLK_BACKSPACE, SDLK_DELETE, SDLK_LEFT, SDLK_RIGHT, SDLK_UP, SDLK_DOWN};

std::string KeyName(SDL_Keycode key) {
  if (key == SDLK_AC_BACK) return std::string(Input::kBackKey);
  std::string name = SDL_GetKeyName(key);
  for (char& letter : name) letter = SDL_tolower(letter);
  return name;
}

void Paste(Input& input) {
  const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
  if (text) input.Type(text.get());
}

void FeedKey(const SDL_KeyboardEvent& key, Input& input) {
  const std::string name = KeyName(key.keysym.sym);
  const bool shortcut = key.state == SDL_PRESSED && key.keysym.mod & (KMOD_CTRL | KMOD_GUI);
  if (shortcut && key.keysym.sym == SDLK_v) Paste(input);
  if (key.repeat && std::ranges::count(kRepeated, key.keysym.sym) == 0) return;
  if (key.repeat || key.state == SDL_RELEASED) input.ReleaseKey(name);
  if (key.state == SDL_PRESSED) input.PressKey(name);
}

// The seconds since the machine's start, its sleep included.
double Uptime() {
#ifdef CLOCK_BOOTTIME
  constexpr clockid_t kClock = CLOCK_BOOTTIME;
#else
  constexpr clockid_t kClock = CLOCK_MONOTONIC;
#endif
  timespec now{};
  clock_gettime(kClock, &now);
  return static_cast<double>(now.tv_sec) + now.tv_nsec * 1e-9;
}

// Changes only when the system's date is set.
double SystemDateAhead() { return WallSeconds(std::chrono::system_clock::now().time_since_epoch()).count() - Uptime(); }

}  // namespace

void SetToSystemDate(Clock& clock) {
  const auto now = std::chrono::system_clock::now();
  using Ticks = std::chrono::duration<int64_t, std::ratio<1, kTicksPerSecond>>;
  clock.Set({{kUnixEpochTicks + std::chrono::duration_cast<Ticks>(now.time_since_epoch()).count()}});
  const std::time_t seconds = std::chrono::system_clock::to_time_t(now);
  if (std::tm local{}; localtime_r(&seconds, &local)) clock.utcOffset = local.tm_gmtoff;
}

class Window::Shown {
 public:
  Shown(const std::string& title, Screen screen)
      : screen(screen), context(title, screen.width, screen.height), renderer(screen.width) {
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the click that brings the window to the front counts
    SDL_GL_SetSwapInterval(1);
  }

  void Run(Scene& scene) {
    Pacer pacer;
    for (double last = Uptime(); !scene.devices.platform.quitWanted;) {
      if (paused) SDL_WaitEvent(nullptr);  // rather than wake for every step
      PlaceScreen();
      for (SDL_Event event; SDL_PollEvent(&event);) {
        scene.stage.Wake();
        Feed(event, scene);
      }

      if (const double ahead = SystemDateAhead(); std::abs(ahead - std::exchange(dateAhead, ahead)) > 1) {
        SetToSystemDate(scene.clock);
      }
      const double now = Uptime(), elapsed = now - std::exchange(last, now);
      const Pacer::Due due = pacer.After(elapsed, paused ? 0 : scene.speed);
      scene.clock.Skip(due.dropped);
      for (int i = 0; i < due.steps && scene.speed > 0 && !scene.devices.platform.quitWanted; ++i) scene.Step();
      if (scene.ui.focus) ShowTypingAt(Rect::Of(scene.ui.focus->object).OnScreen());
      skipped = !skipped && scene.stage.IsResting();
      if (!paused && !skipped) {
        if (scene.speed <= 0) scene.Serve();
        scene.Draw();
        SDL_GL_SwapWindow(context.Window());
        scene.stage.presented.Raise(static_cast<float>(elapsed));
      }
      std::this_thread::sleep_for(WallSeconds(pacer.SecondsToNextStep() - kWakeEarly - (Uptime() - now)));
    }
    scene.Quit();
  }

  const Screen screen;
  GlContext context;
  GlRenderer renderer;

 private:
  static constexpr double kWakeEarly = 0.002;  // so as not to miss the frame of a display that paces them itself

  // As large as fits, in the middle.
  void PlaceScreen() {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(context.Window(), &width, &height);
    const Vec2 window = ToVec2(width, height), size = SizeOf(screen);
    const Vec2 scaled = size * std::min(window.x / size.x, window.y / size.y), bar = (window - scaled) / 2;
    const auto whole = [](float pixels) { return static_cast<int>(std::lround(pixels)); };
    renderer.ShowScreenIn({0, whole(bar.x), whole(bar.y), whole(scaled.x), whole(scaled.y)});
    if (width > 0 && height > 0) shownIn = Box{bar, bar + scaled}.Through({{1 / window.x, 0}, {0, 1 / window.y}});
  }

  // From shares of the window, counted from its upper left.
  Vec2 OnScreen(float x, float y) const {
    return Vec2{(x - shownIn.min.x) / shownIn.Width(), (1 - y - shownIn.min.y) / shownIn.Height()} * SizeOf(screen);
  }

  Vec2 MouseOnScreen(int x, int y) const {
    int width = 0, height = 0;
    SDL_GetWindowSize(context.Window(), &width, &height);
    return OnScreen((x + 0.5f) / width, (y + 0.5f) / height);
  }

  // An input method, as for Chinese, shows its choices beside the field.
  void ShowTypingAt(const Box& field) {
    int width = 0, height = 0;
    SDL_GetWindowSize(context.Window(), &width, &height);
    const Vec2 window = ToVec2(width, height);
    const float scale = shownIn.Width() * window.x / screen.width;
    const Box box = field.Through({{scale, 0}, {0, scale}, shownIn.min * window});
    const auto whole = [](float units) { return static_cast<int>(std::lround(units)); };
    const SDL_Rect place{whole(box.min.x), whole(window.y - box.max.y), whole(box.Width()), whole(box.Height())};
    if (const SDL_Rect last = std::exchange(typedAt, place); !SDL_RectEquals(&last, &place)) {
      SDL_SetTextInputRect(&place);
    }
  }

  void FeedMouse(const SDL_MouseButtonEvent& button, Input& input) const {
    if (button.button != SDL_BUTTON_LEFT) return;
    const Vec2 position = MouseOnScreen(button.x, button.y);
    button.state == SDL_PRESSED ? input.Press(position, kMouse) : input.Release(position, kMouse);
  }

  void FeedFinger(const SDL_TouchFingerEvent& touch, Input& input) const {
    const auto feed = touch.type == SDL_FINGERDOWN ? &Input::Press
                      : touch.type == SDL_FINGERUP ? &Input::Release
                                                   : &Input::Move;
    (input.*feed)(OnScreen(touch.x, touch.y), static_cast<int>(touch.fingerId));
  }

  void SetPaused(bool now, Scene& scene) {
    if (std::exchange(paused, now) == now) return;
    scene.sounds.SetPaused(paused);  // or the music would play on by itself
    scene.log.Guard("pausing", [&] { (paused ? scene.paused : scene.resumed).Raise(); });
  }

  void Feed(const SDL_Event& event, Scene& scene) {
    switch (event.type) {
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP:
        return FeedMouse(event.button, scene.input);
      case SDL_MOUSEMOTION:
        if (event.motion.state & SDL_BUTTON_LMASK)
          scene.input.Move(MouseOnScreen(event.motion.x, event.motion.y), kMouse);
        return;
      case SDL_MOUSEWHEEL: {
        int x = 0, y = 0;
        SDL_GetMouseState(&x, &y);
        return scene.ui.pointer.TurnWheel(MouseOnScreen(x, y), event.wheel.preciseY);
      }
      case SDL_FINGERDOWN:
      case SDL_FINGERMOTION:
      case SDL_FINGERUP:
        return FeedFinger(event.tfinger, scene.input);
      case SDL_KEYDOWN:
      case SDL_KEYUP:
        return FeedKey(event.key, scene.input);
      case SDL_TEXTINPUT:
        return scene.input.Type(event.text.text);
      case SDL_WINDOWEVENT:  // a maximised window that was minimised only counts as hidden
        return SetPaused(SDL_GetWindowFlags(context.Window()) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED), scene);
      case SDL_APP_WILLENTERBACKGROUND:
      case SDL_APP_DIDENTERFOREGROUND:
        return SetPaused(event.type == SDL_APP_WILLENTERBACKGROUND, scene);
      case SDL_APP_LOWMEMORY:
        scene.log.Guard("low memory", [&] { scene.lowMemory.Raise(); });
        return;
      case SDL_QUIT:
        return scene.devices.platform.Quit();
    }
  }

  Box shownIn{{0, 0}, {1, 1}};  // in shares of the window
  SDL_Rect typedAt{};
  bool paused = false;
  bool skipped = false;  // this frame: a resting stage draws only every second one
  double dateAhead = SystemDateAhead();
};

Window::Window(const std::string& title, Screen screen) : shown(std::make_unique<Shown>(title, screen)) {}

Window::~Window() = default;

Renderer& Window::GetRenderer() { return shown->renderer; }

void Window::SetIcon(const Picture& picture) {
  Bitmap page(picture.texture->width, picture.texture->height);
  picture.texture->load(page.bytes);
  const Vec2 corner = picture.uv.min * ToVec2(page.width, page.height);
  Bitmap icon(picture.uv.Width() * page.width, picture.uv.Height() * page.height);
  const int pitch = icon.width * icon.channels;
  for (int y = 0; y < icon.height; ++y) {
    std::copy_n(page.At(corner.x, corner.y + y), pitch, icon.At(0, icon.height - 1 - y));
  }
  const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
      SDL_CreateRGBSurfaceWithFormatFrom(icon.bytes.data(), icon.width, icon.height, 32, pitch, SDL_PIXELFORMAT_RGBA32),
      SDL_FreeSurface);
  if (surface) SDL_SetWindowIcon(shown->context.Window(), surface.get());
}

void Window::Run(Scene& scene) { shown->Run(scene); }

}  // namespace engine
