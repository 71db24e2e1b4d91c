#pragma once

#include <memory>
#include <string>

struct SDL_Window;

namespace engine {

// An SDL window with an OpenGL ES 3 context, current from the start. The constructors throw where there is none.
class GlContext {
 public:
  // A context that is never shown and needs no display.
  GlContext();
  // One on the desktop, as large as asked or as the desktop allows in that shape.
  GlContext(const std::string& title, int width, int height);

  SDL_Window* Window() const { return window.get(); }

 private:
  struct Video {
    explicit Video(const char* driver);
    Video(const Video&) = delete;
    ~Video();
  };

  void Open(const std::string& title, int width, int height, unsigned flags);

  Video video;
  std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> window{nullptr, nullptr};
  std::unique_ptr<void, void (*)(void*)> context{nullptr, nullptr};
};

}  // namespace engine
