#include "frame/language/lauguage.h"

#include <optional>

#include "engine/core/scene.h"
#include "engine/ui/text.h"
#include "frame/language/language_mgr.h"

namespace game {
namespace {

std::optional<float> ShiftFor(LanguageType device) {
  switch (device) {
    case LanguageType::CN:
      return 2;
    case LanguageType::JP:
      return -5;
    case LanguageType::KR:
      return -8;
    default:
      return std::nullopt;
  }
}

}  // namespace

void Lauguage::Create() {
  if (object.Get<engine::Text>() == nullptr) {
    scene.log.Error(engine::Format("{0}       多语言id：{1}", object.Name(), lauguageID));
  }
  ShowText();
  AdjustHeight();
  ReceiveMessage(ProConst::MESSAGE_UPDATE_LAUGUAGE, [this] {
    ShowText();
    AdjustHeight();
  });
}

void Lauguage::ShowText() {
  auto* text = object.Get<engine::Text>();
  if (text == nullptr) return;
  if (usualSize) text->SetFontSize(*std::exchange(usualSize, std::nullopt));
  const float size = text->FontSize();
  context.language.ShowText(lauguageID, *text);
  if (text->FontSize() != size) usualSize = size;
  if (!fillings.empty()) text->SetText(engine::FormatList(text->GetText(), fillings));
}

void Lauguage::AdjustHeight() {
  const std::optional<float> offset = ShiftFor(context.language.GetSystemLanguage());
  if (unableSetHeight || !offset) return;
  const float wanted = comfitHright + *offset;
  object.SetPosition(object.Position() + engine::Vec3(0, wanted - std::exchange(shift, wanted)));
}

}  // namespace game
