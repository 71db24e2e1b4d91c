#pragma once

#include <string>
#include <variant>
#include <vector>

#include "frame/messages/topic.h"

namespace game {

struct PassCheckProgressBar;
// How full a stage's bar is, how it grows, or how the bonus bank's bars grow.
using PassCheckAnimation = std::variant<float, PassCheckProgressBar, std::vector<PassCheckProgressBar>>;

}  // namespace game

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_PASSCHECK_REFRESHDATA{"Messag_PassCheck_RefreshData"};
inline constexpr Topic<> MESSAGE_PASSCHECK_ANIMATION_BANNER_END{"Messag_PassCheck_Animation_banner_end"};
inline constexpr Topic<> MESSAGE_PASSCHECK_ANIMATION_BANNER_ENTER_END{"Messag_PassCheck_Animation_banner_enter_end"};
// These are sent for a stage's id. -1 stands for the bonus bank.
inline constexpr Topic<PassCheckAnimation> MESSAGE_PASSCHECK_ANIMATION{"Messag_PassCheck_Animation"};
inline constexpr Topic<std::string> MESSAGE_PASSCHECK_ANIMATION_BANNER{"Messag_PassCheck_Animation_banner"};
inline constexpr Topic<std::string> MESSAGE_PASSCHECK_ANIMATION_BANNER_ENTER{"Messag_PassCheck_Animation_banner_enter"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* DATA_PASS_CHECK = "Data_Pass_Check";

}  // namespace game::ProConst
