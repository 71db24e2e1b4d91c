#include "engine/motion/sequence.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/core/paintable.h"
#include "engine/core/scene.h"

namespace engine {

class Timeline final : public Activity {
 public:
  struct Entry {
    Ref<Object> target;
    double begin, seconds;
    std::function<void(float, bool)> apply;
    bool begun = false, done = false;
  };

  void Stop() override { MarkStopped(); }
  bool Over() const { return Retired(); }
  bool Concerns(const Object& object) const {
    return owner == &object || std::ranges::any_of(entries, [&](const Entry& each) { return each.target == &object; });
  }

  void Advance() {
    elapsed += kStepSeconds;
    for (Entry& entry : entries) {
      if (entry.done || !Reached(elapsed, entry.begin)) continue;
      if (!entry.target) Stop();
      if (!GoesOn()) return;
      entry.done = Reached(elapsed, entry.begin + entry.seconds);
      const double share = entry.done ? 1 : std::max(0.0, elapsed - entry.begin) / entry.seconds;
      entry.apply(static_cast<float>(share), !std::exchange(entry.begun, true));
    }
    if (!GoesOn() || !Reached(elapsed, length)) return;
    if (passesLeft >= 0 && --passesLeft <= 0) return MarkFinished();
    elapsed = length > 0 ? elapsed - length : 0;
    for (Entry& entry : entries) entry.done = false;
  }

  std::vector<Entry> entries;
  Ref<Object> owner;
  double length = 0;
  int passesLeft = 1;

 private:
  bool GoesOn() {
    if (!owner) Stop();
    return !Over();
  }

  double elapsed = 0;
};

Sequence::Sequence(Object& owner) : owner(owner), timeline(std::make_unique<Timeline>()) { timeline->owner = owner; }

Sequence::~Sequence() = default;

Sequence& Sequence::Move(Object& target, Vec2 to, float seconds, Easing ease) {
  const auto set = [&target](Vec2 position) { target.SetPosition({position, target.Position().z}); };
  return Value(
      target, [&target] { return target.Position().XY(); }, set, to, seconds, ease);
}

Sequence& Sequence::Follow(Object& target, Path local, float seconds, Easing ease) {
  return Add(target, seconds, [=, &target](float t, bool) { target.SetPosition(local(t >= 1 ? 1 : ease(t))); });
}

Sequence& Sequence::Scale(Object& target, Vec2 to, float seconds, Easing ease) {
  const auto set = [&target](Vec2 scale) { target.SetScale(scale); };
  return Value(
      target, [&target] { return target.Scale(); }, set, to, seconds, ease);
}

Sequence& Sequence::Turn(Object& target, float toDegrees, float seconds, Easing ease) {
  const auto set = [&target](float degrees) { target.SetAngle(degrees); };
  return Value(
      target, [&target] { return target.Angle(); }, set, toDegrees, seconds, ease);
}

Sequence& Sequence::Fade(Object& target, float toAlpha, float seconds, Easing ease) {
  Paintable& paint = target.Need<Paintable>();
  const auto set = [&paint](float alpha) { paint.SetAlpha(alpha); };
  return Value(
      target, [&paint] { return paint.Alpha(); }, set, toAlpha, seconds, ease);
}

Sequence& Sequence::Tint(Object& target, Color to, float seconds, Easing ease) {
  Paintable& paint = target.Need<Paintable>();
  const auto set = [&paint](Color color) { paint.SetColor(color); };
  return Value(
      target, [&paint] { return paint.GetColor(); }, set, to, seconds, ease);
}

Sequence& Sequence::Number(float from, float to, float seconds, std::function<void(float)> set, Easing ease) {
  return Value(
      owner, [from] { return from; }, std::move(set), to, seconds, ease);
}

Sequence& Sequence::With() {
  together = true;
  return *this;
}

Sequence& Sequence::Wait(float seconds) {
  return Add(owner, seconds, [](float, bool) {});
}

Sequence& Sequence::Then(std::function<void()> call) {
  return Add(owner, 0, [call = std::move(call)](float, bool) {
    if (call) call();
  });
}

Sequence& Sequence::Loop(int times) {
  timeline->passesLeft = times;
  return *this;
}

Handle Sequence::Go() { return Handle(*owner.scene.tweens.running.emplace_back(std::move(timeline))); }

Sequence& Sequence::Add(Object& target, float seconds, std::function<void(float, bool)> apply) {
  if (!std::exchange(together, false)) lastBegin = timeline->length;
  const double lasting = std::max(seconds, 0.0f);
  timeline->entries.push_back({target, lastBegin, lasting, std::move(apply)});
  timeline->length = std::max(timeline->length, lastBegin + lasting);
  return *this;
}

Tweens::Tweens(Log& log) : log(log) {}

Tweens::~Tweens() = default;

void Tweens::Stop(const Object& object) {
  for (const auto& timeline : running) {
    if (timeline->Concerns(object)) timeline->Stop();
  }
}

void Tweens::StopAll() {
  for (const auto& timeline : running) timeline->Stop();
}

void Tweens::Advance() {
  for (size_t i = 0, count = running.size(); i < count; ++i) {
    Timeline& timeline = *running[i];
    if (timeline.Over()) continue;
    try {
      timeline.Advance();
    } catch (...) {
      const Ref<Object>& owner = timeline.owner;
      log.Failure(owner ? "sequence of " + owner->Path() : "sequence", std::current_exception());
    }
  }
  // Freed only once the list is in order again: what their calls captured may start or stop others when it is
  // destroyed.
  std::vector<std::unique_ptr<Timeline>> over;
  for (auto& timeline : running) {
    if (timeline->Over()) over.push_back(std::move(timeline));
  }
  if (!over.empty()) std::erase(running, nullptr);
}

}  // namespace engine
