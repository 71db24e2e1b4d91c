#include "engine/draw/gl_context.h"

#include <SDL.h>

#include <algorithm>
#include <stdexcept>
#include <string_view>

namespace engine {
namespace {

constexpr float kShareOfDesktop = 0.9f;

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

// Where no other driver works, SDL falls back to one that shows nothing.
bool DrawsUnseen() {
  const std::string_view driver = SDL_GetCurrentVideoDriver();
  return SDL_GetHint(SDL_HINT_VIDEODRIVER) == nullptr && (driver == "offscreen" || driver == "dummy");
}

}  // namespace

GlContext::Video::Video(const char* driver) {
  if (driver) {
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, driver, SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  }
  SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");  // GLX would end the program if a driver can't be loaded.
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("No display");
  if (DrawsUnseen()) {
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw std::runtime_error("There is no display to show the game on.");
  }
}

GlContext::Video::~Video() { SDL_QuitSubSystem(SDL_INIT_VIDEO); }

GlContext::GlContext() : video("offscreen") { Open("", 16, 16, SDL_WINDOW_HIDDEN); }

GlContext::GlContext(const std::string& title, int width, int height) : video(nullptr) {
  float scale = 1;
  if (SDL_Rect desktop; SDL_GetDisplayUsableBounds(0, &desktop) == 0) {
    scale = std::min({scale, kShareOfDesktop * desktop.w / width, kShareOfDesktop * desktop.h / height});
  }
  Open(title, width * scale, height * scale, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
}

void GlContext::Open(const std::string& title, int width, int height, unsigned flags) {
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
  for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE}) {
    SDL_GL_SetAttribute(channel, 8);
  }
  constexpr int kCentre = SDL_WINDOWPOS_CENTERED;
  window = {SDL_CreateWindow(title.c_str(), kCentre, kCentre, width, height, flags | SDL_WINDOW_OPENGL),
            SDL_DestroyWindow};
  if (!window) Fail("No window");
  context = {SDL_GL_CreateContext(window.get()), SDL_GL_DeleteContext};
  if (!context) Fail("No OpenGL ES 3");
}

}  // namespace engine
