#include "standins/phone/test_sheet.h"

#include <algorithm>

#include "engine/content/template.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"

namespace standins {
namespace {

constexpr std::pair<const char*, Ending> kButtons[] = {
    {"Ok", Ending::Ok}, {"Cancel", Ending::Cancel}, {"Fail", Ending::Fail}, {"Silent", Ending::Silent}};

// What each button leads to.
struct Outcomes {
  std::string_view who;
  const char* words[std::size(kButtons)];
};
constexpr Outcomes kOutcomes[] = {
    {"store", {"It is bought", "You cancel it", "It fails", "No answer until the next start"}},
    {"video", {"You watch it to its end", "You leave it early", "It fails", "It ends without a word"}},
    {"interstitial", {"It ends", "You leave it early", "It fails", "It ends without a word"}},
    {"signin", {"You are signed in", "You cancel it", "It fails", "It never answers"}},
};

}  // namespace

TestSheet::~TestSheet() {
  for (const Question& question : open) {
    if (question.sheet) question.sheet->Destroy();
  }
}

Ending TestSheet::AnswerOf(std::string_view who) const {
  const auto said = answers.find(who);
  return said == answers.end() ? Ending::Ok : said->second;
}

void TestSheet::Ask(std::string_view who, std::string_view title, std::function<void(Ending)> then) {
  if (!byHand) return then(AnswerOf(who));
  const engine::Object& sheet = Open(title, std::move(then));
  const auto outcomes = std::ranges::find(kOutcomes, who, &Outcomes::who);
  if (outcomes == std::end(kOutcomes)) return;
  for (size_t i = 0; i < std::size(kButtons); ++i) {
    sheet.Search(kButtons[i].first)->Need<engine::Text>("Label").SetText(outcomes->words[i]);
  }
}

void TestSheet::Show(std::string_view title) {
  if (!byHand) return;
  const engine::Object& sheet = Open(title, [](Ending) {});
  for (const auto& [name, ending] : kButtons) sheet.Search(name)->SetActive(ending == Ending::Ok);
}

bool TestSheet::Dismiss() {
  if (open.empty()) return false;
  End(Ending::Cancel);
  return true;
}

engine::Object& TestSheet::Open(std::string_view title, std::function<void(Ending)> then) {
  engine::Object& sheet = engine::Instantiate("standins/TestSheet", scene.root);
  sheet.Need<engine::Text>("Page/Title").SetText(title);
  if (!open.empty()) open.back().sheet->SetActive(false);

  Question& question = open.emplace_back(sheet, std::move(then));
  for (const auto& button : kButtons) {
    auto& tapped = sheet.Need("Page/Buttons").Need<engine::Button>(button.first).tapped;
    question.taps.push_back(tapped.On([this, ending = button.second] { End(ending); }));
  }
  return sheet;
}

void TestSheet::End(Ending ending) {
  const Question question = std::move(open.back());
  open.pop_back();
  question.sheet->Destroy();
  if (!open.empty()) open.back().sheet->SetActive(true);
  question.then(ending);
}

}  // namespace standins
