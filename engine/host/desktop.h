#pragma once

#include <string>

// What only a real desktop can tell or do.
namespace engine {

class Platform;

// The folder in which this user's programs of that name keep their data.
std::string UserDataFolder(const std::string& programName);

// Gives the platform the user's language and country, and lets it open addresses in the user's programs.
void FitToDesktop(Platform& platform);

// Returns when the user has closed it. Does nothing where there is no display.
void ShowMessageBox(const std::string& title, const std::string& text);

// Replaces the process by a new one of the same program; throws if it can't.
[[noreturn]] void RestartProcess(char** arguments);

}  // namespace engine
