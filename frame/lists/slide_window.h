#pragma once

namespace game {

// Which rows of a long list are alive, and how that changes as the list scrolls.
struct SlideWindow {
  // The window moves on once the view is `forward` rows past its first row, and back once it is within `backward`.
  struct Thresholds {
    float forward, backward;
  };

  enum class Move {
    None,
    Forward,   // The first row becomes the last.
    Backward,  // The last row becomes the first.
    Jump,      // All rows get new indices.
  };

  // Follows a view that begins `position` rows into the list: by one row, or at once if it is out of reach.
  Move Follow(float position, Thresholds thresholds);

  int mCount = 0;         // Rows of the whole list.
  int mMaxShowCount = 0;  // The most rows alive at once.
  int mMinIndex = 0;      // The index of the first live row.
  int mMaxIndex = 0;      // One past the last.

 private:
  Move JumpTo(float position);
};

}  // namespace game
