#include "engine/motion/rig.h"

#include "engine/core/paintable.h"
#include "engine/core/scene.h"

namespace engine {
namespace {

template <class T>
void Blend(T& value, T to, float weight) {
  value = weight >= 1 ? to : Lerp(value, to, weight);
}

}  // namespace

void Rig::Bind(const ClipSet* clips) {
  set = clips;
  parts.clear();
}

void Rig::Apply(const Clip& clip, float time, float weight) {
  for (const Track& track : clip.tracks) {
    if (Part* part = Find(track.part)) ApplyTrack(track, *part, time, weight);
  }
}

void Rig::ApplyTrack(const Track& track, Part& part, float time, float weight) {
  Pose& pose = part.object->pose;
  const auto paint = [&part] { return part.paint ? part.paint : part.paint = part.object->Get<Paintable>(); };
  const Color value = track.ValueAt(time);
  switch (track.kind) {
    case Track::Kind::Move:
      return Blend(pose.offset, {value.r, value.g}, weight);
    case Track::Kind::Turn:
      return Blend(pose.angle, value.r, weight);
    case Track::Kind::Scale:
      return Blend(pose.scale, {value.r, value.g}, weight);
    case Track::Kind::Fade:
      return Blend(pose.alpha, value.r, weight);
    case Track::Kind::Show:
      return part.object->SetActive(track.KeyAt(time).value.r != 0);
    case Track::Kind::Picture:
      if (paint()) paint()->SetPicture(track.KeyAt(time).picture);
      return;
    case Track::Kind::Tint:
      if (paint()) paint()->SetColor(value);
      return;
  }
}

void Rig::ResetPoses(const Clip& clip) {
  for (const Track& track : clip.tracks) {
    const Part* part = Find(track.part);
    if (!part) continue;
    Pose& pose = part->object->pose;
    if (track.kind == Track::Kind::Move) pose.offset = {};
    if (track.kind == Track::Kind::Turn) pose.angle = 0;
    if (track.kind == Track::Kind::Scale) pose.scale = {1, 1};
    if (track.kind == Track::Kind::Fade) pose.alpha = 1;
  }
}

Rig::Part* Rig::Find(int index) {
  if (parts.empty()) parts.resize(set->parts.size());
  Part& part = parts[index];
  if (!part.object) part = {root.Find(set->parts[index])};
  return part.object ? &part : nullptr;
}

void RaiseClipEvent(Object& object, std::string_view name) {
  for (size_t i = 0; i < object.Components().size() && !object.IsDestroyed(); ++i) {
    try {
      object.Components()[i]->ClipEvent(name);
    } catch (...) {
      object.scene.log.Failure(object.Path(), std::current_exception());
    }
  }
}

}  // namespace engine
