#include "deriz/elements/baby/baby_spine.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/draw/sprite.h"
#include "engine/draw/stage.h"
#include "engine/draw/visual.h"
#include "engine/motion/skeleton.h"

namespace deriz {
namespace {

constexpr float kCheckGap = 5;

constexpr std::string_view allWearPartName[] = {
    "Back_01",       "Clothing_01", "Clothing_L_01", "Clothing_L_02", "Clothing_R_01", "Clothing_R_02",
    "Pants_01",      "Pants_L_01",  "Pants_R_01",    "Glasses_01",    "Hat_01",        "Hat_Back_01",
    "Braces_01",     "Overalls_01", "Overalls_L_01", "Overalls_R_01", "Sock_L_01",     "Sock_L_02",
    "Sock_R_01",     "Sock_R_02",   "Skirt_01",      "Overalls_00",   "Clothing_L_00", "Clothing_L_03",
    "Clothing_R_03", "Skirt_00",    "Skirt_03",      "Sock_L_01_01",  "Sock_L_02_02",  "Sock_R_01_01",
    "Sock_R_02_02",  "Teat_01",     "Wing_L_01",     "Wing_R_01"};

}  // namespace

std::vector<std::string_view> BabySpine::GetAllWearPartNames() {
  return {std::begin(allWearPartName), std::end(allWearPartName)};
}

bool BabySpine::Initialize(int sortingOrder, bool isEliminateModule) {
  auto* skeleton = object.Get<engine::Skeleton>();
  if (!skeleton || skeleton->Clips().empty()) return false;
  spine = skeleton;
  clothMaterial = scene.stage.materials.Get(isEliminateModule ? "masked" : "plain")->Copy();
  animateClips = spine->Clips();
  animateDelays.clear();
  for (const std::string_view clip : animateClips) animateDelays.push_back(spine->Length(clip));
  for (const std::string_view name : allWearPartName) NAMEtoATTACHMENT[name] = FindAttachment(name);
  if (!isEliminateModule) Run(SetOrderLater(sortingOrder));
  return true;
}

engine::Routine BabySpine::SetOrderLater(int sortingOrder) {
  co_await engine::NextStep{};
  co_await engine::NextStep{};
  if (auto* group = object.Get<engine::SortingGroup>()) group->order = sortingOrder;
}

BabySpine::Attachment BabySpine::FindAttachment(std::string_view name) const {
  for (engine::Sprite* sprite : object.All<engine::Sprite>()) {
    if (sprite->object.Name() == name) return {sprite, sprite->GetPicture(), sprite->material};
  }
  return {};
}

void BabySpine::SetScreenMask(engine::PictureRef screenMask) {
  if (clothMaterial) clothMaterial->SetTexture("_MaskTex", std::move(screenMask));
}

void BabySpine::ChangeCloth(Dress dress) {
  if (!spine) return;
  clothSprites = std::move(dress);
  CD = kCheckGap;
  if (!clothSprites) return Complain("clothSprites are null");
  spine->Restart();
  const std::vector<ClothSprite>& sprites = *clothSprites;
  for (size_t i = 0; i < sprites.size(); ++i) {
    if (!sprites[i].picture) return Complain(engine::Format("clothSprites[{0}] is null", i));
  }

  for (const std::string_view name : allWearPartName) {
    Attachment& attachment = NAMEtoATTACHMENT[name];
    if (!attachment.slot) {
      Complain(engine::Format("attachment[{0}] is null", name));
      attachment = FindAttachment(name);
    }
    const auto cloth = std::ranges::find(sprites, name, &ClothSprite::name);
    const bool dressed = cloth != sprites.end();
    if (attachment.slot) {
      attachment.slot->SetPicture(dressed ? cloth->picture : attachment.picture);
      attachment.slot->material = dressed ? clothMaterial : attachment.material;
    } else if (dressed) {
      Complain(engine::Format("clothAttachment[{0}] is null", name));
    }
  }
}

void BabySpine::Update() {
  if (!spine) return;
  if (CD > 0) {
    CD -= engine::kStep;
    return;
  }
  for (const std::string_view name : allWearPartName) {
    if (NAMEtoATTACHMENT[name].slot) continue;
    Complain(engine::Format("attachment[{0}] is null and re change cloth", name));
    ChangeCloth(clothSprites);
  }
}

void BabySpine::Play(std::span<const int> indexes, const std::vector<bool>& enableLoop) {
  std::optional<float> before;  // the length of the clip that the next one follows
  for (size_t i = 0; i < indexes.size(); ++i) {
    if (indexes[i] < 0 || indexes[i] >= std::ssize(animateClips)) continue;
    const bool loop = i < enableLoop.size() && enableLoop[i];
    if (before) {
      spine->Queue(0, animateClips[indexes[i]], loop, *before);
    } else {
      spine->Play(0, animateClips[indexes[i]], loop);
    }
    before = animateDelays[indexes[i]];
  }
}

bool BabySpine::IsPlaying(BabyExpression expression) const {
  const auto index = static_cast<size_t>(expression);
  return index < animateClips.size() && spine->Playing(0) == animateClips[index];
}

void BabySpine::Complain(std::string_view what) const {
  scene.log.Warning(engine::Format("【test baby spine】 {0}", what));
}

}  // namespace deriz
