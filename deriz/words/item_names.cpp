#include "deriz/words/item_names.h"

#include "deriz/words/asset_names.h"
#include "deriz/words/piece_definition.h"

namespace deriz {
namespace EliminateConstant {
namespace {

constexpr std::string_view kBabyTemplates[kColourCount] = {ITEM_DERIZ1_LANTERN, ITEM_DERIZ2_HAT,
                                                           ITEM_DERIZ3_VARIANT, ITEM_DERIZ4_VARIANT,
                                                           ITEM_DERIZ5_VARIANT, ITEM_DERIZ6_VARIANT};

}  // namespace

std::string_view GetItemAssetName(EliminateItemType itemType, bool isBabyTarget) {
  if (isBabyTarget && IsDerizItemType(itemType))
    return kBabyTemplates[ToInt(itemType) - ToInt(EliminateItemType::Deriz1)];
  return RowOf(itemType).assetName;
}

std::string_view TargetPath(EliminateItemType itemType) { return RowOf(itemType).targetPath; }

std::string_view GetFlyItemName(EliminateItemType itemType) { return RowOf(itemType).flyItemName; }

std::string_view GetParticleName(EliminateItemType itemType, bool isDying, int lifeCount) {
  const HitEffects& effects = RowOf(itemType).hitEffects;
  const int stage = lifeCount == 0 && isDying ? 0 : lifeCount + 1;
  if (lifeCount >= 0 && stage < std::ssize(effects.stages)) return effects.stages[stage];
  return isDying ? effects.dying : effects.alive;
}

}  // namespace EliminateConstant

SoundVariant SoundOfItem(EliminateItemType itemType, int lifeCount) {
  const PieceDefinition& row = RowOf(itemType);
  const EliminateSoundType sound = row.hitSounds[lifeCount];
  return {sound, row.hasSoundForEachLife && sound != EliminateSoundType::None ? lifeCount : 0};
}

}  // namespace deriz
