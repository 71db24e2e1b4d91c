#pragma once

#include <string>

namespace game {

// What the maker of a build or the person who starts it decides. Never read from a save.
struct Settings {
  bool testMode = false;
  std::string ntpHost;  // Empty: the network time cannot be measured.
  int ntpPort = 123;
  std::string termsPage, privacyPage, supportAddress;  // Where the game's links lead. Empty: nowhere.

  void Fields(auto& f) {
    f("testMode", testMode);
    f("ntpHost", ntpHost);
    f("ntpPort", ntpPort);
    f("termsPage", termsPage);
    f("privacyPage", privacyPage);
    f("supportAddress", supportAddress);
  }
};

}  // namespace game
