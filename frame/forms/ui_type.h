#pragma once

#include <array>
#include <string_view>

namespace game {

enum class UIFormType { Normal, Fixed, PopUp };
enum class UIFormShowMode { Normal, ReverseChange, HideOther };
// What lies behind a pop-up: a clear sheet, a dark one (two names), or nothing, so that touches get through.
enum class UIFormLucenyType { Lucency, Translucence, ImPenetrable, Pentrate };
// How a pop-up opens: with a small bounce, by growing, or not at all.
enum class UIFormNormalAnimation { None, Enlarge, Not };

constexpr std::array<std::string_view, 3> EnumNames(UIFormType) { return {"Normal", "Fixed", "PopUp"}; }
constexpr std::array<std::string_view, 3> EnumNames(UIFormShowMode) { return {"Normal", "ReverseChange", "HideOther"}; }
constexpr std::array<std::string_view, 4> EnumNames(UIFormLucenyType) {
  return {"Lucency", "Translucence", "ImPenetrable", "Pentrate"};
}
constexpr std::array<std::string_view, 3> EnumNames(UIFormNormalAnimation) { return {"None", "Enlarge", "Not"}; }

// How a form is shown; its template says so.
struct UIType {
  bool FixedHierarchy = false;  // Keeps its template's sorting order, and other forms do not climb above it.
  bool CloseDelete = false;     // Closing destroys it.
  bool IsClearStack = false;    // Showing it empties the stack.
  UIFormType UIForms_Type = UIFormType::Normal;
  UIFormShowMode UIForms_ShowMode = UIFormShowMode::Normal;
  UIFormLucenyType UIForm_LucencyType = UIFormLucenyType::Lucency;
  UIFormNormalAnimation UIForm_NormalAnimation = UIFormNormalAnimation::None;

  void Fields(auto& f) {
    f("fixedHierarchy", FixedHierarchy);
    f("closeDelete", CloseDelete);
    f("clearStack", IsClearStack);
    f("kind", UIForms_Type);
    f("mode", UIForms_ShowMode);
    f("backdrop", UIForm_LucencyType);
    f("opening", UIForm_NormalAnimation);
  }
};

}  // namespace game
