#include <iostream>

#include "engine/system/save_folder.h"
#include "tests/pilot/commits.h"
#include "tests/pilot/pilot.h"

int main(int count, char** arguments) try {
  if (count == 2 && std::string_view(arguments[1]) == "--help") {
    std::cout << pilot::Options::Usage();
    return 0;
  }
  pilot::Commits::Watch();
  const auto options = pilot::Options::From(std::vector<std::string>(arguments + 1, arguments + count));
  std::optional<engine::SaveFolder> save;
  if (!options.run.dataFolder.empty()) save.emplace(options.run.dataFolder);
  if (save && !save->Notice().empty()) std::cerr << "error: " << save->Notice() << '\n';
  pilot::Pilot pilot(options);
  for (std::string line; std::getline(std::cin, line);) pilot.Execute(line);
  pilot.Start();
} catch (const std::exception& error) {
  std::cerr << "error: " << error.what() << '\n';
  return 1;
}
