#pragma once

#include <optional>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include "engine/host/headless.h"
#include "standins/network.h"
#include "standins/phone/phone.h"

namespace pilot {

// The settings of a run.
struct Options {
  // Throws for one that is unknown or wrong.
  static Options From(std::span<const std::string> arguments);
  static std::string Usage();

  engine::HeadlessSettings run;
  engine::PlatformKind platform = engine::PlatformKind::Android;
  std::optional<engine::UtcTime> date;
  float zone = 0;  // local time minus UTC, in hours
  std::string language = "en", country;
  std::vector<std::pair<std::string, std::string>> saved;  // key and text, stored before the game starts
  std::optional<std::string> region;                       // in place of the language's country
  std::optional<std::vector<int>> popUps;                  // the priorities of the only ones that come
  standins::PhoneSettings phone;
  standins::NetworkSettings network;
  std::optional<std::string> appVersion;
  bool online = false;
  std::string pictures;  // what the files of `picture` begin with; empty: none are taken
  std::string sound;     // the file that keeps what is heard; empty: none does
  std::string ledger;    // the file in which a witness keeps what the player is owed
  bool testMode = false;
  std::string scene;
  bool blank = false;
  int drawEvery = 0;  // steps; 0 for never
};

// These throw if the word can't be read as such.
int Whole(const std::string& word);
float Real(const std::string& word);
engine::UtcTime Date(const std::string& word);

}  // namespace pilot
