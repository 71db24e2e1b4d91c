#pragma once

#include <string>
#include <vector>

#include "frame/context.h"
#include "frame/hooks.h"

namespace game {

// The hidden way into test mode: the run's first presses on the settings page must match the setting `unlockSequence`.
class GMServices {
 public:
  explicit GMServices(Context& context) : context(context) {}

  void OnSettingsPressed(SettingsPress press);

  void Sound() { Record("Sound", "GMSound"); }
  void Music() { Record("Music", "GMMusic"); }
  void Head() { Record("Head", "GMHead"); }
  void HeadClose() { Record("HeadClose", "HeadClose"); }
  // Turns the test mode on if the presses so far are the sequence.
  void IsOpen();

 private:
  void Record(const char* token, const char* line);

  Context& context;
  std::vector<std::string> list;
};

}  // namespace game
