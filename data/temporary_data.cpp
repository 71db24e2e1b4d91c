#include "data/temporary_data.h"

namespace game {

bool TemporaryData::IsUsePrePro(deriz::PrePropType prop) const {
  const auto state = PrePropUseState.find(prop);
  return state != PrePropUseState.end() && state->second;
}

void TemporaryData::UpdatePreProState(const std::vector<deriz::PrePropType>& props) {
  for (auto& [prop, used] : PrePropUseState) used = false;
  for (const deriz::PrePropType prop : props) PrePropUseState[prop] = true;
}

int TemporaryData::GetUseInProCount(deriz::PropType booster) const {
  const auto count = InPropUseCount.find(booster);
  return count == InPropUseCount.end() ? 0 : count->second;
}

}  // namespace game
