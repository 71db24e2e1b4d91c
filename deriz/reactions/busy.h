#pragma once

#include <memory>
#include <utility>

namespace deriz {

// Tells the turn loop that something is still at work. Whoever works keeps a token among its locals, so the board
// comes to rest however that work ends.
class Busy {
 public:
  using Token = std::shared_ptr<const void>;

  [[nodiscard]] Token Hold() const { return holders; }
  // For work that is over at once: counts for the next reading only.
  void Pulse() { pulsed = true; }

  bool Peek() const { return pulsed || holders.use_count() > 1; }
  bool Read() { return std::exchange(pulsed, false) || Peek(); }

 private:
  Token holders = std::make_shared<char>();
  bool pulsed = false;
};

}  // namespace deriz
