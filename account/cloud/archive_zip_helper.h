#pragma once

#include <string>

// An archive travels as NAME.zip, whose one entry is NAME.
namespace game::LZipArchiveZipHelper {

bool Compress(const std::string& inFile, const std::string& outFile);
// Writes the entry NAME into the folder. Other entries are ignored, so no name in the zip says where a file goes.
bool DeCompress(const std::string& inFile, const std::string& outFolder);

}  // namespace game::LZipArchiveZipHelper
