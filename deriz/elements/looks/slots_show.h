#pragma once

#include <array>
#include <string_view>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace deriz {

// A slot machine's "cover", "handle" and "columns". Each column shows the prize faintly, as its "hint", until it has
// been rolled to its "prop".
class SlotsShow : public engine::Component {
 public:
  static constexpr int kColumns = 3;

  using Component::Component;

  void SetPrize(std::string picture);
  void Uncover() const;
  void Roll(int column) const;
  // Rolls back the first `count` columns.
  void RollBack(int count) const;
  void Celebrate() const;
  std::array<engine::Vec3, kColumns> PropShowPoints() const;

 private:
  engine::Object& Prop(int column) const;

  std::string prize;
};

}  // namespace deriz
