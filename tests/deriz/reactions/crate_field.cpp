#include "tests/deriz/reactions/crate_field.h"

#include <cmath>

namespace deriz {
namespace {

constexpr int kCrateLives = 5;

Lines Spell(const FieldDrawing& drawing) {
  std::map<char, std::string> words = drawing.words;
  words.insert({{'#', "ObstacleFive"},
                {'M', "Missle"},
                {'H', "Horizon"},
                {'V', "Vertical"},
                {'B', "Bomb"},
                {'E', "Exchange"},
                {'P', "PlaceHolder"}});
  Lines lines = {drawing.head, "page"};
  for (const std::string& row : drawing.rows) {
    std::string& line = lines.emplace_back();
    for (const char letter : row) line += (words.contains(letter) ? words[letter] : std::string(1, letter)) + " ";
  }
  lines.insert(lines.end(), {"spawn none  slide no", drawing.tail});
  return lines;
}

}  // namespace

CrateField::CrateField(const FieldDrawing& drawing, uint64_t seed)
    : LevelFrom(Spell(drawing), seed), rows(drawing.rows) {}

Lines CrateField::Damage() const {
  Lines damage = rows;
  for (int h = 0; h < std::ssize(rows); ++h) {
    for (int w = 0; char& letter : damage[rows.size() - 1 - h]) {
      const Coord at{h, w++};
      if (letter != '#') {
        letter = '_';
        continue;
      }
      const bool stands = TypeAt(at) == EliminateItemType::ObstacleFive && !Cell(at).GetDerizItem()->IsDying();
      letter = static_cast<char>('0' + kCrateLives - (stands ? Cell(at).GetDerizItem()->BroadLifeCount() : 0));
    }
  }
  return damage;
}

int CrateField::TotalDamage() const {
  int total = 0;
  for (const std::string& row : Damage()) {
    for (const char letter : row) total += letter == '_' ? 0 : letter - '0';
  }
  return total;
}

void CrateField::Fire(Coord at) {
  React().firing.PropReactions(std::array{Run().rules.Combine(Cell(at).GetDerizItem(), nullptr)});
}

int CrateField::StepsUntilHit(Coord at) {
  const engine::Ref<EliminateItem> piece = Cell(at).GetDerizItem();
  const int life = piece->LifeIndex();
  const double seconds = StepUntil([&] { return IsGone(piece.Get()) || piece->LifeIndex() < life; });
  return static_cast<int>(std::lround(seconds * engine::kStepsPerSecond));
}

}  // namespace deriz
