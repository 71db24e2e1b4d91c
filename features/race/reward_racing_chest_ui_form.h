#pragma once

#include <array>
#include <functional>
#include <string>
#include <string_view>

#include "kit/rewards/reveal_form.h"

namespace game {

enum class RewardRacingChestEnum { Gold = 0, Silver = 1, Copper = 2 };
constexpr std::array<std::string_view, 3> EnumNames(RewardRacingChestEnum) { return {"Gold", "Silver", "Copper"}; }

// Opens a chest of the race, whose gift has been granted. It offers no video, but still reports a button for `ad`.
class RewardRacingChestUIForm : public RevealForm {
 public:
  using RevealForm::RevealForm;

  void Giftbox(RewardRacingChestEnum kind, int id, std::string ad, std::function<void()> action);
  void Giftbox(RewardRacingChestEnum kind, const GiftData& giftData, std::string ad, std::function<void()> action);

 private:
  void OnOpened() override;

  std::string placement;
};

}  // namespace game
