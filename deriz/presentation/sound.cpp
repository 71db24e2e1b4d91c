#include "deriz/presentation/sound.h"

#include <algorithm>

#include "engine/content/assets.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/sound/sounds.h"

namespace deriz {
namespace {

using enum EliminateSoundType;

constexpr int64_t timeControlThreshold = engine::StepsFor(0.1);
constexpr size_t kMaxCopies = 11;
constexpr float kSidePerUnit = 0.12f;  // stereo position, for each unit from the board's middle

constexpr EliminateSoundType kTypesWithVariants[] = {
    BonusTime, FishBiscuit, FishBiscuitBox2x2, FishBiscuitBox1x2,      PopsicleBucket,
    Popsicle,  Chicken,     CloudGenerator,    ChargeLightningBattery, FragstoneLeaf,
};

}  // namespace

std::string_view NameOf(EliminateSoundType type) {
  static constexpr std::string_view kNames[] = {
#define X(name) #name,
      DERIZ_SOUND_TYPES(X)
#undef X
  };
  return kNames[static_cast<int>(type)];
}

EliminateSound::~EliminateSound() {
  Clear();
  ClearBackground();
}

void EliminateSound::InitialSound() {
  if (backgroundIndex < 0) BuildTable();
  ClearBackground();
  if (++backgroundIndex >= std::ssize(backgrounds)) backgroundIndex = 0;
  if (!backgrounds.empty()) background = "deriz/music/" + backgrounds[backgroundIndex];

  for (std::vector<OneSound>& variants : sounds) {
    for (OneSound& sound : variants) sound.lastStep = OneSound::kLongAgo;
  }
}

void EliminateSound::BuildTable() {
  backgrounds = scene.assets.List("sounds/deriz/music", engine::SoundClip::kExtension);
  for (int number = static_cast<int>(Refresh); number < kSoundTypeCount; ++number) {
    const auto type = static_cast<EliminateSoundType>(number);
    const std::string clip = engine::Format("deriz/{0}", NameOf(type));
    std::vector<OneSound>& variants = sounds[number];
    if (std::ranges::count(kTypesWithVariants, type) == 0) {
      variants.push_back({clip});
      continue;
    }
    const auto next = [&] { return engine::Format("{0}_{1}", clip, variants.size()); };
    while (scene.assets.Has<engine::SoundClip>(next())) variants.push_back({next()});
  }
}

EliminateSound::OneSound* EliminateSound::Find(EliminateSoundType soundType, int index) {
  std::vector<OneSound>& variants = sounds[static_cast<int>(soundType)];
  return index >= 0 && index < std::ssize(variants) ? &variants[index] : nullptr;
}

void EliminateSound::PlaySound(EliminateSoundType soundType, engine::Vec3 position, bool timeControl, int index) {
  OneSound* sound = Find(soundType, index);
  const int64_t now = scene.clock.Steps();
  if (!sound || (timeControl && now - sound->lastStep < timeControlThreshold)) return;

  sound->lastStep = now;
  std::erase_if(sound->soundList, [](const engine::Handle& copy) { return !copy.Running(); });
  if (sound->soundList.size() >= kMaxCopies) return;
  sound->soundList.push_back(scene.sounds.Play(sound->clip, {.side = position.x * kSidePerUnit}));
}

void EliminateSound::StopSound(EliminateSoundType soundType, int index) {
  if (OneSound* sound = Find(soundType, index)) sound->StopSound();
}

void EliminateSound::Clear() {
  for (std::vector<OneSound>& variants : sounds) {
    for (OneSound& sound : variants) sound.StopSound();
  }
}

void EliminateSound::OneSound::StopSound() {
  for (const engine::Handle& copy : soundList) copy.Stop();
  soundList.clear();
}

void EliminateSound::PlayBackground() {
  if (!background.empty() && !music.Running()) music = scene.sounds.Play(background, {.loop = true});
}

void EliminateSound::MuteBackground() { music.Stop(); }

void EliminateSound::ClearBackground() {
  MuteBackground();
  background.clear();
}

}  // namespace deriz
