#include "devtools/harness/level_updater_demo.h"

#include "engine/core/format.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace game::DidorEzir {

void LevelUpdaterDemo::Create() {
  Keep(Bind<engine::Button>("Download").tapped.On([this] { Download(); }));
}

void LevelUpdaterDemo::Download() {
  command.emplace(context);
  command->OnUpdate = [this](float share) { Bind<engine::Image>("Fill").fill = share; };
  command->OnCompleted = [this](const std::string& error) { Say(error.empty() ? "Done" : error); };
  command->OnUpdate(0);
  command->Execute();

  std::vector<std::string> versions;
  for (const LevelUpdateHeader& header : command->levelUpdateHeaders) versions.push_back(header.version);
  Say(versions.empty() ? "level_update lists no packs" : "Fetching " + engine::Join(versions, ", "));
}

void LevelUpdaterDemo::Say(std::string_view status) const { Bind<engine::Text>("Status").SetText(status); }

}  // namespace game::DidorEzir
