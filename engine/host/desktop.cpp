#include "engine/host/desktop.h"

#include <SDL.h>
#include <unistd.h>

#include <cstdlib>
#include <memory>
#include <system_error>

#include "engine/system/platform.h"

namespace engine {
namespace {

template <class T>
using FromSdl = std::unique_ptr<T, decltype(&SDL_free)>;

}  // namespace

std::string UserDataFolder(const std::string& programName) {
  // An empty variable has to count as not set: with it, SDL would save in the root folder.
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && !*data) unsetenv("XDG_DATA_HOME");
  const FromSdl<char> folder(SDL_GetPrefPath("", programName.c_str()), SDL_free);
  if (!folder) throw std::runtime_error(SDL_GetError());
  return folder.get();
}

void FitToDesktop(Platform& platform) {
  if (const FromSdl<SDL_Locale> preferred(SDL_GetPreferredLocales(), SDL_free); preferred && preferred->language) {
    platform.language = preferred->language;
    if (preferred->country) platform.country = preferred->country;
  }
  platform.opener = [](const std::string& address) { SDL_OpenURL(address.c_str()); };
}

void ShowMessageBox(const std::string& title, const std::string& text) {
  SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), text.c_str(), nullptr);
}

void RestartProcess(char** arguments) {
  execv("/proc/self/exe", arguments);
  throw std::system_error(errno, std::generic_category(), "can't start again");
}

}  // namespace engine
