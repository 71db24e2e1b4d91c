#pragma once

namespace deriz {

// The highest number that has a letter. Numbers below 0 have none, so this one also stands for a position off the
// board.
inline constexpr int kLastLetter = 51;

// Level texts write the numbers 0 to 51 as "a" to "z" and "A" to "Z". Nothing is refused here: other characters give
// other numbers, and whoever reads one checks its range.
constexpr int WordToNumber(char word) {
  return word >= 'a' && word <= 'z' ? word - 'a' : static_cast<unsigned char>(word) - 'A' + 26;
}

constexpr char NumberToWord(int number) { return static_cast<char>(number < 26 ? 'a' + number : 'A' + number - 26); }

}  // namespace deriz
