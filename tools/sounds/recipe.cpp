#include "tools/sounds/recipe.h"

#include "engine/content/component_kind.h"
#include "engine/content/lines.h"

namespace sounds {
namespace {

using engine::Line;

// Fills in the line's "name=value" words and answers the others, from the `first` on.
template <class T>
std::vector<std::string> TakeSettings(const Line& line, size_t first, T& record) {
  engine::ComponentSettings settings;
  std::vector<std::string> others;
  for (size_t i = first; i < line.words.size(); ++i) {
    const std::string& word = line.words[i];
    if (const size_t equals = word.find('='); equals != std::string::npos) {
      settings.given.push_back({word.substr(0, equals), word.substr(equals + 1), line.number});
    } else if (word != "|") {
      others.push_back(word);
    }
  }
  record.Fields(settings);
  if (!settings.problems.empty()) throw std::runtime_error(settings.problems.front());
  for (const auto& setting : settings.given) {
    if (!setting.used) line.Fail("there is no setting " + setting.name);
  }
  return others;
}

// "C4", "F#5", "Bb3".
float KeyOf(std::string_view name, const Line& line) {
  const size_t step = name.size() < 2 ? std::string_view::npos : std::string_view("C.D.EF.G.A.B").find(name[0]);
  const int shift = name.size() < 2 ? 0 : (name[1] == '#') - (name[1] == 'b');
  const auto octave = step == std::string_view::npos ? std::nullopt : engine::Parse<int>(name.substr(shift ? 2 : 1));
  if (!octave || name[0] == '.' || *octave < 0 || *octave > 9) line.Fail(engine::Format("{0} is no note", name));
  return static_cast<float>(12 * (*octave + 1) + static_cast<int>(step) + shift);
}

void AddNotes(const Line& line, Manner manner, std::vector<Note>& notes) {
  const auto words = TakeSettings(line, 1, manner);
  if (manner.length <= 0 || manner.attack <= 0 || manner.at < 0 || manner.every < 0) line.Fail("times must be above 0");
  size_t lastChord = notes.size();
  for (size_t beat = 0; beat < words.size() * std::max(manner.repeat, 0); ++beat) {
    const std::string& word = words[beat % words.size()];
    if (word == "_") {
      for (size_t i = lastChord; i < notes.size(); ++i) notes[i].written += manner.every;
      continue;
    }
    lastChord = notes.size();
    if (word == "-") continue;
    const float start = manner.at + (static_cast<float>(beat) + (beat % 2 ? manner.swing : 0)) * manner.every;
    for (const std::string_view name : engine::Split(word, '+'))
      notes.push_back({manner, start, manner.every, KeyOf(name, line)});
  }
}

}  // namespace

void Cookbook::Read(std::string_view text) {
  Recipe* recipe = nullptr;
  for (const Line& line : engine::ReadLines(text)) {
    const std::string& word = line.words[0];
    if (word == "instrument") {
      TakeSettings(line, 2, instruments[line.Word(1)]);
    } else if (word == "recipe") {
      if (recipes.contains(line.Word(1))) line.Fail("there is another recipe of this name");
      recipe = &recipes[line.Word(1)];
      TakeSettings(line, 2, *recipe);
    } else if (!instruments.contains(word)) {
      line.Fail("there is no instrument " + word);
    } else if (!recipe) {
      line.Fail("a recipe must be begun first");
    } else {
      AddNotes(line, instruments.at(word), recipe->notes);
    }
  }
}

const Recipe* Cookbook::Find(const std::string& name) const {
  const auto recipe = recipes.find(name);
  return recipe == recipes.end() ? nullptr : &recipe->second;
}

}  // namespace sounds
