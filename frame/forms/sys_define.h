#pragma once

// The names and colours of the canvas on which forms stand.
namespace game::SysDefine {

inline constexpr const char* SYS_PATH_CANVAS = "Canvas";
inline constexpr const char* SYS_PATH_UIFORMS_CONFIG_INFO = "UIFormsConfigInfo";
inline constexpr const char* SYS_PATH_FORMS = "UIPrefabs/Forms";
inline constexpr const char* SYS_TAG_CANVAS = "_TagCanvas";
inline constexpr const char* SYS_TAG_UI_CAMERA = "_TagUICamera";

inline constexpr const char* SYS_NORMAL_NODE = "Normal";
inline constexpr const char* SYS_FIXED_NODE = "Fixed";
inline constexpr const char* SYS_POPUP_NODE = "PopUp";
inline constexpr const char* SYS_SCRIPTMANAGER_NODE = "_ScriptMgr";
inline constexpr const char* SYS_MASK_NODE = "_UIMaskPanel";

inline constexpr float SYS_UIMASK_LUCENCY_COLOR_RGB = 0;
inline constexpr float SYS_UIMASK_LUCENCY_COLOR_RGB_A = 0;
inline constexpr float SYS_UIMASK_TRANS_LUCENCY_COLOR_RGB = 0;
inline constexpr float SYS_UIMASK_TRANS_LUCENCY_COLOR_RGB_A = 208.0f / 255;
inline constexpr float SYS_UIMASK_IMPENETRABLE_COLOR_RGB = 0;
inline constexpr float SYS_UIMASK_IMPENETRABLE_COLOR_RGB_A = 208.0f / 255;

}  // namespace game::SysDefine
