#pragma once

#include <bit>
#include <cstdint>

#include "deriz/words/grid.h"

namespace deriz {

// A set of positions on a page, with one bit for each in the order of a scan. Shifting it tests a shape at all
// positions at once.
class CellSet {
 public:
  class Iterator;

  constexpr CellSet() = default;

  static constexpr int IndexOf(Coord at) { return at.h * MAX_GRID_WIDTH + at.w; }

  constexpr void Add(Coord at) { *this |= Only(at); }
  constexpr void Remove(Coord at) { *this -= Only(at); }
  constexpr bool Has(Coord at) const { return at.OnBoard() && !(*this & Only(at)).Empty(); }
  constexpr bool HasAll(CellSet other) const { return (other - *this).Empty(); }
  constexpr bool Empty() const { return (low | high) == 0; }
  constexpr int Count() const { return std::popcount(low) + std::popcount(high); }
  // The leftmost position in the lowest row. The set must not be empty.
  constexpr Coord First() const { return kAllCoords[low ? std::countr_zero(low) : kWord + std::countr_zero(high)]; }

  constexpr bool operator==(const CellSet&) const = default;
  constexpr CellSet operator&(CellSet other) const { return {low & other.low, high & other.high}; }
  constexpr CellSet operator|(CellSet other) const { return {low | other.low, high | other.high}; }
  constexpr CellSet operator-(CellSet other) const { return {low & ~other.low, high & ~other.high}; }
  constexpr CellSet& operator&=(CellSet other) { return *this = *this & other; }
  constexpr CellSet& operator|=(CellSet other) { return *this = *this | other; }
  constexpr CellSet& operator-=(CellSet other) { return *this = *this - other; }

  // These two move every position forwards or back in the order of a scan. That can lead into another row, so callers
  // mask the result.
  constexpr CellSet operator<<(int places) const {
    if (places >= kWord) return {0, low << (places - kWord)};
    return {low << places, high << places | low >> 1 >> (kWord - 1 - places)};
  }
  constexpr CellSet operator>>(int places) const {
    if (places >= kWord) return {high >> (places - kWord), 0};
    return {low >> places | high << 1 << (kWord - 1 - places), high >> places};
  }

  // Iterates over a copy, so the loop may change the set.
  constexpr Iterator begin() const;
  constexpr Iterator end() const;

 private:
  static constexpr int kWord = 64;
  constexpr CellSet(uint64_t low, uint64_t high) : low(low), high(high) {}
  static constexpr CellSet Only(Coord at) { return CellSet(1, 0) << IndexOf(at); }

  uint64_t low = 0;
  uint64_t high = 0;
};

class CellSet::Iterator {
 public:
  constexpr explicit Iterator(CellSet rest) : rest(rest) {}
  constexpr Coord operator*() const { return rest.First(); }
  constexpr void operator++() {
    uint64_t& word = rest.low ? rest.low : rest.high;
    word &= word - 1;
  }
  constexpr bool operator==(const Iterator&) const = default;

 private:
  CellSet rest;
};

constexpr CellSet::Iterator CellSet::begin() const { return Iterator(*this); }
constexpr CellSet::Iterator CellSet::end() const { return Iterator({}); }

// The order in which the rules look at a cell's neighbours: above, below, right, left.
inline constexpr Coord neighborOffset[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

}  // namespace deriz
