// The reward pop-ups that came before `RewardUIForm2` and the reveals. No feature opens them any more. They hand
// nothing to a flight and run no action: the back key closes them, and so does a tap once the hint shows.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/gift_data.h"
#include "frame/forms/base_ui_form.h"
#include "kit/rewards/doubling_video.h"

namespace engine {
class Skeleton;
}

namespace game {

class ItemCell;

class OlderRewardForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void Display() override;
  void Hiding() override;
  void OnClose() override { CloseUIForm(); }

 protected:
  // Removes the cells and switches all children of "Parts" off.
  void Reset();
  void Switch(std::string_view part, bool on) { Bind(part).SetActive(on); }
  engine::Skeleton& ShowBox(std::string_view name);
  GiftContent GiftOf(int id) const;

  // Both show nothing of a gift that has no layout.
  void PlaceCells(const GiftContent& items);
  engine::Routine ThrowCells(GiftContent items, engine::Ref<engine::Object> box);

  // Lets `_ADBtn` play the video.
  void OfferVideo(const GiftContent& items, const std::string& placement);

 private:
  const engine::Object* LayoutFor(const GiftContent& items) const;
  void ShowDoubled();

  DoublingVideo doublingVideo{context, *this, [this] { ShowDoubled(); }};
  std::vector<engine::Ref<ItemCell>> cells;
  GiftContent gift;  // whose doubling is on offer
};

// A gift, at once or out of a box, with a video if it has a placement.
class RewardUIForm : public OlderRewardForm {
 public:
  using OlderRewardForm::OlderRewardForm;

  void Lihe(int id, std::string_view skin);
  void Giftbox(int id);
  void Init(int id, std::string AD);
  void Init(const GiftData& giftData, std::string AD);

 private:
  engine::Routine OpenSkinnedBox(int id, std::string skin);
  engine::Routine OpenPlainBox(int id);
  engine::Routine ShowReward(GiftContent items, std::string AD);
};

// A gift out of a chest, always with a video.
class RewardChestUIForm : public OlderRewardForm {
 public:
  using OlderRewardForm::OlderRewardForm;

  void Giftbox(int id, std::string ad);
  void Starbox(int id, std::string ad);

 private:
  engine::Routine Open(std::string chestName, int id, std::string ad);
};

// A gift out of a box, without a video.
class RewardOptimizationUIForm : public OlderRewardForm {
 public:
  using OlderRewardForm::OlderRewardForm;

  void Giftbox(int id);
  void Init(int id);
  void Init(const GiftData& giftData);

 private:
  engine::Routine ShowReward(GiftContent items, bool opensBox);
};

}  // namespace game
