#include "tools/sounds/recipe.h"

#include "engine/content/component_kind.h"
#include "engine/content/lines.h"

namespace sounds {
namespace {

using Line = engine::SourceLine;

// Fills in the line's "name=value" words and returns the others, from the `first` on.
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

// The semitones from C to a note such as "F#" or "Bb", and how many letters it takes; none if it isn't a note.
std::pair<int, size_t> StepOf(std::string_view name) {
  const size_t step =
      name.empty() || name[0] == '.' ? std::string_view::npos : std::string_view("C.D.EF.G.A.B").find(name[0]);
  if (step == std::string_view::npos) return {0, 0};
  const int shift = name.size() < 2 ? 0 : (name[1] == '#') - (name[1] == 'b');
  return {static_cast<int>(step) + shift, shift ? 2 : 1};
}

// "C4", "F#5", "Bb3".
float KeyOf(std::string_view name, const Line& line) {
  const auto [step, letters] = StepOf(name);
  const auto octave = letters == 0 ? std::nullopt : engine::Parse<int>(name.substr(letters));
  if (!octave || *octave < 0 || *octave > 9) line.Fail(engine::Format("{0} isn't a note", name));
  return static_cast<float>(12 * (*octave + 1) + step);
}

// The notes of a chord as semitones above C, the root first.
std::vector<int> ChordOf(std::string_view name, const Line& line) {
  static const std::map<std::string_view, std::vector<int>> kKinds = {
      {"", {0, 4, 7}},     {"m", {0, 3, 7}},        {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}},
      {"6", {0, 4, 7, 9}}, {"maj7", {0, 4, 7, 11}}, {"sus", {0, 5, 7}},   {"add9", {0, 4, 7, 14}},
  };
  const auto [step, letters] = StepOf(name);
  const auto kind = letters == 0 ? kKinds.end() : kKinds.find(name.substr(letters));
  if (kind == kKinds.end()) line.Fail(engine::Format("{0} isn't a chord", name));
  std::vector<int> notes = kind->second;
  for (int& note : notes) note += step;
  return notes;
}

// What the lines of a recipe that come before a note say about it.
struct Context {
  std::map<std::string, std::vector<std::string>> phrases;
  std::map<float, std::vector<int>> chords;  // by the beat on which they begin
  float chordsEnd = 0;
};

// Phrases are replaced by what they stand for.
std::vector<std::string> TakeWords(const Line& line, Manner& manner, const Context& context) {
  std::vector<std::string> words;
  for (std::string& word : TakeSettings(line, 1, manner)) {
    if (const auto phrase = context.phrases.find(word); phrase != context.phrases.end()) {
      words.insert(words.end(), phrase->second.begin(), phrase->second.end());
    } else {
      words.push_back(std::move(word));
    }
  }
  if (manner.length <= 0 || manner.attack <= 0 || manner.at < 0 || manner.every < 0) line.Fail("times must be above 0");
  return words;
}

void AddChords(const Line& line, Context& context) {
  Manner manner;
  const auto words = TakeWords(line, manner, context);
  for (size_t i = 0; i < words.size() * std::max(manner.repeat, 0); ++i) {
    const std::string& word = words[i % words.size()];
    if (word == "_") continue;
    std::vector<int>& chord = context.chords[manner.at + static_cast<float>(i) * manner.every] = ChordOf(word, line);
    for (int& note : chord) note += static_cast<int>(manner.shift);
  }
  const float end = manner.at + static_cast<float>(words.size() * std::max(manner.repeat, 0)) * manner.every;
  context.chordsEnd = std::max(context.chordsEnd, end);
}

// A note's name, or a degree of the chord that is in force: 1 is its root, 3 its third ...
float PitchOf(std::string_view name, float beat, const Manner& manner, const Context& context, const Line& line) {
  const auto degree = engine::Parse<int>(name);
  if (!degree) return KeyOf(name, line) + manner.shift;
  const auto after = context.chords.upper_bound(beat + 0.001f);
  if (after == context.chords.begin() || *degree < 1) line.Fail(engine::Format("{0} has no chord", name));
  if (beat >= context.chordsEnd) line.Fail("the chords end before these notes do");
  const std::vector<int>& chord = std::prev(after)->second;
  const int lowest = static_cast<int>(KeyOf(manner.above, line));
  return static_cast<float>(lowest + (chord[(*degree - 1) / 2 % chord.size()] + 120 - lowest % 12) % 12);
}

void AddNotes(const Line& line, Manner manner, const Context& context, Recipe& recipe) {
  const auto words = TakeWords(line, manner, context);
  size_t lastChord = recipe.notes.size();
  for (size_t i = 0; i < words.size() * std::max(manner.repeat, 0); ++i) {
    const std::string& word = words[i % words.size()];
    if (word == "_") {
      for (size_t note = lastChord; note < recipe.notes.size(); ++note) {
        recipe.notes[note].written += manner.every * recipe.beat;
      }
      continue;
    }
    lastChord = recipe.notes.size();
    if (word == "-") continue;
    const float beat = manner.at + static_cast<float>(i) * manner.every;
    if (recipe.loop > 0 && beat >= recipe.loop) line.Fail("the loop ends before these notes do");
    const float start = (beat + (i % 2 ? manner.swing : 0) * manner.every) * recipe.beat;
    for (const std::string_view name : engine::Split(word, '+')) {
      recipe.notes.push_back({manner, start, manner.every * recipe.beat, PitchOf(name, beat, manner, context, line)});
    }
  }
}

}  // namespace

void Cookbook::Read(std::string_view text) {
  Recipe* recipe = nullptr;
  Context context;
  for (const Line& line : engine::ReadLines(text)) {
    const std::string& word = line.words[0];
    if (word == "instrument") {
      TakeSettings(line, 2, instruments[line.Word(1)]);
    } else if (word == "recipe") {
      if (recipes.contains(line.Word(1))) line.Fail("there is another recipe of this name");
      recipe = &recipes[line.Word(1)];
      TakeSettings(line, 2, *recipe);
      if (recipe->beat <= 0 || recipe->beat > 10) line.Fail("a beat is given in seconds, not in beats a minute");
      context = {};
    } else if (word == "phrase") {
      Manner none;
      context.phrases[line.Word(1)] = TakeSettings(line, 2, none);
    } else if (word == "chords") {
      AddChords(line, context);
    } else if (!instruments.contains(word)) {
      line.Fail("there is no instrument " + word);
    } else if (!recipe) {
      line.Fail("a recipe must be begun first");
    } else {
      AddNotes(line, instruments.at(word), context, *recipe);
    }
  }
}

const Recipe* Cookbook::Find(const std::string& name) const {
  const auto recipe = recipes.find(name);
  return recipe == recipes.end() ? nullptr : &recipe->second;
}

}  // namespace sounds
