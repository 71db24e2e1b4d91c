#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/hold.h"
#include "engine/core/ref.h"

namespace engine {
class Object;
class Scene;
}  // namespace engine

namespace standins {

enum class Ending { Ok, Cancel, Fail, Silent };

// Decides how a purchase, an advertisement or a sign-in ends: by hand, on a plain sheet over the game, or by itself.
class TestSheet {
 public:
  TestSheet(engine::Scene& scene, bool byHand) : scene(scene), byHand(byHand) {}
  TestSheet(const TestSheet&) = delete;
  ~TestSheet();

  bool ByHand() const { return byHand; }
  // How a question of `who` ("store", "video" ...) ends when no person is asked: successfully, unless set otherwise.
  Ending AnswerOf(std::string_view who) const;
  void SetAnswer(std::string who, Ending ending) { answers[std::move(who)] = ending; }

  // `then` runs once: at the tap on a button, or else inside this call.
  void Ask(std::string_view who, std::string_view title, std::function<void(Ending)> then);
  // For a native page that has no outcome.
  void Show(std::string_view title);

  // The back key: cancels the topmost sheet. False if there is none.
  bool Dismiss();

 private:
  struct Question {
    engine::Ref<engine::Object> sheet;
    std::function<void(Ending)> then;
    std::vector<engine::Hold> taps;
  };

  engine::Object& Open(std::string_view title, std::function<void(Ending)> then);
  void End(Ending ending);

  engine::Scene& scene;
  const bool byHand;
  std::map<std::string, Ending, std::less<>> answers;
  std::vector<Question> open;  // The last covers the others.
};

}  // namespace standins
