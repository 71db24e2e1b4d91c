#pragma once

#include <optional>

#include "devtools/harness/download_eliminate_levels_command.h"
#include "frame/forms/base_ui_form.h"

namespace game::DidorEzir {

// The scene "level-update": a button and a bar for the download command.
class LevelUpdaterDemo : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;

 private:
  void OnDestroy() override { command.reset(); }
  void Download();
  void Say(std::string_view status) const;

  std::optional<DownloadEliminateLevelsCommand> command;
};

}  // namespace game::DidorEzir
