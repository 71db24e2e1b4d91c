#include "engine/ui/input_field.h"

#include <algorithm>

#include "engine/core/scene.h"
#include "engine/system/input.h"
#include "engine/ui/image.h"
#include "engine/ui/pointer.h"
#include "engine/ui/text.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {

constexpr int kBlinkSteps = 30;
constexpr float kCaretWidth = 0.09f;  // of the letters' size
constexpr size_t kMaxAtOnce = 4096;   // characters of a paste
constexpr float kFarAway = 10'000;

bool IsBlank(char32_t code) { return code == '\n' || code == '\t'; }

}  // namespace

void InputField::Create() {
  Image::MakeTouchable(object);
  label = object.Need<Text>("Text");
  SetText(GetText());
}

bool InputField::Takes(std::u32string_view codes) const {
  const auto wrong = [this](char32_t code) { return code < ' ' || (digitsOnly && (code < '0' || code > '9')); };
  if (std::ranges::any_of(codes, wrong) || (limit > 0 && std::ssize(codes) > limit)) return false;
  return !allows || allows(EncodeUtf8(codes));
}

std::u32string InputField::AcceptedPart(std::string_view wanted) const {
  std::u32string codes = DecodeUtf8(wanted);
  if (Takes(codes)) return codes;
  for (const char32_t code : std::exchange(codes, {}).substr(0, kMaxAtOnce)) {
    codes += code;
    if (!Takes(codes)) codes.pop_back();
  }
  return codes;
}

void InputField::SetText(std::string_view wanted) { Store(AcceptedPart(wanted)); }

void InputField::Insert(std::u32string_view typed) {
  if (typed.empty()) return;
  std::u32string codes = AcceptedPart(GetText());
  caretAt = std::min(caretAt, static_cast<int>(codes.size()));
  for (const char32_t code : typed.substr(0, kMaxAtOnce)) {
    codes.insert(caretAt, 1, IsBlank(code) ? U' ' : code);
    if (Takes(codes)) {
      ++caretAt;
    } else {
      codes.erase(caretAt, 1);
    }
  }
  Store(codes);
}

void InputField::Erase(int first) {
  std::u32string codes = DecodeUtf8(GetText());
  if (first < 0 || first >= std::ssize(codes)) return;
  codes.erase(first, 1);
  caretAt = first;
  while (!codes.empty() && !Takes(codes)) codes.pop_back();
  Store(codes);
}

void InputField::Store(std::u32string_view codes) {
  const std::string taken = EncodeUtf8(codes);
  Show(taken);
  text.Set(taken, changed);
}

void InputField::Show(const std::string& shown) {
  if (label) label->SetText(shown);
  if (Object* placeholder = object.Find("Placeholder")) placeholder->SetActive(shown.empty());
}

bool InputField::Focused() const { return scene.ui.focus == this; }

void InputField::OnTap(const PointerEvent& event) {
  if (!Focused()) return Focus();
  const Vec2 origin = label->GetRect().Local().At(label->Alignment());
  const float halfLine = label->Style().lineHeight * label->ShownSize() / 2;
  caretAt = Nearest(FromScreen(label->object, event.position) - origin + Vec2{0, halfLine});
  ShowCaret();
}

void InputField::Focus() {
  if (Focused() || !label || !object.ActiveInTree()) return;
  if (scene.ui.focus) scene.ui.focus->Unfocus();
  scene.ui.focus = this;
  focusedSteps = 0;
  caretAt = label->CharacterCount();
  caret = label->object.Add("Caret");
  Rect::Of(*caret).SetPivot({0, 1});
  caret->Add<Image>().SetColor(label->GetColor());
  ShowCaret();
  SetAdvancing(true);
}

void InputField::Leave() {
  scene.ui.focus = nullptr;
  SetAdvancing(false);
  if (caret) caret->Destroy();
  label->GetRect().SetAnchored({0, label->GetRect().Anchored().y});  // its beginning shows again
}

void InputField::Unfocus() {
  if (!Focused()) return;
  Leave();
  if (!keepsFocus) ended.Raise(GetText());
}

void InputField::TakeInput() {
  const Input& input = scene.input;
  Insert(DecodeUtf8(input.Typed()));
  if (input.KeyPressed("backspace")) Erase(caretAt - 1);
  if (input.KeyPressed("delete")) Erase(caretAt);
  TakeArrows();
  ShowCaret();
  // The press that made the game give it the focus doesn't take it away again.
  const bool justFocused = focusedSteps++ == 0;
  const bool entered = input.KeyPressed("return") || input.KeyPressed("keypad enter");
  if (entered && keepsFocus) return ended.Raise(GetText());
  if (entered || (!justFocused && PressedElsewhere())) Unfocus();
}

void InputField::TakeArrows() {
  const float line = label->Style().lineHeight * label->ShownSize();
  const std::pair<std::string_view, Vec2> kArrows[] = {
      {"up", {0, line}}, {"down", {0, -line}}, {"home", {-kFarAway, 0}}, {"end", {kFarAway, 0}}};
  for (const auto& [key, offset] : kArrows) {
    if (scene.input.KeyPressed(key)) caretAt = Nearest(label->Cursor(caretAt) + offset);
  }
  if (scene.input.KeyPressed("left")) --caretAt;
  if (scene.input.KeyPressed("right")) ++caretAt;
  caretAt = std::clamp(caretAt, 0, label->CharacterCount());
}

// The position for the caret that is nearest to a point, first of all in height.
int InputField::Nearest(Vec2 cursor) const {
  const auto distance = [&](int index) {
    const Vec2 off = label->Cursor(index) - cursor;
    return std::pair(std::round(std::abs(off.y)), std::abs(off.x));
  };
  int nearest = 0;
  for (int index = 1; index <= label->CharacterCount(); ++index) {
    if (distance(index) < distance(nearest)) nearest = index;
  }
  return nearest;
}

bool InputField::PressedElsewhere() const {
  return std::ranges::any_of(scene.input.Touches(), [this](const Touch& touch) {
    return touch.phase == TouchPhase::Began && Pointer::PressTarget(scene.ui.pointer.Touched(touch.finger)) != &object;
  });
}

void InputField::ShowCaret() {
  if (!caret) return;
  Rect& rect = Rect::Of(*caret);
  rect.SetAnchors(Anchors::At(label->Alignment()));
  rect.SetAnchored(label->Cursor(caretAt));
  rect.SetSize(Vec2{kCaretWidth, label->Style().lineHeight} * label->ShownSize());
  caret->pose.alpha = focusedSteps / kBlinkSteps % 2 == 0;
  KeepCaretInSight();
}

// A line that is longer than the field moves along with the caret.
void InputField::KeepCaretInSight() {
  Rect& rect = label->GetRect();
  const Box room = rect.Local();
  const float origin = room.At(label->Alignment()).x;
  const auto xOf = [&](int index) { return origin + label->Cursor(index).x; };
  const float first = xOf(0), last = xOf(label->CharacterCount()), caretX = xOf(caretAt);
  float shift = 0;
  if (last - first > room.Width()) {
    shift = std::clamp(rect.Anchored().x, room.min.x - caretX, room.max.x - caretX);
    shift = std::clamp(shift, room.max.x - last, room.min.x - first);
  }
  rect.SetAnchored({shift, rect.Anchored().y});
}

}  // namespace engine
