#include "engine/system/platform.h"

#include <filesystem>
#include <random>
#include <stdexcept>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/system/files.h"

namespace engine {
namespace {

std::string Made(std::string folder) {
  std::filesystem::create_directories(folder);
  return folder;
}

std::string Describe(const Platform::Value& value) {
  if (const auto* text = std::get_if<std::string>(&value)) return *text;
  if (const auto* truth = std::get_if<bool>(&value)) return ToText(*truth);
  return "null";
}

}  // namespace

Platform::Platform(std::string dataFolder) : dataFolder(std::move(dataFolder)) {}

Platform::~Platform() = default;

std::string Platform::DataFolder() { return Made(dataFolder.empty() ? CacheFolder() + "/lasting" : dataFolder); }

std::string Platform::CacheFolder() {
  if (!dataFolder.empty()) return Made(dataFolder + "/cache");
  if (!passing) passing = std::make_unique<TemporaryFolder>();
  return passing->path;
}

std::string Platform::DeviceId() {
  constexpr size_t kDigits = 32;
  if (dataFolder.empty()) return std::string(kDigits, '0');  // runs that keep nothing must repeat exactly
  const std::string file = dataFolder + "/device-id";
  if (const auto known = ReadFile(file); known && known->size() == kDigits) return *known;
  std::random_device entropy;
  std::string id;
  while (id.size() < kDigits) id += "0123456789abcdef"[entropy() % 16];
  WriteFile(file, id);
  return id;
}

void Platform::Vibrate(std::span<const int> pattern) { asked.Raise("vibrate " + Join(pattern, " ")); }

void Platform::Open(std::string_view address) {
  if (!address.starts_with("https://") && !address.starts_with("http://") && !address.starts_with("mailto:")) return;
  asked.Raise(Format("open {0}", address));
  if (opener) opener(std::string(address));
}

Platform::Value Platform::Call(std::string_view agent, std::string_view method, std::span<const Value> arguments) {
  try {
    return CallOrThrow(agent, method, arguments);
  } catch (const std::exception& error) {
    complaints.push_back(Format("{0}.{1} failed: {2}", agent, method, error.what()));
    return {};
  }
}

Platform::Value Platform::CallOrThrow(std::string_view agent, std::string_view method,
                                      std::span<const Value> arguments) {
  std::string line = Format("{0}.{1}", agent, method);
  for (const Value& argument : arguments) line.append(" ").append(Describe(argument));
  asked.Raise(line);
  called.Raise(agent, method, arguments);

  const auto found = agents.find(agent);
  if (found == agents.end()) throw std::runtime_error(Format("there is no native agent {0}", agent));
  return found->second(method, arguments);
}

std::string Platform::TextOf(const Value& value) {
  const auto* text = std::get_if<std::string>(&value);
  return text ? *text : "";
}

void Platform::Answer(std::string object, std::string method, std::string text) {
  const std::lock_guard lock(answering);
  answers.push_back({std::move(object), std::move(method), std::move(text)});
}

void Platform::BeginStep(Log& log) {
  for (std::string& complaint : std::exchange(complaints, {})) log.WarningOnce(std::move(complaint));
  std::vector<LaterAnswer> arrived;
  {
    const std::lock_guard lock(answering);
    arrived.swap(answers);
  }
  for (const LaterAnswer& answer : arrived) {
    log.Guard(answer.method, [&] { answered.Raise(answer.object, answer.method, answer.text); });
  }
}

}  // namespace engine
