#pragma once

#include <algorithm>
#include <cmath>

namespace game {

// Which page a paged view is on, and to which one a drag leads. Distances are screen pixels.
struct Pager {
  static constexpr float kLongDrag = 400;

  // A flick or a long drag turns one page, never more. `travel` is how far the finger has moved to the right, `speed`
  // the length of its last move.
  void Turn(float travel, float speed) {
    if (std::abs(speed) <= SpeedCritical && std::abs(travel) <= kLongDrag) return;
    currentPage = std::max(m_ClampMin, std::min(GetNextPage(currentPage, travel > 0), m_ClampMax));
  }
  static int GetNextPage(int index, bool left) { return left ? index - 1 : index + 1; }

  // The scroll position, 0 to 1, that shows the current page.
  float ScrollEndPos() const {
    return Page_Count > 1 ? static_cast<float>(currentPage) / static_cast<float>(Page_Count - 1) : 0;
  }

  int Page_Count = 0;
  int m_ClampMin = 0, m_ClampMax = 0;  // the pages that a drag can reach
  int currentPage = 0;
  float SpeedCritical = 20;
};

}  // namespace game
