#include "tests/pilot/options.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

#include "data/level_dict.h"
#include "engine/core/format.h"
#include "engine/core/record.h"
#include "frame/constants/storage_keys.h"

namespace pilot {
namespace {

template <class T>
T Must(std::optional<T> value, const std::string& word, std::string_view wanted) {
  if (!value) throw std::runtime_error(engine::Format("\"{0}\" is not {1}", word, wanted));
  return *value;
}

std::pair<std::string, std::string> Halves(const std::string& word, char separator) {
  const size_t at = word.find(separator);
  if (at == std::string::npos) throw std::runtime_error(engine::Format("\"{0}\" lacks its \"{1}\"", word, separator));
  return {word.substr(0, at), word.substr(at + 1)};
}

void SetScreen(Options& options, const std::string& value) {
  const auto [width, height] = Halves(value, 'x');
  options.run.screen.width = Whole(width);
  options.run.screen.height = Whole(height);
  const auto [shorter, longer] = std::minmax(options.run.screen.width, options.run.screen.height);
  if (shorter < 1 || longer > 8192) throw std::runtime_error("there is no screen of " + value);
}

void SetPlatform(Options& options, const std::string& value) {
  using enum engine::PlatformKind;
  if (value != "android" && value != "ios" && value != "other") {
    throw std::runtime_error("the platform is android, ios or other");
  }
  options.platform = value == "android" ? Android : value == "ios" ? IOS : Other;
}

// "de", "zh-CN" or "zh_CN".
void SetLocale(Options& options, const std::string& value) {
  const size_t at = value.find_first_of("-_");
  options.language = value.substr(0, at);
  options.country = at == std::string::npos ? "" : value.substr(at + 1);
}

void AddAssets(Options& options, const std::string& folder) {
  if (!std::filesystem::is_directory(folder)) throw std::runtime_error("there is no folder " + folder);
  options.run.assetFolders.insert(options.run.assetFolders.begin(), folder);
}

// All levels below it are passed with three stars. The first six guides are done, and have unlocked all boosters.
void BeginAtLevel(Options& options, const std::string& value) {
  using namespace game::ProConst;
  game::LevelDict levels;
  const int newest = Whole(value);
  for (int level = 1; level < newest; ++level) levels.Set(level, {.Star = 3, .Type = game::LevelBtnType::Pass});
  levels.Set(newest, {.Type = game::LevelBtnType::Unlock});
  options.saved.emplace_back(ALL_LEVEL_DATA_NEW, engine::ToJson(Dictionary2String(levels)));
  options.saved.emplace_back(GUIDE_STEP, "[1,2,3,4,5,6]");
  for (const char* booster : {FRONT_PROPS_UNLOCK, HAMMER_UNLOCK, HORIZR_UNLOCK, VERT_UNLOCK, DICER_UNLOCK}) {
    options.saved.emplace_back(booster, "true");
  }
}

void SetPopUps(Options& options, const std::string& value) {
  options.popUps.emplace();
  if (value == "none") return;
  for (const std::string_view priority : engine::Split(value, ','))
    options.popUps->push_back(Whole(std::string(priority)));
}

// Each of these settings also puts the game online.
template <std::string standins::NetworkSettings::*setting>
void SetNetwork(Options& options, const std::string& value) {
  options.network.*setting = value;
  options.online = true;
}

struct Flag {
  std::string_view name;
  void (*apply)(Options& options);
};

constexpr Flag kFlags[] = {
    {"--drawn", [](Options& o) { o.drawEvery = 1; }},       {"--blank", [](Options& o) { o.blank = true; }},
    {"--online", [](Options& o) { o.online = true; }},      {"--by-hand", [](Options& o) { o.phone.byHand = true; }},
    {"--test-mode", [](Options& o) { o.testMode = true; }},
};

struct Setting {
  std::string_view name;
  void (*apply)(Options& options, const std::string& value);
};

constexpr Setting kSettings[] = {
    {"--seed", [](Options& o, const std::string& v) { o.run.seed = Must(engine::Parse<uint64_t>(v), v, "a seed"); }},
    {"--screen", SetScreen},
    {"--notch", [](Options& o, const std::string& v) { o.run.screen.unsafe.top = Whole(v); }},
    {"--save", [](Options& o, const std::string& v) { o.run.dataFolder = v; }},
    {"--platform", SetPlatform},
    {"--date", [](Options& o, const std::string& v) { o.date = Date(v); }},
    {"--scene", [](Options& o, const std::string& v) { o.scene = v; }},
    {"--zone", [](Options& o, const std::string& v) { o.zone = Real(v); }},
    {"--level", BeginAtLevel},
    {"--pictures", [](Options& o, const std::string& v) { o.pictures = v; }},
    {"--sound", [](Options& o, const std::string& v) { o.sound = v; }},
    {"--ledger", [](Options& o, const std::string& v) { o.ledger = v; }},
    {"--assets", AddAssets},
    {"--popups", SetPopUps},
    {"--language", SetLocale},
    {"--server", SetNetwork<&standins::NetworkSettings::serverFolder>},
    {"--backend", SetNetwork<&standins::NetworkSettings::backend>},
    {"--downloads", SetNetwork<&standins::NetworkSettings::downloads>},
    {"--app-version", [](Options& o, const std::string& v) { o.appVersion = v; }},
    {"--region", [](Options& o, const std::string& v) { o.region = v; }},
    {"--remote", [](Options& o, const std::string& v) { o.phone.SetRemote(v); }},
    {"--draw-every", [](Options& o, const std::string& v) { o.drawEvery = Whole(v); }},
    {"--set", [](Options& o, const std::string& v) { o.saved.push_back(Halves(v, '=')); }},
};

}  // namespace

std::string Options::Usage() {
  std::string text = "usage: pilot [SETTING...] <WORDS\n\nSettings:";
  for (const Flag& flag : kFlags) text += engine::Format(" {0}", flag.name);
  text += "\nWith a value:";
  for (const Setting& setting : kSettings) text += engine::Format(" {0}", setting.name);
  return text + "\n\ntests/pilot/README.md tells what they do, and has the words.\n";
}

Options Options::From(std::span<const std::string> arguments) {
  Options options;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string& name = arguments[i];
    if (const auto flag = std::ranges::find(kFlags, name, &Flag::name); flag != std::end(kFlags)) {
      flag->apply(options);
      continue;
    }
    const auto setting = std::ranges::find(kSettings, name, &Setting::name);
    if (setting == std::end(kSettings)) throw std::runtime_error("unknown setting " + name);
    if (++i == arguments.size()) throw std::runtime_error(name + " needs a value");
    setting->apply(options, arguments[i]);
  }
  return options;
}

int Whole(const std::string& word) { return Must(engine::Parse<int>(word), word, "a whole number"); }

float Real(const std::string& word) { return Must(engine::Parse<float>(word), word, "a number"); }

engine::UtcTime Date(const std::string& word) { return {Must(engine::DateTime::FromIso(word), word, "a date")}; }

}  // namespace pilot
