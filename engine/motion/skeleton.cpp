#include "engine/motion/skeleton.h"

#include <algorithm>

#include "engine/content/assets.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace engine {
namespace {

std::vector<std::string_view> NamesOf(const std::vector<Clip>& clips) {
  std::vector<std::string_view> names;
  for (const Clip& clip : clips) names.push_back(clip.state);
  return names;
}

}  // namespace

void Skeleton::Create() {
  set = scene.assets.Load<ClipSet>(clips);
  rig.Bind(set);
  Restart();
}

float Skeleton::Play(int track, std::string_view clip, bool loop) {
  if (!Has(clip)) {
    LogMissing("clip", clip);
    return 0;
  }
  lanes.at(track).queue.clear();
  Enter(lanes.at(track), set->Find(clip), loop);
  return Length(clip);
}

void Skeleton::Queue(int track, std::string_view clip, bool loop, float delay) {
  if (!Has(clip)) return LogMissing("clip", clip);
  Lane& lane = lanes.at(track);
  if (!lane.head.clip && lane.queue.empty()) {
    if (delay <= 0) return Enter(lane, set->Find(clip), loop);
    lane.age = 0;
  }
  if (delay <= 0 && !lane.queue.empty()) {
    delay += lane.queue.back().clip->length;
  } else if (delay <= 0) {
    delay += static_cast<float>(lane.age + lane.head.clip->length - lane.head.time);  // the end of this pass
  }
  lane.queue.push_back({set->Find(clip), loop, delay});
  SetAdvancing(true);
}

void Skeleton::FadeOut(int track, float seconds) {
  if (StepsFor(seconds) == 0) return Clear(track);
  Lane& lane = lanes.at(track);
  lane.queue.clear();
  lane.fadeSeconds = lane.fadeLeft = seconds;
  SetAdvancing(true);
}

void Skeleton::Clear(int track) {
  lanes.at(track).queue.clear();
  Enter(lanes.at(track), nullptr, /*loop=*/false);
}

void Skeleton::ClearAll() {
  for (int track = 0; track < kTracks; ++track) Clear(track);
}

void Skeleton::Restart() {
  ClearAll();
  SetSkin(firstSkin);
  Play(0, firstClip, firstLoops);
}

void Skeleton::SetSkin(std::string_view skin) {
  if (!set) return;
  const auto found = std::ranges::find(set->skins, skin, &Clip::state);
  if (found == set->skins.end()) return LogMissing("skin", skin);
  rig.Apply(*found, 0);
  wornSkin = found->state;
}

void Skeleton::SetMirrored(bool mirrored) {
  object.SetScale({std::copysign(object.Scale().x, mirrored ? -1.0f : 1.0f), object.Scale().y});
}

void Skeleton::LogMissing(std::string_view kind, std::string_view name) const {
  if (set && !name.empty()) scene.log.WarningOnce(Format("clips/{0}.clips has no {1} {2}", clips, kind, name));
}

std::vector<std::string_view> Skeleton::Clips() const { return set ? NamesOf(set->clips) : NamesOf({}); }

std::vector<std::string_view> Skeleton::Skins() const { return set ? NamesOf(set->skins) : NamesOf({}); }

std::string_view Skeleton::Playing(int track) const {
  const Clip* clip = lanes.at(track).head.clip;
  return clip ? std::string_view(clip->state) : "";
}

void Skeleton::Advance() {
  if (automatic) AdvanceBy(kStepSeconds);
}

void Skeleton::AdvanceBy(double seconds) {
  for (int track = 0; track < kTracks && !object.IsDestroyed(); ++track) AdvanceLane(track, seconds * timeScale);
  Show();
  SetAdvancing(std::ranges::any_of(lanes, [](const Lane& lane) {
    return !lane.queue.empty() || (lane.head.clip && (!lane.head.ended || lane.fadeSeconds > 0));
  }));
}

void Skeleton::AdvanceLane(int track, double seconds) {
  Lane& lane = lanes[track];
  if (lane.fadeSeconds > 0) {
    if (Reached(0, lane.fadeLeft -= seconds)) Clear(track);
    return;
  }
  const unsigned entry = lane.entries;
  const auto raise = [&](std::string_view name) {
    RaiseClipEvent(object, name);
    return lane.entries == entry;
  };
  lane.age += seconds;
  if (lane.head.clip && lane.head.Advance(seconds, lane.loop, raise)) completed.Raise(track, lane.head.clip->state);
  if (lane.entries != entry || lane.queue.empty() || !Reached(lane.age, lane.queue.front().delay)) return;
  const Queued next = lane.queue.front();
  lane.queue.erase(lane.queue.begin());
  Enter(lane, next.clip, next.loop);
}

void Skeleton::Enter(Lane& lane, const Clip* clip, bool loop) {
  if (lane.head.clip) rig.ResetPoses(*lane.head.clip);
  lane.head = {clip};
  lane.loop = loop;
  lane.age = lane.fadeSeconds = 0;
  ++lane.entries;
  SetAdvancing(true);
  Show();
}

void Skeleton::Show() {
  for (const Lane& lane : lanes) {
    if (lane.head.clip && lane.fadeSeconds > 0) rig.ResetPoses(*lane.head.clip);
  }
  for (const Lane& lane : lanes) {
    const double weight = lane.fadeSeconds > 0 ? lane.fadeLeft / lane.fadeSeconds : 1;
    if (lane.head.clip) rig.Apply(*lane.head.clip, static_cast<float>(lane.head.time), static_cast<float>(weight));
  }
}

}  // namespace engine
