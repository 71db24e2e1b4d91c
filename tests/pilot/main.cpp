#include <iostream>

#include "tests/pilot/pilot.h"

int main(int count, char** arguments) try {
  pilot::PrepareKills();
  pilot::Pilot pilot(pilot::Options::From(std::vector<std::string>(arguments + 1, arguments + count)));
  for (std::string line; std::getline(std::cin, line);) pilot.Obey(line);
  pilot.Start();
} catch (const std::exception& error) {
  std::cerr << "error: " << error.what() << '\n';
  return 1;
}
