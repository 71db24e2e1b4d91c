#include "account/levelupdate/level_update_records.h"

#include <algorithm>
#include <filesystem>

#include "data/level_kind.h"
#include "engine/core/record.h"
#include "engine/system/files.h"

namespace game {
namespace {

using engine::Format;

constexpr int kHighestLevel = 100'000;
constexpr int64_t kMaxPackBytes = int64_t{1} << 40;  // so that no sum of lengths overflows

bool ContainsOnly(std::string_view text, std::string_view characters) {
  return !text.empty() && text.find_first_not_of(characters) == text.npos;
}

bool IsEarlier(const LevelUpdateHeader& a, const LevelUpdateHeader& b) { return a.CompareTo(b) < 0; }

}  // namespace

std::optional<LevelUpdateHeader> LevelUpdateHeader::TryParseString(std::string_view data) {
  const auto parts = engine::Split(data, '#');
  const auto length = parts.size() == 3 ? engine::Parse<int64_t>(parts[2]) : std::nullopt;
  if (!length) return std::nullopt;
  return LevelUpdateHeader{std::string(parts[0]), std::string(parts[1]), *length};
}

int LevelUpdateHeader::CompareTo(const LevelUpdateHeader& other) const {
  const auto mine = engine::Split(version, '.'), theirs = engine::Split(other.version, '.');
  for (size_t i = 0; i < std::min(mine.size(), theirs.size()); ++i) {
    const auto a = engine::Parse<int>(mine[i]), b = engine::Parse<int>(theirs[i]);
    if (!a || !b) return 0;
    if (a != b) return a < b ? -1 : 1;
  }
  return static_cast<int>(std::ssize(mine) - std::ssize(theirs));
}

bool LevelUpdateHeader::IsSafe() const {
  return LevelUpdateUtils::NumbersOf(version) && hash.size() == 8 && ContainsOnly(hash, "0123456789abcdefABCDEF") &&
         length > 0 && length <= kMaxPackBytes;
}

LevelManifest LevelManifest::Read(std::string_view text) {
  if (!engine::Trim(text).starts_with('{')) throw engine::JsonError("an object was expected");
  auto manifest = engine::FromJson<LevelManifest>(text);
  for (const LevelInfo& info : manifest.levelInfos) {
    const auto kind = static_cast<LevelBtnEnum>(info.type);
    if (info.level < 1 || info.level > kHighestLevel || kind < LevelBtnEnum::Normal || kind > LevelBtnEnum::Trophy) {
      throw engine::JsonError(Format("there is no level {0} of kind {1}", info.level, info.type));
    }
  }
  return manifest;
}

void LevelManifest::Save(const std::string& assetPath) const { engine::WriteFile(assetPath, engine::ToJson(*this)); }

std::string LevelManifest::Version() const { return Format("{0}.{1}.{2}.{3}", major, minor, revision, build); }

const LevelInfo* LevelManifest::GetLevelInfo(int level) const {
  const auto found = std::ranges::find(levelInfos, level, &LevelInfo::level);
  return found == levelInfos.end() ? nullptr : &*found;
}

engine::OrderedMap<std::string, std::vector<LevelInfo>> LevelManifest::GetDict() const {
  engine::OrderedMap<std::string, std::vector<LevelInfo>> branches;
  for (const LevelInfo& info : levelInfos) branches[info.branch].push_back(info);
  return branches;
}

std::string LevelManifest::ToString() const {
  const std::string rule = std::string(54, '-') + '\n';
  std::string text = Format("关卡版本号:\t{0}\n云更关卡总数:\t{1}\n", Version(), levelInfos.size());
  if (header) text += Format("hash:{0}\nlength:{1}\n", header->hash, header->length);
  text += "覆盖最大关卡数:\t" + (overrideMaxLevelCount ? engine::ToText(maxLevelCount) : "无") + '\n' + rule;
  for (const auto& [branch, infos] : GetDict()) {
    text += Format("分支[{0}]\t数量：{1}\n", branch, infos.size());
    for (size_t i = 0; i < infos.size(); ++i) {
      text += Format("{0}{1}", i == 0 ? "" : i % 10 == 0 ? "\n" : ", ", infos[i].level);
    }
    text += '\n' + rule;
  }
  return text;
}

void LevelUpdateData::Merge(const LevelUpdateHeader& header, const LevelManifest& manifest) {
  version = manifest.Version();
  historyVersions.push_back(header);
  if (manifest.overrideMaxLevelCount) maxLevelCount = manifest.maxLevelCount;
  for (const LevelInfo& info : manifest.levelInfos) {
    const auto known = std::ranges::find_if(
        levelInfos, [&](const LevelInfo& other) { return other.level == info.level && other.branch == info.branch; });
    (known == levelInfos.end() ? levelInfos.emplace_back() : *known) = info;
  }
}

namespace LevelUpdateUtils {

std::vector<LevelUpdateHeader> ReadVersionList(std::string_view text) {
  if (!engine::Trim(text).starts_with('[')) throw engine::JsonError("a list was expected");
  auto headers = engine::FromJson<std::vector<LevelUpdateHeader>>(text);
  if (!std::ranges::all_of(headers, &LevelUpdateHeader::IsSafe)) throw engine::JsonError("a listed pack is unfit");
  return headers;
}

std::optional<std::vector<LevelUpdateHeader>> TryParseString(std::string_view levelUpdateDataStr) {
  std::vector<LevelUpdateHeader> headers;
  for (const std::string_view entry : engine::Split(levelUpdateDataStr, '$')) {
    const auto header = LevelUpdateHeader::TryParseString(entry);
    if (!header || !header->IsSafe()) return std::nullopt;
    headers.push_back(*header);
  }
  std::ranges::stable_sort(headers, IsEarlier);
  return headers;
}

std::optional<std::vector<int>> NumbersOf(std::string_view version) {
  std::vector<int> numbers;
  for (const std::string_view part : engine::Split(version, '.')) {
    const auto number = engine::Parse<int>(part);
    if (!number || !ContainsOnly(part, "0123456789")) return std::nullopt;
    numbers.push_back(*number);
  }
  return numbers;
}

std::string SubVersionLastNum(const std::string& version) { return version.substr(0, version.rfind('.')); }

int SortVersion(std::string_view v1, std::string_view v2) {
  const auto first = NumbersOf(v1), second = NumbersOf(v2);
  return first > second ? -1 : first < second;
}

std::vector<LevelManifest> GetManifestHistory(const std::string& version) {
  const std::string prefix = SubVersionLastNum(version) + '.';  // with the dot, or 1.0.1 would take those of 1.0.10
  std::vector<LevelManifest> manifests;
  std::error_code noFolder;
  for (const std::filesystem::path& file :
       std::filesystem::recursive_directory_iterator(LevelUpdateHistory, noFolder)) {
    if (file.extension() != ".json" || !file.stem().string().starts_with(prefix)) continue;
    LevelManifest manifest = LevelManifest::Read(engine::ReadFile(file).value_or(""));
    if (manifest.header) manifests.push_back(std::move(manifest));
  }
  std::ranges::stable_sort(manifests, IsEarlier, [](const LevelManifest& manifest) { return *manifest.header; });
  return manifests;
}

std::vector<LevelUpdateHeader> GetVersionHistoryList(const std::string& version) {
  std::vector<LevelUpdateHeader> headers;
  for (const LevelManifest& manifest : GetManifestHistory(version)) headers.push_back(*manifest.header);
  return headers;
}

}  // namespace LevelUpdateUtils
}  // namespace game
