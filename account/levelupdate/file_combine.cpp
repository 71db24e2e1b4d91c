#include "account/levelupdate/file_combine.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <span>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/files.h"
#include "engine/system/jobs.h"
#include "frame/text/utility.h"

namespace game::FileCombine {
namespace {

namespace fs = std::filesystem;

constexpr int kLengthBytes = 8;
constexpr int64_t kMaxHeaderBytes = 4 << 20;  // some 50,000 levels

void Report(const Progress& progress, size_t done, size_t count) {
  if (progress) progress(static_cast<float>(done) / static_cast<float>(std::max<size_t>(count, 1)));
}

// Subtracts `length` from what is `left` of the file. Call it before memory is allocated for that length.
void Claim(int64_t length, int64_t& left) {
  if (length < 0 || length > left) throw std::runtime_error("the pack is shorter than its header says");
  left -= length;
}

std::string ReadBytes(std::istream& source, int64_t length, int64_t& left) {
  Claim(length, left);
  std::string bytes(length, '\0');
  if (!source.read(bytes.data(), length)) throw std::runtime_error("the pack can't be read");
  return bytes;
}

void CopySteam(std::istream& source, std::ostream& target, std::span<char> buffer, int64_t length) {
  while (length > 0) {
    const int64_t count = source.read(buffer.data(), std::min<int64_t>(length, std::ssize(buffer))).gcount();
    if (count == 0) throw std::runtime_error("the pack can't be read");
    target.write(buffer.data(), count);
    length -= count;
  }
}

void WriteMember(std::istream& source, const FileInfo& member, const std::string& folder, std::span<char> buffer) {
  const std::string name = member.name.substr(std::min(member.name.find_first_not_of('/'), member.name.size()));
  if (!engine::IsSafeRelativePath(name)) throw std::runtime_error("a file of the pack would lie outside its folder");
  const fs::path path = folder + '/' + name, partial = path.string() + ".part";
  fs::create_directories(path.parent_path());
  std::ofstream target(partial, std::ios::binary | std::ios::trunc);
  CopySteam(source, target, buffer, member.length);
  target.close();
  if (!target) throw std::runtime_error("can't write " + path.string());
  fs::rename(partial, path);
}

void NeedArguments(bool given) {
  if (!given) throw std::invalid_argument("a file or folder to combine or split is missing");
}

using Work = std::function<void(const Progress& progress, std::optional<FileCombineHeader>& header)>;

// The caller's functions may hold `Ref`s, so the worker neither copies nor frees them.
engine::Hold RunOnWorker(engine::Scene& scene, Work work, const char* timeLine, Progress onProgress, Completed done) {
  struct Outcome {
    std::string error;
    std::optional<FileCombineHeader> header;
  };
  const auto outcome = std::make_shared<Outcome>();
  const auto listener = std::make_shared<Progress>(std::move(onProgress));
  const auto run = [&jobs = scene.jobs, work, outcome, weak = std::weak_ptr(listener)](const auto& cancelled) {
    const Progress progress = [&](float share) {
      if (cancelled) throw std::runtime_error("cancelled");
      jobs.Post([weak, share] {
        if (const auto tell = weak.lock(); tell && *tell) (*tell)(share);
      });
    };
    try {
      work(progress, outcome->header);
    } catch (const std::exception& error) {
      outcome->error = error.what();
    }
  };
  const auto end = [&scene, outcome, timeLine, start = scene.clock.Real(), done = std::move(done)] {
    scene.log.Info(engine::Format(timeLine, static_cast<int>(scene.clock.Real() - start)));
    if (done) done(outcome->error, outcome->header);
  };
  const auto job = std::make_shared<engine::Hold>(scene.jobs.Start(run, end));
  return engine::Hold([job, listener] { job->End(); });
}

engine::Hold CombineOnWorker(engine::Scene& scene, std::vector<std::string> files, std::string top, std::string outFile,
                             Progress onCombine, Completed done) {
  const Work work = [=](const Progress& progress, auto& header) {
    header = CombineFiles(files, top, outFile, progress);
  };
  return RunOnWorker(scene, work, "合并文件完成，耗时{0}s", std::move(onCombine), std::move(done));
}

}  // namespace

std::vector<std::string> FilesBelow(const std::string& folder) {
  std::vector<std::string> files;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
    if (entry.is_regular_file()) files.push_back(entry.path());
  }
  std::ranges::sort(files);
  return files;
}

