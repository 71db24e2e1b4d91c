#include "standins/phone/test_sheet.h"

#include "engine/content/template.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"

namespace standins {
namespace {

constexpr std::pair<const char*, Ending> kButtons[] = {
    {"Ok", Ending::Ok}, {"Cancel", Ending::Cancel}, {"Fail", Ending::Fail}, {"Silent", Ending::Silent}};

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
  Open(title, std::move(then));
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
