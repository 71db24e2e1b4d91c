#pragma once

#include <functional>
#include <optional>

#include "account/levelupdate/file_combine_header.h"
#include "engine/core/hold.h"

namespace engine {
class Scene;
}

// Many files in one: the header's length in eight bytes, the header, and then the files back to back.
namespace game::FileCombine {

using Progress = std::function<void(float share)>;
// An empty error means success.
using Completed = std::function<void(const std::string& error, const std::optional<FileCombineHeader>& header)>;
using Filter = std::function<bool(const std::string& path)>;

// These work on the caller's thread, and throw. A file below `topDirectory` is stored under its path from there, any
// other under its bare name.
std::vector<std::string> FilesBelow(const std::string& folder);
FileCombineHeader CombineFiles(const std::vector<std::string>& inFiles, const std::string& topDirectory,
                               const std::string& outFile, const Progress& progress = nullptr);
// Each member appears whole or not at all. `header` is set as soon as it is known.
void DeCombineFile(const std::string& inFile, const std::string& outDirectory, std::optional<FileCombineHeader>& header,
                   const Progress& progress = nullptr, size_t bufferSize = 4096);

// These work on another thread and report to the main one. Dropping the hold stops the work. An empty argument throws.
engine::Hold CombineFilesAsync(engine::Scene& scene, const std::string& inDirectory, const std::string& outFile,
                               Progress onCombine, Completed onCombineCompleted, const Filter& filter = nullptr);
engine::Hold CombineFilesAsync(engine::Scene& scene, std::vector<std::string> inFiles, const std::string& outFile,
                               Progress onCombine, Completed onCombineCompleted);
engine::Hold DeCombineFileAsync(engine::Scene& scene, const std::string& inFile, const std::string& outDirectory,
                                Progress onDeCombine, Completed onDeCombineCompleted, size_t bufferSize = 4096);

}  // namespace game::FileCombine
