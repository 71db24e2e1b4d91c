#include "engine/content/pool.h"

namespace engine {

Object& Pool::Take(Object& parent, Vec3 position, Switched switched) {
  while (!waiting.empty() && !waiting.front()) waiting.pop_front();
  Object& object = waiting.empty() ? Instantiate(path, parent, Switched::Off) : *waiting.front();
  if (!waiting.empty() && waiting.front() == &object) {
    waiting.pop_front();
    object.SetParent(parent, Keep::Local);
  }
  object.SetPosition(position);
  object.SetAngle(0);
  object.SetScale(1);
  object.SetActive(switched != Switched::Off);
  return object;
}

void Pool::Fill(int count) {
  while (shelf && Waiting() < count) waiting.emplace_back(Instantiate(path, *shelf, Switched::Off));
}

void Pool::Shrink(int count) {
  for (; Waiting() > count && !waiting.empty(); waiting.pop_back()) {
    if (waiting.back()) waiting.back()->Destroy();
  }
}

}  // namespace engine
