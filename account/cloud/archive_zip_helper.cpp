#include "account/cloud/archive_zip_helper.h"

#include <zip.h>

#include <filesystem>
#include <memory>

#include "engine/system/files.h"

namespace game::LZipArchiveZipHelper {
namespace {

constexpr zip_uint32_t kCompressionLevel = 9;
constexpr size_t kMaxEntryBytes = 64 << 20;

using Zip = std::unique_ptr<zip_t, decltype(&zip_discard)>;

Zip Open(const std::string& file, int flags) { return {zip_open(file.c_str(), flags, nullptr), zip_discard}; }

}  // namespace

bool Compress(const std::string& inFile, const std::string& outFile) {
  Zip zip = Open(outFile, ZIP_CREATE | ZIP_TRUNCATE);
  zip_source_t* source = zip ? zip_source_file(zip.get(), inFile.c_str(), 0, 0) : nullptr;
  if (!source) return false;
  const zip_int64_t entry = zip_file_add(zip.get(), std::filesystem::path(inFile).filename().c_str(), source, 0);
  if (entry < 0) {
    zip_source_free(source);
    return false;
  }
  if (zip_set_file_compression(zip.get(), entry, ZIP_CM_DEFLATE, kCompressionLevel) < 0 || zip_close(zip.get()) < 0)
    return false;
  zip.release();  // closing has freed it
  return true;
}

// The size that the zip states is not trusted.
bool DeCompress(const std::string& inFile, const std::string& outFolder) try {
  const std::string name = std::filesystem::path(inFile).stem();
  const Zip zip = Open(inFile, ZIP_RDONLY);
  if (!zip) return false;
  const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> entry(zip_fopen(zip.get(), name.c_str(), 0), zip_fclose);
  if (!entry) return false;
  std::string bytes;
  char chunk[1 << 14];
  while (const zip_int64_t count = zip_fread(entry.get(), chunk, sizeof chunk)) {
    if (count < 0 || bytes.size() + count > kMaxEntryBytes) return false;
    bytes.append(chunk, count);
  }
  engine::WriteFile(outFolder + '/' + name, bytes);
  return true;
} catch (const std::exception&) {
  return false;
}

}  // namespace game::LZipArchiveZipHelper
