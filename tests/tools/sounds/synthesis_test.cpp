#include "tools/sounds/synthesis.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/system/files.h"
#include "tests/support/process.h"

namespace sounds {
namespace {

std::vector<float> Render(const std::string& recipe, Serving serving = {}) {
  Cookbook cookbook;
  cookbook.Read("instrument sine hold=yes length=0.2\nrecipe test room=0 " + recipe);
  return Synthesise(*cookbook.Find("test"), serving);
}

TEST(Synthesis, ANoteHasItsPitchAndBeginsAndEndsInSilence) {
  const auto sound = Render("\nsine A3 _ every=0.5", {.pitch = 12});
  int risings = 0;
  for (int i = 1; i < kSampleRate; ++i) risings += sound.at(i - 1) < 0 && sound.at(i) >= 0;
  EXPECT_NEAR(risings, 440, 1);
  EXPECT_NEAR(sound.front(), 0, 1e-3);
  EXPECT_NEAR(sound.back(), 0, 1e-3);
}

TEST(Synthesis, ALoopHasItsLengthAndNoSeam) {
  const auto sound = Render("loop=1\nsine C3 at=0.9 every=0.3");
  EXPECT_EQ(std::ssize(sound), kSampleRate);
  EXPECT_NEAR(sound.front(), sound.back(), 0.02);
  EXPECT_GT(*std::max_element(sound.begin(), sound.begin() + 1000), 0.1);
}

TEST(Synthesis, PhrasesAndDegreesOfChordsBecomeNotes) {
  Cookbook cookbook;
  cookbook.Read(
      "instrument sine\nrecipe tune beat=0.5\n"
      "phrase hop C5 - F#5\n"
      "chords every=4 C Am7\n"
      "sine every=1 shift=12 hop\n"
      "sine every=4 above=E4 repeat=2 1+3+5");
  std::vector<std::pair<float, float>> notes;
  for (const Note& note : cookbook.Find("tune")->notes) notes.emplace_back(note.start, note.key);
  EXPECT_THAT(notes, testing::ElementsAre(std::pair(0, 84), std::pair(1, 90), std::pair(0, 72), std::pair(0, 64),
                                          std::pair(0, 67), std::pair(2, 69), std::pair(2, 72), std::pair(2, 64)));
}

TEST(Synthesis, AMovedEffectStaysOnTheScale) {
  const auto risings = [](float pitch) {
    const auto sound = Render("\nsine C5 _ every=0.5", {.pitch = pitch});
    int count = 0;
    for (int i = 1; i < kSampleRate; ++i) count += sound.at(i - 1) < 0 && sound.at(i) >= 0;
    return count;
  };
  EXPECT_EQ(risings(5), risings(4)) << "E in place of F";
  EXPECT_EQ(risings(6), risings(7)) << "G in place of F#";
}

TEST(Synthesis, AMistakeIsNamedWithItsLine) {
  for (const char* line :
       {"\nsine H4", "\nsine C", "\ntuba C4", "\nsine C4 loud=1", "\nsine C4 every=x", "\nsine C4 length=0", "\nsine 1",
        "\nchords Cx", "\nrecipe waltz beat=120", "loop=1\nsine C4 C4 every=1"}) {
    EXPECT_THAT([&] { Render(line); }, testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr("line 3")))
        << line;
  }
}

TEST(Synthesis, NoNoteOutlivesTheChordsThatItGoesBy) {
  EXPECT_NO_THROW(Render("\nchords every=2 C Am\nsine every=1 repeat=4 1"));
  EXPECT_THAT([] { Render("\nchords every=2 C Am\nsine every=1 repeat=5 1"); },
              testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr("line 4")));
}

TEST(BakeSounds, MakesASoundAnewIfOneOfItsNotesIsChanged) {
  const engine::TemporaryFolder folder;
  const auto bake = [&](const std::string& note) {
    engine::WriteFile(folder.path + "/sounds/instruments.txt", "instrument sine");
    engine::WriteFile(folder.path + "/sounds/recipes/all.txt", "recipe tap\nsine " + note);
    engine::WriteFile(folder.path + "/sounds/sounds.txt", "tap tap 0 1 1");
    EXPECT_EQ(tests::Process({tests::Built("bake_sounds"), folder.path, folder.path}).Finish(), 0);
    return engine::ReadFile(folder.path + "/sounds/tap.ogg");
  };
  EXPECT_TRUE(bake("C4") != bake("D4"));
}

}  // namespace
}  // namespace sounds
