#pragma once

#include <string>
#include <vector>

namespace game {

// What the maker of a build or the person who starts it decides. Never read from a save.
struct Settings {
  bool testMode = false;
  std::string scene;                        // A test scene in place of the game. Only the command line names one.
  std::string developerHost;                // Where the scene "level-update" fetches its packs.
  std::vector<std::string> unlockSequence;  // The presses that turn the test mode on. Empty: none do.
  std::string ntpHost;                      // Empty: the network time cannot be measured.
  int ntpPort = 123;
  std::string termsPage, privacyPage, supportAddress;  // Where the game's links lead.

  void Fields(auto& f) {
    f("testMode", testMode);
    f("developerHost", developerHost);
    f("unlockSequence", unlockSequence);
    f("ntpHost", ntpHost);
    f("ntpPort", ntpPort);
    f("termsPage", termsPage);
    f("privacyPage", privacyPage);
    f("supportAddress", supportAddress);
  }
};

}  // namespace game
