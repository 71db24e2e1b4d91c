#include "engine/motion/rig.h"

#include "engine/core/paintable.h"
#include "engine/core/scene.h"

namespace engine {
namespace {

template <class T>
void Blend(T& value, T to, float weight) {
  value = weight >= 1 ? to : Lerp(value, to, weight);
}

void ApplyTrack(const Track& track, Object& part, float time, float weight) {
  const Color value = track.ValueAt(time);
  switch (track.kind) {
    case Track::Kind::Move:
      return Blend(part.pose.offset, {value.r, value.g}, weight);
    case Track::Kind::Turn:
      return Blend(part.pose.angle, value.r, weight);
    case Track::Kind::Scale:
      return Blend(part.pose.scale, {value.r, value.g}, weight);
    case Track::Kind::Fade:
      return Blend(part.pose.alpha, value.r, weight);
    case Track::Kind::Show:
      return part.SetActive(track.KeyAt(time).value.r != 0);
    case Track::Kind::Picture:
      if (auto* paint = part.Get<Paintable>()) paint->SetPicture(track.KeyAt(time).picture);
      return;
    case Track::Kind::Tint:
      if (auto* paint = part.Get<Paintable>()) paint->SetColor(value);
      return;
  }
}

}  // namespace

void Rig::Bind(const ClipSet* clips) {
  set = clips;
  parts.clear();
}

void Rig::Apply(const Clip& clip, float time, float weight) {
  for (const Track& track : clip.tracks) {
    if (Object* part = Part(track.part)) ApplyTrack(track, *part, time, weight);
  }
}

void Rig::Relax(const Clip& clip) {
  for (const Track& track : clip.tracks) {
    Object* part = Part(track.part);
    if (!part) continue;
    if (track.kind == Track::Kind::Move) part->pose.offset = {};
    if (track.kind == Track::Kind::Turn) part->pose.angle = 0;
    if (track.kind == Track::Kind::Scale) part->pose.scale = {1, 1};
    if (track.kind == Track::Kind::Fade) part->pose.alpha = 1;
  }
}

Object* Rig::Part(int index) {
  if (parts.empty()) parts.resize(set->parts.size());
  if (!parts[index]) parts[index] = root.Find(set->parts[index]);
  return parts[index].Get();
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