FileCombineHeader CombineFiles(const std::vector<std::string>& inFiles, const std::string& topDirectory,
                               const std::string& outFile, const Progress& progress) {
  Report(progress, 0, inFiles.size());
  FileCombineHeader header;
  std::vector<std::string> contents;
  for (std::string path : inFiles) {
    std::ranges::replace(path, '\\', '/');
    std::optional<std::string> bytes = engine::ReadFile(path);
    if (!bytes) throw std::runtime_error("can't read " + path);
    const bool below = !topDirectory.empty() && path.starts_with(topDirectory);
    header.files.push_back({below ? path.substr(topDirectory.size()) : fs::path(path).filename().string(),
                            DidorEzir::Utility::GetCRC32Hash(*bytes), std::ssize(*bytes)});
    contents.push_back(*std::move(bytes));
    Report(progress, contents.size(), inFiles.size());
  }

  const std::string stored = header.Write();
  std::string whole = LittleEndian(std::ssize(stored), kLengthBytes) + stored;
  for (size_t i = 0; i < contents.size(); ++i) {
    whole += contents[i];
    Report(progress, i + 1, contents.size());
  }
  engine::WriteFile(outFile, whole);
  header.length = std::ssize(whole);
  header.hash = DidorEzir::Utility::GetCRC32Hash(whole);
  return header;
}

void DeCombineFile(const std::string& inFile, const std::string& outDirectory, std::optional<FileCombineHeader>& header,
                   const Progress& progress, size_t bufferSize) {
  Report(progress, 0, 1);
  if (!fs::exists(inFile)) throw std::runtime_error("文件" + inFile + "不存在。");
  std::ifstream source(inFile, std::ios::binary);
  auto left = static_cast<int64_t>(fs::file_size(inFile));
  const int64_t headerLength = FromLittleEndian(ReadBytes(source, kLengthBytes, left));
  if (headerLength > kMaxHeaderBytes) throw std::runtime_error("the pack's header is too long");
  header = FileCombineHeader::Read(ReadBytes(source, headerLength, left));

  fs::create_directories(outDirectory);
  std::vector<char> buffer(bufferSize);
  for (size_t done = 0; const FileInfo& member : header->files) {
    Claim(member.length, left);
    WriteMember(source, member, outDirectory, buffer);
    Report(progress, ++done, header->files.size());
  }
}

engine::Hold CombineFilesAsync(engine::Scene& scene, const std::string& inDirectory, const std::string& outFile,
                               Progress onCombine, Completed onCombineCompleted, const Filter& filter) {
  NeedArguments(!inDirectory.empty() && !outFile.empty());
  std::vector<std::string> files;
  try {
    files = FilesBelow(inDirectory);
  } catch (const fs::filesystem_error& error) {
    if (onCombineCompleted) onCombineCompleted(engine::Format("压缩文件失败。error:{0}", error.what()), std::nullopt);
    return {};
  }
  if (filter) std::erase_if(files, std::not_fn(filter));
  return CombineOnWorker(scene, files, inDirectory, outFile, std::move(onCombine), std::move(onCombineCompleted));
}

engine::Hold CombineFilesAsync(engine::Scene& scene, std::vector<std::string> inFiles, const std::string& outFile,
                               Progress onCombine, Completed onCombineCompleted) {
  NeedArguments(!inFiles.empty() && !outFile.empty());
  return CombineOnWorker(scene, std::move(inFiles), "", outFile, std::move(onCombine), std::move(onCombineCompleted));
}

engine::Hold DeCombineFileAsync(engine::Scene& scene, const std::string& inFile, const std::string& outDirectory,
                                Progress onDeCombine, Completed onDeCombineCompleted, size_t bufferSize) {
  NeedArguments(!inFile.empty() && !outDirectory.empty());
  const Work work = [=](const Progress& progress, auto& header) {
    DeCombineFile(inFile, outDirectory, header, progress, bufferSize);
  };
  try {
    return RunOnWorker(scene, work, "解压结束，耗时{0}s", std::move(onDeCombine), onDeCombineCompleted);
  } catch (const std::system_error& error) {  // no thread could be started
    if (onDeCombineCompleted)
      onDeCombineCompleted(engine::Format("解压文件失败。error:{0}", error.what()), std::nullopt);
    return {};
  }
}

}  // namespace game::FileCombine
