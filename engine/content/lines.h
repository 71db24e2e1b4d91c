#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A mistake in a hand-written text. The caller that knows the file's name puts it in front.
struct ParseError : std::runtime_error {
  ParseError(int line, std::string_view problem);
};

// A line of one of the hand-written formats: words between spaces.
struct SourceLine {
  // Both throw `ParseError`.
  const std::string& Word(size_t index) const;
  [[noreturn]] void Fail(std::string_view problem) const { throw ParseError(number, problem); }

  int number = 0, indent = 0;
  bool tabbed = false;             // indented with a tab, which is as wide as the editor likes
  std::vector<std::string> words;  // at least one
};

// Leaves out empty lines and comments, which begin with "# ". A word in double quotes may hold spaces, \n, \" and \\.
// Between [ ] and { } everything stays as it is written. A line whose last word is \ goes on in the next.
std::vector<SourceLine> ReadLines(std::string_view text);

}  // namespace engine
