#pragma once

#include <string_view>

#include "deriz/words/item_type.h"
#include "deriz/words/sound_type.h"

// The names by which the game finds the art of an item type. They are in the type's row of piece_definition.cpp, and
// empty for a type that has none.
namespace deriz::EliminateConstant {

// The piece's template, which need not exist. The colours of `SetBabyTargets` have another.
std::string_view GetItemAssetName(EliminateItemType itemType, bool isBabyTarget = false);

// The picture of its goal in the display.
std::string_view TargetPath(EliminateItemType itemType);

// The copy that flies to the goal or to a cell.
std::string_view GetFlyItemName(EliminateItemType itemType);

// The effect of a hit, by the piece's state and life index after it.
std::string_view GetParticleName(EliminateItemType itemType, bool isDying, int lifeCount);

// Render layers and the sorting layer of the pieces.
inline constexpr std::string_view kBackdropLayer = "EBackdrop";
inline constexpr std::string_view LAYER_GRID = "EGrid";
inline constexpr std::string_view LAYER_HOLE = "EHole";
inline constexpr std::string_view LAYER_UI = "EUI";
inline constexpr std::string_view SORTING_LAYER_MIDDLE_NAME = "EItemMiddle";

// The module's own objects.
inline constexpr std::string_view TAG_ELIMINATE = "eliminate";
inline constexpr std::string_view UI_WHOLE = "eui";
inline constexpr std::string_view UI_EFFECT_POP = "e_pop";
inline constexpr std::string_view ACTIVITY_SEND_PROP = "e_act";
inline constexpr std::string_view ACTIVITY_SEND_RPOP_TAIL = "e_actt";
inline constexpr std::string_view BaseCamera = "e_camera";
inline constexpr std::string_view FUNCTION_MOVER = "e_mover";
inline constexpr std::string_view FUNCTION_TUTORAL = "e_tuto";
inline constexpr std::string_view FUNCTION_SOUND = "e_sound";
inline constexpr std::string_view FUNCTION_GRAB_PASS = "e_grab";

// Values that all materials share.
inline constexpr std::string_view GRID_MASK_TEXTURE_ID = "_GridMaskTexture";
inline constexpr std::string_view GRID_MASK_TEXTURE_DEFAULT_VALUE_ID = "_GridMaskDefaultValue";

// Data that the module loads.
inline constexpr std::string_view PreloadList = "epreload";
inline constexpr std::string_view DynamicStrategyData = "e_dynamic";
inline constexpr std::string_view LevelDifficultyData = "e_level_difficulty";
inline constexpr std::string_view LevelStepIncreaseOrDecreaseData = "e_level_step";

}  // namespace deriz::EliminateConstant

namespace deriz {

struct SoundVariant {
  EliminateSoundType type = EliminateSoundType::None;
  int index = 0;

  bool operator==(const SoundVariant&) const = default;
};

// What is heard when a piece is hit at this life index, which may be `kWholePiece`. The type is None for silence.
SoundVariant SoundOfItem(EliminateItemType itemType, int lifeCount);

}  // namespace deriz
