#include "engine/ui/drop_down.h"

#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace engine {
namespace {

constexpr int kAboveAll = 1'000'000;
constexpr Vec2 kEverywhere{10'000, 10'000};

}  // namespace

void DropDown::Create() {
  Button::Create();
  SetValue(Value());
}

void DropDown::Disabled() {
  Button::Disabled();
  Fold();
}

void DropDown::OnTap(const PointerEvent& event) {
  if (interactable && !list) Unfold();
  Button::OnTap(event);
}

void DropDown::SetOptions(std::vector<std::string> texts) {
  options = std::move(texts);
  Fold();
  SetValue(Value());
}

void DropDown::SetValue(int index) {
  index = std::clamp<int>(index, 0, std::max<int>(options.size(), 1) - 1);
  object.Need<Text>("Label").SetText(options.empty() ? "" : options[index]);
  value.Set(index, changed);
}

void DropDown::Unfold() {
  list = object.Add("List");
  list->Add<Canvas>().order = kAboveAll;
  Object& outside = list->Add("Outside");
  Rect::Of(outside).SetSize(kEverywhere);
  choices.push_back(outside.Add<Button>().tapped.On([this] { Fold(); }));

  const Vec2 size = Rect::Of(object).Size();
  const Graphic& look = object.Need<Graphic>();
  const Text& label = object.Need<Text>("Label");
  for (int index = 0; index < std::ssize(options); ++index) {
    Object& row = list->Add("Option" + std::to_string(index));
    Rect::Of(row).SetSize(size);
    Rect::Of(row).SetAnchored({0, -size.y * (index + 1)});
    Image& image = row.Add<Image>();
    image.SetPicture(look.GetPicture());
    image.SetColor(look.GetColor());
    Text& text = row.Add<Text>();
    text.SetFontSize(label.FontSize());
    text.SetColor(label.GetColor());
    text.SetOutline(label.Style().outline);
    text.SetText(options[index]);
    Button& button = row.Add<Button>();
    image.reach = {};
    choices.push_back(button.tapped.On([this, index] {
      Fold();
      SetValue(index);
    }));
  }
}

void DropDown::Fold() {
  if (list) list->Destroy();
  choices.clear();
}

}  // namespace engine
