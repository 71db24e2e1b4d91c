#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace sounds {

// How notes sound and follow each other. An instrument gives these values, and a line of a recipe may change them.
struct Manner {
  void Fields(auto& f) {
    f("partials", partials), f("noise", noise), f("click", click), f("attack", attack), f("hold", hold);
    f("length", length), f("slide", slide), f("vibrato", vibrato), f("rate", rate), f("stray", stray), f("gain", gain);
    f("at", at), f("every", every), f("repeat", repeat), f("swing", swing), f("shift", shift), f("above", above);
    f("take", take);
  }

  std::vector<engine::Vec2> partials{{1, 1}};  // multiple of the pitch, and strength
  float noise = 0;                             // above 0: noise around the pitch instead, the larger the narrower
  float click = 0;                             // how much the stick or finger is heard
  float attack = 0.004f;                       // seconds
  bool hold = false;                           // keeps its strength for as long as the note is written
  float length = 0.3f;                         // seconds in which it dies away
  float slide = 0;                             // semitones over the whole note
  float vibrato = 0, rate = 5;                 // semitones, and swings a second
  float stray = 0;                             // semitones that chance may add or take away
  float gain = 1;
  float at = 0, every = 0.1f;  // beats: the first note, and from one to the next
  int repeat = 1;
  float swing = 0;           // the share of `every` by which each second note is late
  float shift = 0;           // semitones
  std::string above = "C4";  // the lowest note that a degree of a chord becomes
  int take = 0;              // the only take that the note is heard in; 0: all
};

struct Note {
  void Fields(auto& f) { f("manner", manner), f("start", start), f("written", written), f("key", key); }

  Manner manner;
  float start = 0, written = 0;  // seconds
  float key = 0;                 // semitones; 69 is the A of 440 Hz
};

struct Recipe {
  void Fields(auto& f) { f("room", room), f("beat", beat), f("loop", loop), f("takes", takes); }

  float room = 0.1f;  // how much echo
  float beat = 1;     // seconds
  float loop = 0;     // above 0: its exact length in beats, with what rings beyond the end laid over the beginning
  int takes = 1;      // versions that differ by chance, heard in turn
  std::vector<Note> notes;
};

// The instruments and recipes of several files; assets/README.md has the format.
class Cookbook {
 public:
  // Throws for a mistake.
  void Read(std::string_view text);
  const Recipe* Find(const std::string& name) const;

 private:
  std::map<std::string, Manner> instruments;
  std::map<std::string, Recipe> recipes;
};

}  // namespace sounds
