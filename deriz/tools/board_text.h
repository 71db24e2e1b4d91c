#pragma once

#include <string>
#include <vector>

namespace deriz {

class EliminatePage;
class PageElements;

enum class BoardDetail {
  Middle,  // the type number of the piece in the middle layer
  All,     // every piece from the bottom up, with its lives: "UnderGrass1:1+Deriz2:1"
};

// A line for each row, the top one first, as far as the page's cells reach. "." is no cell, "-" an empty one.
std::vector<std::string> BoardText(const EliminatePage& page, BoardDetail detail = BoardDetail::Middle);

// The living objects of a page except belts, the highest first, then the leftmost, with cell and lives: "UFO 5,3 4".
std::vector<std::string> ObjectsText(const PageElements& elements);

}  // namespace deriz
