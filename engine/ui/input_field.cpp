#include "engine/ui/input_field.h"

#include "engine/core/scene.h"
#include "engine/system/input.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {

constexpr int kBlinkSteps = 30;
constexpr float kCaretWidth = 0.09f;  // of the letters' size

}  // namespace

void InputField::Create() {
  Image::MakeTouchable(object);
  label = object.Need<Text>("Text");
  SetText(GetText());
}

void InputField::SetText(std::string_view wanted) {
  std::u32string codes = DecodeUtf8(wanted);
  std::erase_if(codes, [this](char32_t code) { return code < ' ' || (digitsOnly && (code < '0' || code > '9')); });
  if (limit > 0 && std::ssize(codes) > limit) codes.resize(limit);
  const std::string taken = EncodeUtf8(codes);
  Show(taken);
  text.Set(taken, changed);
}

void InputField::Show(const std::string& shown) {
  if (label) label->SetText(shown);
  if (Object* placeholder = object.Find("Placeholder")) placeholder->SetActive(shown.empty());
}

bool InputField::Focused() const { return scene.ui.focus == this; }

void InputField::Focus() {
  if (Focused() || !label || !object.ActiveInTree()) return;
  if (scene.ui.focus) scene.ui.focus->Unfocus();
  scene.ui.focus = this;
  focusedSteps = 0;
  caret = label->object.Add("Caret");
  Rect::Of(*caret).SetPivot({0, 1});
  caret->Add<Image>().SetColor(label->GetColor());
  MoveCaret();
  SetAdvancing(true);
}

void InputField::Unfocus() {
  if (!Focused()) return;
  scene.ui.focus = nullptr;
  SetAdvancing(false);
  if (caret) caret->Destroy();
  ended.Raise(GetText());
}

void InputField::TakeInput() {
  const Input& input = scene.input;
  std::u32string codes = DecodeUtf8(GetText() + std::string(input.Typed()));
  if (input.KeyPressed("backspace") && !codes.empty()) codes.pop_back();
  SetText(EncodeUtf8(codes));
  MoveCaret();
  // The press that made the game give it the focus doesn't take it away again.
  const bool justFocused = focusedSteps++ == 0;
  if (input.KeyPressed("return") || input.KeyPressed("keypad enter") || (!justFocused && PressedElsewhere())) Unfocus();
}

bool InputField::PressedElsewhere() const {
  const auto touches = scene.input.Touches();
  return !touches.empty() && touches[0].phase == TouchPhase::Began &&
         Pointer::PressTarget(scene.ui.pointer.Touched()) != &object;
}

void InputField::MoveCaret() {
  if (!caret) return;
  Rect& rect = Rect::Of(*caret);
  rect.SetAnchors(Anchors::At(label->Alignment()));
  rect.SetAnchored(label->Cursor(label->CharacterCount()));
  rect.SetSize(Vec2{kCaretWidth, label->Style().lineHeight} * label->ShownSize());
  caret->pose.alpha = focusedSteps / kBlinkSteps % 2 == 0;
}

}  // namespace engine
