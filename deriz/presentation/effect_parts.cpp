#include "deriz/presentation/effect_parts.h"

#include "engine/core/object.h"
#include "engine/draw/sprite.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/text.h"

namespace deriz {
namespace {

constexpr std::string_view kBodyParts[] = {"show", "shadow"};

template <class C>
C* FindOn(const engine::Object& effect, std::string_view path) {
  const engine::Object* part = effect.Find(path);
  return part ? part->Get<C>() : nullptr;
}

engine::Skeleton* DoughnutOf(const engine::Object& pieceOrCopy) {
  auto* ofPiece = FindOn<engine::Skeleton>(pieceOrCopy, "wave/show/bear");
  return ofPiece ? ofPiece : FindOn<engine::Skeleton>(pieceOrCopy, "show/spine");
}

}  // namespace

void ShowPart(const engine::Object& effect, std::string_view path, bool shown) {
  if (engine::Object* part = effect.Find(path)) part->SetActive(shown);
}

void SwapParts(const engine::Object& effect, std::string_view usual, std::string_view replacement) {
  if (!effect.Find(replacement)) return;
  ShowPart(effect, replacement, /*shown=*/true);
  ShowPart(effect, usual, /*shown=*/false);
}

void PlayPart(const engine::Object& effect, std::string_view path, std::string_view state) {
  if (auto* player = FindOn<engine::ClipPlayer>(effect, path)) player->Play(state);
}

void SetPartText(const engine::Object& effect, std::string_view path, std::string_view text) {
  if (auto* label = FindOn<engine::Text>(effect, path)) label->SetText(text);
}

void SetPartOrder(const engine::Object& effect, std::string_view path, int order) {
  if (auto* sorted = FindOn<engine::Sorted>(effect, path)) sorted->order = order;
}

void ShowBody(const engine::Object& copy, bool shown) {
  for (const std::string_view part : kBodyParts) ShowPart(copy, part, shown);
}

void SetBodyPicture(const engine::Object& copy, std::string_view picture) {
  for (const std::string_view part : kBodyParts) {
    if (auto* sprite = FindOn<engine::Sprite>(copy, part)) sprite->SetPicture(picture);
  }
}

void CopySkin(const engine::Object& from, const engine::Object& to) {
  const engine::Skeleton* model = DoughnutOf(from);
  engine::Skeleton* twin = model ? DoughnutOf(to) : nullptr;
  if (twin) twin->SetSkin(model->Skin());
}

}  // namespace deriz
