#include "engine/sound/sounds.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

struct Sound : testing::Test, tests::TestApp {
  Sound() {
    StartWithoutForms();
    sound.StopSound();
    startedAt.clear();
  }

  SoundMgr& sound = app.sound;
  std::vector<int64_t> startedAt;  // The step of each clip that began.
  engine::Hold listening = scene.sounds.played.On([this](auto) { startedAt.push_back(scene.clock.Steps()); });
};

TEST_F(Sound, EffectsComeAtTheirTimesAndNeverInTheCall) {
  sound.PlayAudioEffect("UI_Btn");
  sound.PlayAudioEffect("UI_Btn", 0.5f, 3, 0.2f);
  sound.PlayAudioEffect("UI_Btn", 0, 0, 0);
  sound.PlayAudioEffect("unheard of");
  Wait(2);
  EXPECT_THAT(startedAt, ElementsAre(1, 30, 42, 54));
}

TEST_F(Sound, TheSettingCountsWhenAnEffectIsDueAndLastsIntoTheNextRun) {
  sound.PlayAudioEffect("UI_Btn", 0.5f);
  sound.SetSound(false);
  Wait(1);
  EXPECT_THAT(startedAt, IsEmpty());
  EXPECT_THAT(sent, Contains("Message_Update_Sound"));

  SoundMgr nextRun(context);
  nextRun.Init();
  EXPECT_FALSE(nextRun.GetVoice());
  EXPECT_TRUE(nextRun.GetMusic());
}

TEST_F(Sound, ATrackChosenInSilencePlaysOnceTheMusicIsOn) {
  sound.SetMusic(false);
  sound.PlayBGAudio("UI_Coin");
  sound.PlayBGAudio("unheard of");
  EXPECT_THAT(startedAt, IsEmpty());
  sound.SetMusic(true);
  EXPECT_EQ(startedAt.size(), 1u);
  sound.StopSound();
  sound.SetMusic(true);
  EXPECT_EQ(startedAt.size(), 1u);
}

TEST_F(Sound, EffectsOutliveARestart) {
  sound.PlayAudioEffect("UI_Btn", 0.1f, 2, 0.5f);
  Wait(0.15);
  app.Afresh();
  Wait(1);
  EXPECT_EQ(startedAt.size(), 2u);
}

}  // namespace
}  // namespace game
