#include "tests/support/mutate.h"

namespace tests {

void Mutate(std::string& text, std::string_view alphabet, engine::Random& random) {
  if (text.empty()) text = alphabet.front();
  const auto anyIndex = [&] { return static_cast<size_t>(random.Whole(0, static_cast<int>(text.size()))); };
  const char character = random.Whole(0, 8) == 0 ? static_cast<char>(random.Whole(0, 256))
                                                 : alphabet[random.Whole(0, static_cast<int>(alphabet.size()))];
  const size_t at = anyIndex();
  switch (random.Whole(0, 5)) {
    case 0:
      text.erase(at, random.Whole(1, 12));
      break;
    case 1:
      text.insert(at, 1, character);
      break;
    case 2:
      text.insert(at, text.substr(anyIndex(), random.Whole(1, 40)));
      break;
    default:
      text[at] = character;
  }
}

}  // namespace tests
