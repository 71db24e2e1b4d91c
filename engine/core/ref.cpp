#include "engine/core/ref.h"

namespace engine {

void Referable::EmptyRefs() {
  for (RefLink* ref = firstRef; ref; ref = ref->next) ref->target = nullptr;
  firstRef = nullptr;
}

void RefLink::Link(const Referable* thing) {
  if (!thing || thing->retired) return;
  target = thing;
  previous = nullptr;
  next = thing->firstRef;
  if (next) next->previous = this;
  thing->firstRef = this;
}

void RefLink::Unlink() {
  if (!target) return;
  (previous ? previous->next : target->firstRef) = next;
  if (next) next->previous = previous;
  target = nullptr;
}

}  // namespace engine
