#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/routines.h"

namespace game {

struct Context;

// The music and the effects outside a level. Clips are named as in the folder "Audios". A missing one plays nothing and
// is logged once.
class SoundMgr {
 public:
  explicit SoundMgr(Context& context);

  // Reads the player's two settings.
  void Init();

  // Plays `timce` times, first after `delyTime` and then every `everyTimceTime`; never before the next step.
  void PlayAudioEffect(std::string_view audioEffectName, float delyTime = 0, int timce = 1, float everyTimceTime = 0);

  // With the music off this only chooses the track.
  void PlayBGAudio(std::string_view audioName);
  void PlaySound();
  // Stops the music and forgets its track.
  void StopSound();

  // Both save the setting and announce it.
  void SetMusic(bool pd);
  void SetSound(bool pd);
  // Saves what is heard now in the open set, which may have become another user's.
  void KeepSettings();
  bool GetMusic() const { return settingMusic; }
  bool GetVoice() const { return settingVoice; }

 private:
  engine::Routine PlayWhenDue(std::string clip, float delay);

  Context& context;
  std::string track;
  engine::Handle music;
  std::vector<engine::Handle> effects;
  bool settingMusic = true, settingVoice = true;
  engine::Routines routines;
};

}  // namespace game
