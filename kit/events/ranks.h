#pragma once

#include <algorithm>
#include <functional>
#include <string_view>

#include "kit/events/member_records.h"

namespace game {

// Highest first; equal scores keep their order, so rows don't jump.
template <class Member>
void SortByScore(GroupMembers<Member>& members, int Member::*score) {
  std::ranges::stable_sort(members, std::greater(), [score](const auto& entry) { return entry.second.*score; });
}

// The member's rank, from 1. For a key that isn't there, it is one more than the last.
template <class Member>
int PlaceOf(const GroupMembers<Member>& members, std::string_view key) {
  const auto found = std::ranges::find(members, key, &GroupMembers<Member>::Entry::first);
  return static_cast<int>(found - members.begin()) + 1;
}

}  // namespace game
