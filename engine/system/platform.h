#pragma once

#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/core/event.h"

namespace engine {

class Log;
class TemporaryFolder;

enum class PlatformKind { Android, IOS, Other };
enum class Reachability { None, Carrier, Local };

// What the device knows and does. By itself it only takes note of what is asked of it; the window's program gives it
// the means to open addresses.
class Platform {
 public:
  using Value = std::variant<std::monostate, bool, std::string>;
  using Agent = std::function<Value(std::string_view method, std::span<const Value> arguments)>;

  // Files are kept below `dataFolder`; without one, nothing outlasts the run.
  explicit Platform(std::string dataFolder = "");
  ~Platform();

  PlatformKind kind = PlatformKind::Android;
  std::string appVersion = "1.0.0";
  std::string language = "en", country = "US";
  Reachability reachability = Reachability::None;
  bool IsOnline() const { return reachability != Reachability::None; }

  // Both folders are made when they are first asked for. The system may empty the cache between two runs.
  std::string DataFolder();
  std::string CacheFolder();
  // Stays the same for one data folder.
  std::string DeviceId();

  // One number is a single buzz; several are pause, buzz, pause ... in milliseconds.
  void Vibrate(std::span<const int> pattern);
  // Only web and mail addresses are opened.
  void Open(std::string_view address);
  std::function<void(const std::string&)> opener;

  void Quit() { quitWanted = true; }
  void Relaunch() { quitWanted = relaunchWanted = true; }
  bool quitWanted = false, relaunchWanted = false;

  // The native side is reached by agent and method. An agent that is missing or fails returns nothing and is logged.
  void SetAgent(std::string name, Agent agent) { agents[std::move(name)] = std::move(agent); }
  Value Call(std::string_view agent, std::string_view method, std::span<const Value> arguments = {});
  Value Call(std::string_view agent, std::string_view method, std::initializer_list<Value> arguments) {
    return Call(agent, method, std::span(arguments));
  }
  // For a caller who must know that it went wrong.
  Value CallOrThrow(std::string_view agent, std::string_view method, std::span<const Value> arguments = {});
  // Anything but a text reads as empty, anything but a boolean as false.
  static std::string TextOf(const Value& value);
  static bool IsTrue(const Value& value) { return value == Value(true); }
  // Takes an agent's later answer, from any thread. `answered` is raised at the start of the next step.
  void Answer(std::string object, std::string method, std::string text);
  Event<std::string_view, std::string_view, std::string_view> answered;

  // Every call, buzz and opened address as a line, for tests.
  Event<std::string_view> asked;
  // Every call as it was made: agent, method, arguments.
  Event<std::string_view, std::string_view, std::span<const Value>> called;

  void BeginStep(Log& log);

 private:
  struct LaterAnswer {
    std::string object, method, text;
  };

  std::string dataFolder;
  std::unique_ptr<TemporaryFolder> passing;
  std::map<std::string, Agent, std::less<>> agents;
  std::mutex answering;
  std::vector<LaterAnswer> answers;
  std::vector<std::string> complaints;
};

}  // namespace engine
