#include "frame/sound_mgr.h"

#include <algorithm>

#include "engine/content/assets.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/sound/sounds.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

using engine::SoundClip;

std::string PathOf(std::string_view clip) { return engine::Format("Audios/{0}", clip); }

}  // namespace

SoundMgr::SoundMgr(Context& context) : context(context), routines(context.scene) {}

void SoundMgr::Init() {
  settingMusic = context.store.GetObjectData<bool>(ProConst::SETTING_MUSIC, /*defaultValue=*/true);
  settingVoice = context.store.GetObjectData<bool>(ProConst::SETTING_VOICE, /*defaultValue=*/true);
}

void SoundMgr::PlayAudioEffect(std::string_view audioEffectName, float delyTime, int timce, float everyTimceTime) {
  if (!context.scene.assets.Load<SoundClip>(PathOf(audioEffectName))) return;
  for (int i = 0; i < timce; ++i) {
    routines.Run(PlayWhenDue(std::string(audioEffectName), delyTime + static_cast<float>(i) * everyTimceTime));
  }
}

engine::Routine SoundMgr::PlayWhenDue(std::string clip, float delay) {
  co_await engine::Seconds(std::max(delay, engine::kStep));
  if (!settingVoice) co_return;
  std::erase_if(effects, [](const engine::Handle& voice) { return !voice.Running(); });
  effects.push_back(context.scene.sounds.Play(PathOf(clip)));
}

void SoundMgr::PlayBGAudio(std::string_view audioName) {
  if (!context.scene.assets.Load<SoundClip>(PathOf(audioName))) return;
  track = audioName;
  if (settingMusic) PlaySound();
}

void SoundMgr::PlaySound() {
  music.Stop();
  if (!track.empty()) music = context.scene.sounds.Play(PathOf(track), {.loop = true});
}

void SoundMgr::StopSound() {
  track.clear();
  music.Stop();
}

void SoundMgr::SetMusic(bool pd) {
  settingMusic = pd;
  context.store.SaveObjectData(ProConst::SETTING_MUSIC, pd);
  music.Stop();
  if (pd) PlaySound();
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_MUSIC);
}

void SoundMgr::SetSound(bool pd) {
  settingVoice = pd;
  context.store.SaveObjectData(ProConst::SETTING_VOICE, pd);
  for (const engine::Handle& voice : effects) {
    if (pd) {
      context.scene.sounds.Rewind(voice);
    } else {
      voice.Stop();
    }
  }
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_SOUND);
}

void SoundMgr::KeepSettings() {
  context.store.SaveObjectData(ProConst::SETTING_MUSIC, settingMusic);
  context.store.SaveObjectData(ProConst::SETTING_VOICE, settingVoice);
}

}  // namespace game
