// check_tables [FOLDER]: fails if the game would leave out a sheet, and says why. The folder's sheets win over the
// game's.
#include "app/content_types.h"
#include "data/excel_mgr.h"
#include "engine/host/headless.h"
#include "frame/hooks.h"

int main(int argumentCount, char** arguments) {
  engine::HeadlessSettings settings;
  settings.assetFolders.insert(settings.assetFolders.begin(), arguments + 1, arguments + argumentCount);
  engine::Headless game(settings);
  bool faulty = false;
  const engine::Hold listening = game.scene.log.written.On([&](engine::LogLevel level, std::string_view text) {
    if (level != engine::LogLevel::Error) return;
    engine::WriteToStandardError(level, text);
    faulty = true;
  });
  const game::Hooks hooks;
  game::ExcelMgr(game.scene, hooks, game::SheetCatalogue()).LoadData();
  return faulty;
}
