#include "frame/effects/text_with_image.h"

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/language/language_mgr.h"

namespace game {

constexpr std::string_view kMarker = "<sprite=0>";
constexpr std::string_view kGap = "     ";
constexpr int kMiddleOfGap = 2;

// The pictures are placed last, since later words move a centred line.
void TextWithImage::DisplayTextWithImages(int LanguageID) {
  for (const auto& image : std::exchange(images, {})) {
    if (image) image->Destroy();
  }

  auto& text = object.Need<engine::Text>();
  std::string words = context.language.GetLanguageStr(LanguageID);
  std::vector<int> gaps;
  for (size_t at = 0; (at = words.find(kMarker, at)) != words.npos;) {
    words.replace(at, kMarker.size(), kGap);
    text.SetText(std::string_view(words).substr(0, at));
    gaps.push_back(text.CharacterCount() + kMiddleOfGap);
  }
  text.SetText(words);
  for (const int gap : gaps) AddImage(gap);
}

void TextWithImage::AddImage(int character) {
  engine::Object& image = object.Add("Image");
  engine::Rect::Of(image).SetSize(imageSize);
  image.Add<engine::Image>().SetPicture(imageSprite);
  image.SetPosition(Pos(character) + engine::Vec2{0, deviation.y - imageSize.y / 2});
  images.emplace_back(image);
}

engine::Vec2 TextWithImage::Pos(int character) const {
  auto& text = object.Need<engine::Text>();
  if (character < 0 || character >= text.CharacterCount()) {
    scene.log.Warning("Character index is out of range.");
    return {};
  }
  const engine::Vec2 position = text.GetRect().Local().At(text.Alignment()) + text.Cursor(character);
  scene.log.Info(engine::Format("Last character position: ({0}, {1})", position.x, position.y));
  return position;
}

}  // namespace game
