#include "engine/motion/clip.h"

#include <algorithm>
#include <set>

#include "engine/content/assets.h"
#include "engine/content/lines.h"
#include "engine/core/format.h"
#include "engine/core/record.h"

namespace engine {
namespace {

constexpr std::string_view kTrackWords[] = {"move", "turn", "scale", "fade", "show", "picture", "tint"};

template <class T>
T Read(std::string_view word) {
  T value{};
  ReadJson(*JsonValue::FromText(word), value);
  return value;
}

// "0.25:1.1,0.9~OutQuad"; a bare value is a key at time 0.
Track::Key ReadKey(Track::Kind kind, std::string_view word) {
  Track::Key key;
  if (const size_t tilde = word.find('~'); tilde != std::string_view::npos) {
    key.ease = Read<Ease>(word.substr(tilde + 1));
    word = word.substr(0, tilde);
  }
  if (const size_t colon = word.find(':'); colon != std::string_view::npos) {
    key.time = Read<float>(word.substr(0, colon));
    word.remove_prefix(colon + 1);
  }
  if (kind == Track::Kind::Picture) {
    key.picture = word;
  } else if (kind == Track::Kind::Tint) {
    key.value = Read<Color>(word);
  } else {
    const Vec2 pair = kind == Track::Kind::Show ? Vec2{Read<bool>(word) ? 1.0f : 0.0f, 0} : Read<Vec2>(word);
    key.value = {pair.x, pair.y, 0, 0};
  }
  return key;
}

// "on TRIGGER -> STATE", "if NAME -> STATE", "if !NAME -> STATE", "if NAME=3 -> STATE" or "end -> STATE".
Clip::Transition ReadTransition(const SourceLine& line) {
  using When = Clip::Transition::When;
  const auto& words = line.words;
  if (words.size() != (words[0] == "end" ? 3 : 4) || words[words.size() - 2] != "->")
    line.Fail("a transition ends in \"-> STATE\"");
  if (words[0] == "end") return {When::End, "", 0, words[2]};
  const std::string& test = words[1];
  if (words[0] == "on") return {When::Trigger, test, 0, words[3]};
  if (test.starts_with('!')) return {When::Equal, test.substr(1), 0, words[3]};
  const size_t equals = test.find('=');
  if (equals == std::string::npos) return {When::Unequal, test, 0, words[3]};
  return {When::Equal, test.substr(0, equals), Read<int>(test.substr(equals + 1)), words[3]};
}

class ClipReader {
 public:
  explicit ClipReader(Assets& assets) : assets(assets) {}

  void ReadLine(const SourceLine& line) {
    const std::string& word = line.words[0];
    if (word == "use") return Use(line);
    if (word == "clip") return BeginClip(line, set.clips);
    if (word == "skin") return BeginClip(line, set.skins);
    if (word == "on" || word == "if" || word == "end") {
      (clip && line.indent > 0 ? clip->transitions : set.fromAnyState).push_back(ReadTransition(line));
      destinations.emplace_back(&line, line.words.back());
      return;
    }
    if (!clip) line.Fail("a clip must be begun first");
    if (word == "event") return AddEvent(line);
    AddTrack(line);
  }

  ClipSet Finish() {
    for (const auto& [line, state] : destinations) {
      if (!set.Find(state)) line->Fail("there is no clip " + state);
    }
    return std::move(set);
  }

 private:
  void Use(const SourceLine& line) {
    if (clip) line.Fail("\"use\" comes first");
    const ClipSet* base = assets.Load<ClipSet>(line.Word(1));
    if (!base) line.Fail("can't use " + line.Word(1));
    set = *base;
  }

  void BeginClip(const SourceLine& line, std::vector<Clip>& list) {
    if (!begun.insert(line.words[0] + ' ' + line.Word(1)).second) {
      line.Fail(Format("there is another {0} of this name", line.words[0]));
    }
    const auto known = std::ranges::find(list, line.Word(1), &Clip::state);
    clip = known == list.end() ? &list.emplace_back() : &*known;
    *clip = {.state = line.Word(1), .name = line.Word(1)};
    for (size_t i = 2; i < line.words.size(); ++i) {
      if (line.words[i] == "loop") {
        clip->loop = true;
      } else if (line.words[i] == "as") {
        clip->name = line.Word(++i);
      } else {
        clip->length = Read<float>(line.words[i]);
      }
    }
    const float shortest = clip->loop ? kStep : 0;
    if (clip->length < shortest || clip->length > 100) line.Fail("the clip needs a length in seconds");
  }

  void AddEvent(const SourceLine& line) {
    const float time = Read<float>(line.Word(1));
    if (time < 0 || time > clip->length) line.Fail("the event lies outside the clip");
    clip->events.insert(std::ranges::upper_bound(clip->events, time, {}, &Clip::Moment::time), {time, line.Word(2)});
  }

  void AddTrack(const SourceLine& line) {
    const auto word = std::ranges::find(kTrackWords, line.words[0]);
    if (word == std::end(kTrackWords)) line.Fail("unknown word " + line.words[0]);
    Track track{static_cast<Track::Kind>(word - kTrackWords), PartIndex(line.Word(1) == "." ? "" : line.Word(1))};
    for (size_t i = 2; i < line.words.size(); ++i) track.keys.push_back(ReadKey(track.kind, line.words[i]));
    if (track.keys.empty() || !std::ranges::is_sorted(track.keys, {}, &Track::Key::time)) {
      line.Fail("a track needs keys with rising times");
    }
    if (track.keys.back().time > clip->length) line.Fail("a key lies outside the clip");
    clip->tracks.push_back(std::move(track));
  }

  int PartIndex(const std::string& path) {
    const size_t index = std::ranges::find(set.parts, path) - set.parts.begin();
    if (index == set.parts.size()) set.parts.push_back(path);
    return static_cast<int>(index);
  }

  Assets& assets;
  ClipSet set;
  Clip* clip = nullptr;
  std::set<std::string> begun;
  std::vector<std::pair<const SourceLine*, std::string>> destinations;
};

}  // namespace

const Track::Key& Track::KeyAt(float time) const {
  size_t index = 0;
  while (index + 1 < keys.size() && Reached(time, keys[index + 1].time)) ++index;
  return keys[index];
}

Color Track::ValueAt(float time) const {
  const Key& from = KeyAt(time);
  if (&from == &keys.back() || time <= from.time) return from.value;
  const Key& to = (&from)[1];
  return Lerp(from.value, to.value, Eased(to.ease, (time - from.time) / (to.time - from.time)));
}

ClipSet ClipSet::Parse(std::string_view text, Assets& assets) {
  const std::vector<SourceLine> lines = ReadLines(text);
  ClipReader reader(assets);
  for (const SourceLine& line : lines) {
    try {
      reader.ReadLine(line);
    } catch (const JsonError& error) {
      line.Fail(error.what());
    }
  }
  return reader.Finish();
}

const Clip* ClipSet::Find(std::string_view state) const {
  const auto clip = std::ranges::find(clips, state, &Clip::state);
  return clip == clips.end() ? nullptr : &*clip;
}

}  // namespace engine
