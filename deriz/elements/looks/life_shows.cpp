#include "deriz/elements/looks/life_shows.h"

#include "engine/core/object.h"

namespace deriz {

LifeShows::LifeShows(const engine::Object& root) : parts(root.All<LifeShow>()) {}

void LifeShows::Show(int lifeIndex) const {
  for (const LifeShow* part : parts) part->object.SetActive(lifeIndex >= part->from && lifeIndex <= part->to);
}

}  // namespace deriz
