#include "engine/ui/drop_down.h"

#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace engine {
namespace {

constexpr int kAboveAll = 1'000'000;
constexpr Vec2 kEverywhere{10'000, 10'000};
constexpr float kPlateRim = 12;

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
  const float height = size.y * static_cast<float>(options.size());
  const float footOfScreen = FromScreen(*list, {}).y;
  const float top = std::max(-size.y / 2 - kPlateRim, footOfScreen + height + kPlateRim);
  if (!plate.empty()) {
    Object& backing = list->Add("Plate");
    Rect::Of(backing).SetSize(Vec2(size.x, height) + Vec2(kPlateRim, kPlateRim) * 2);
    Rect::Of(backing).SetAnchored({0, top - height / 2});
    backing.Add<Image>().SetPicture(plate);
  }
  for (int index = 0; index < std::ssize(options); ++index) AddOption(index, {0, top - size.y * (index + 0.5f)});
}

void DropDown::AddOption(int index, Vec2 position) {
  const Image& look = object.Need<Image>();
  const Text& label = object.Need<Text>("Label");
  Object& row = list->Add("Option" + std::to_string(index));
  Rect::Of(row).SetSize(Rect::Of(object).Size());
  Rect::Of(row).SetAnchored(position);
  Image& image = row.Add<Image>();
  image.SetPicture(look.GetPicture());
  image.SetColor(look.GetColor());
  image.sliceScale = look.sliceScale;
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

void DropDown::Fold() {
  if (list) list->Destroy();
  choices.clear();
}

}  // namespace engine
