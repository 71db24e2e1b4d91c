// Turns a folder of drawn levels into a pack that installed games download. assets/levels/README.md tells how.

#include <algorithm>
#include <filesystem>
#include <iostream>

#include "account/levelupdate/file_combine.h"
#include "account/levelupdate/level_updater.h"
#include "deriz/board/level/drawn_level.h"
#include "engine/core/record.h"
#include "engine/system/files.h"
#include "engine/system/platform.h"
#include "frame/language/language_sheet.h"
#include "tools/levels/level_baker.h"
#include "tools/tables/level_sheets.h"

namespace {

namespace fs = std::filesystem;
using namespace game;
using engine::Format;

constexpr auto kTrophy = static_cast<int>(LevelBtnEnum::Trophy);

// A pack may also hold other versions of a level, and levels of the trophy cup.
bool IsOnMap(const LevelInfo& info) {
  return info.branch == "main" && info.type != kTrophy && info.level < tools::kFirstTrophyLevel;
}

// The last level of the map, with the packs that came before this one.
int MapEnd(const std::string& version) {
  int end = tools::CountLevels(engine::ProgramFolder() + "/assets");
  for (const LevelManifest& earlier : LevelUpdateUtils::GetManifestHistory(version)) {
    if (earlier.header->CompareTo({version}) >= 0) continue;
    for (const LevelInfo& info : earlier.levelInfos) {
      if (IsOnMap(info)) end = std::max(end, info.level);
    }
  }
  return end;
}

LanguageSheet ReleasedTexts() {
  LanguageSheet texts;
  for (const fs::path file : FileCombine::FilesBelow(engine::ProgramFolder() + "/assets/texts")) {
    ReadTexts(engine::ReadFile(file).value(), LanguageType::EN, texts);
  }
  return texts;
}

void CheckLessons(const deriz::EliminateLevelCoverData& level, const LanguageSheet& texts) {
  for (const deriz::EliminateLevelData& variant : level.subLevels) {
    for (const deriz::EliminatePageData& page : variant.pages) {
      for (const deriz::TutoralWave& step : page.tutoralData.waves) {
        const std::optional<int> id = engine::Parse<int>(step.info);
        if (id && !texts.contains(*id)) throw std::runtime_error(Format("1:1: this release has no text {0}", *id));
      }
    }
  }
}

// Returns the folder of the compiled texts. Drawings without a number go on from `mapEnd`, in the order of their names.
std::string Compile(const std::string& levels, int mapEnd, const std::string& work) {
  const LanguageSheet texts = ReleasedTexts();
  for (const fs::path file : FileCombine::FilesBelow(levels)) {
    if (file.extension() != ".level") continue;
    std::string drawing = engine::ReadFile(file).value();
    try {
      const deriz::DrawnLevel level = deriz::CompileDrawnLevel(drawing);
      CheckLessons(level.cover, texts);
      if (level.number == 0) drawing += Format("\nlevel {0}", ++mapEnd);
    } catch (const std::runtime_error& error) {
      throw std::runtime_error(Format("{0}:{1}", file.string(), error.what()));
    }
    engine::WriteFile(fs::path(work) / "levels" / fs::relative(file, levels), drawing);
  }
  std::vector<std::string> faults = tools::BakeLevels(work, work, /*anyName=*/true);
  for (std::string& fault : faults) fault.replace(0, (work + "/levels").size(), levels);
  if (!faults.empty()) throw std::runtime_error(engine::Join(faults, "\n"));
  if (!fs::exists(work + "/eliminate")) throw std::runtime_error(levels + " holds no level");
  return work + "/eliminate/level";
}

LevelManifest Describe(const std::vector<int>& numbers, const std::string& texts, int mapEnd) {
  LevelManifest manifest{numbers[0], numbers[1], numbers[2], numbers[3]};
  for (const fs::path file : FileCombine::FilesBelow(texts)) {
    const int level = engine::Parse<int>(file.stem().string()).value();
    manifest.AddLevelInfo({level, static_cast<int>(tools::KindOf(level)), file.parent_path().filename()});
  }
  std::ranges::stable_sort(manifest.levelInfos, {}, &LevelInfo::level);

  // The cup's table, which comes with the release, says how many levels it plays.
  const int last = manifest.levelInfos.back().level;
  if (last >= tools::kFirstTrophyLevel + tools::CountTrophyLevels(engine::ProgramFolder() + "/assets")) {
    throw std::runtime_error(Format("the trophy cup has no level {0}", last));
  }
  int newEnd = mapEnd;
  for (const LevelInfo& info : manifest.levelInfos) {
    if (!IsOnMap(info) || info.level <= newEnd) continue;
    if (info.level != ++newEnd) throw std::runtime_error(Format("the map would lack level {0}", newEnd));
  }
  if (newEnd > mapEnd) manifest.AddLevelInfo({newEnd + 1, kTrophy, "main"});
  return manifest;
}

void Pack(const std::string& version, const std::string& levels, const std::string& out) {
  // The map's end is this release's, so its packs can't be for another.
  const std::string release = engine::Platform().appVersion;
  const auto numbers = LevelUpdateUtils::NumbersOf(version);
  if (!numbers || numbers->size() != 4 || LevelUpdateUtils::SubVersionLastNum(version) != release) {
    throw std::runtime_error(Format("the packs of this release are {0}.1, {0}.2 and so on", release));
  }
  const std::vector<LevelUpdateHeader> history = LevelUpdateUtils::GetVersionHistoryList(version);
  const auto isRecorded = [&](const std::string& pack) {
    return std::ranges::count(history, LevelUpdateHeader{pack}) > 0;
  };
  if (isRecorded(version)) {
    throw std::runtime_error(
        Format("{0} exists already; if it was never published, delete {0}.json in LevelUpdateHistory/", version));
  }
  const std::string previous = Format("{0}.{1}", release, numbers->back() - 1);
  if (numbers->back() > 1 && !isRecorded(previous)) {
    throw std::runtime_error(previous +
                             ".json isn't in LevelUpdateHistory/: run this in the folder in which it was made");
  }
  const engine::TemporaryFolder work;
  const int mapEnd = MapEnd(version);
  const std::string texts = Compile(levels, mapEnd, work.path);
  LevelManifest manifest = Describe(*numbers, texts, mapEnd);
  manifest.Save(texts + '/' + LevelUpdater::ManifestFileName);

  const fs::path pack = out + '/' + LevelUpdater::GetLevelFilePath(version);
  const FileCombineHeader combined = FileCombine::CombineFiles(FileCombine::FilesBelow(texts), texts, pack);
  manifest.length = combined.length;
  manifest.hash = combined.hash;
  manifest.header = LevelUpdateHeader{version, combined.hash, combined.length};
  manifest.Save(Format("{0}/{1}.json", LevelUpdateUtils::LevelUpdateHistory, version));
  engine::WriteFile(pack.parent_path() / LevelUpdater::VersionFileName,
                    engine::ToJson(LevelUpdateUtils::GetVersionHistoryList(version)));
  std::cout << manifest.ToString();
}

}  // namespace

int main(int argumentCount, char** arguments) try {
  if (argumentCount != 4) {
    std::cerr << "usage: pack_levels VERSION LEVELS OUT\n";
    return 2;
  }
  Pack(arguments[1], arguments[2], arguments[3]);
} catch (const std::exception& error) {
  std::cerr << "pack_levels: " << error.what() << '\n';
  return 1;
}
