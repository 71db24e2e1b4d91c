#include "data/excel_mgr.h"

#include <algorithm>

#include "data/level_info.h"
#include "data/level_kind.h"
#include "data/sheet_kind.h"
#include "data/sheets/levels.h"
#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "frame/hooks.h"

namespace game {
namespace {

std::string FileOf(std::string_view sheet) { return engine::Format("tables/{0}.tsv", sheet); }

}  // namespace

void ExcelMgr::LoadData() {
  sheets.clear();
  for (const SheetKind& kind : kinds) {
    if (const std::optional<std::string> text = scene.assets.Read(FileOf(kind.name))) {
      ParseOneDataCollection(kind.name, *text);
    } else {
      scene.log.Error(FileOf(kind.name) + " is missing");
    }
  }
}

void ExcelMgr::ParseOneDataCollection(std::string_view sheet, std::string_view text) {
  sheets.erase(sheet);
  scene.log.Guard(FileOf(sheet), [&] {
    const auto kind = std::ranges::find(kinds, sheet, &SheetKind::name);
    if (kind == kinds.end()) throw std::invalid_argument("there is no such sheet");
    sheets.emplace(kind->name, kind->read(SheetText(text)));
  });
}

void ExcelMgr::PreloadResources() {
  SheetRows<Level::Sheet1>* levels = Sheet<Level::Sheet1>();
  if (levels == nullptr) return;
  constexpr int kTrophy = static_cast<int>(LevelBtnEnum::Trophy);
  std::vector<LevelInfo> downloaded = hooks.downloadedLevels();
  std::ranges::sort(downloaded, {}, &LevelInfo::level);
  for (const auto& [level, type, branch] : downloaded) {
    if (type == kTrophy) continue;
    const int trophy = GetCount<Level::Sheet1>();
    if (level > trophy || (level == trophy && !hooks.isDownloadPlayable(level))) return;
    if (level == trophy) levels->AddData({.id = trophy + 1, .Type = kTrophy});
    levels->Find(level)->Type = type;
  }
}

Common::Sheet1 ExcelMgr::Tunable(std::string_view id) const {
  if (const auto* row = Get<Common::Sheet1>(id)) return *row;
  scene.log.WarningOnce(engine::Format("{0} has no row \"{1}\"", FileOf(Common::Sheet1::kSheet), id));
  return {};
}

}  // namespace game
