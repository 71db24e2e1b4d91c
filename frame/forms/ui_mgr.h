#pragma once

#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "frame/forms/base_ui_form.h"
#include "frame/forms/ui_mask_mgr.h"

namespace game {

namespace UIFormsConfigInfo {
struct Sheet1;
}

// Shows and closes forms. Each is made from its template at its first show and then kept, hidden or not.
class UIMgr {
 public:
  explicit UIMgr(Context& context);

  // Makes the canvas on which all forms stand.
  void Init(engine::Object& parent);
  void InitUIFormsPathData(std::span<const UIFormsConfigInfo::Sheet1> rows);

  // Null, and a line in the log, if there is no such form.
  BaseUIForm* ShowUIForms(std::string_view uiFormName);
  template <class T>
  T* ShowUIForms(std::string_view uiFormName = engine::TypeName<T>()) {
    return dynamic_cast<T*>(ShowUIForms(uiFormName));
  }
  bool HasUIForm(std::string_view uiFormName) const;

  void CloseUIForms(std::string_view uiFormName);
  // With `closeDelete` these two spare the forms that closing destroys.
  void CloseALLUIForms(bool closeDelete);
  void DestroyALLUIForms(bool closeDelete);
  // Call it for the back key.
  void ReturnKeyCloseUIForm();
  // Returns whether anything was stacked. The forms stay on screen.
  bool ClearStackArray();

  // Lifts a form above all other shown forms, except for those of a fixed hierarchy.
  void ReviseSortOrder(BaseUIForm& form);

  // Stacked forms do not count as shown.
  BaseUIForm* GetCurrentShowUIForm(std::string_view name) const;
  template <class T>
  T* GetCurrentShowUIForm() const {
    return dynamic_cast<T*>(GetCurrentShowUIForm(engine::TypeName<T>()));
  }
  // Finds any form that has been made, shown or not.
  BaseUIForm* GetLoadedUIForm(std::string_view name) const;
  template <class T>
  T* GetLoadedUIForm() const {
    return dynamic_cast<T*>(GetLoadedUIForm(engine::TypeName<T>()));
  }
  BaseUIForm* CurrentShowUIFormsTop() const { return Top(false); }
  BaseUIForm* CurrentShowUIFormsTopPopUp() const { return Top(true); }
  std::string CurrentShowUIFormsTopName() const;
  // What a player sees, stacked forms included, lowest first.
  std::vector<BaseUIForm*> VisibleForms() const;

  int ShowALLUIFormCount() const { return Count(loaded); }
  int ShowCurrentUIFormsCount() const { return Count(shown); }
  int ShowCurrentStackUIFormsCount() const { return Count(stack); }

  engine::Object& GetTraCanvasTransfrom() const { return *canvas; }

  UIMaskMgr mask;

 private:
  // A form that has been destroyed leaves an empty reference, which counts as no entry.
  using Forms = std::vector<engine::Ref<BaseUIForm>>;
  static int Count(const Forms& forms);

  BaseUIForm* Load(const std::string& name);
  void PlayOpening(BaseUIForm& form);
  void Enter(BaseUIForm& form);
  void Push(BaseUIForm& form);
  void Pop();
  void ForEachOpenForm(void (BaseUIForm::*call)());
  BaseUIForm* Top(bool popUpsOnly) const;

  Context& context;
  std::unordered_map<std::string, std::string> formPaths;
  Forms loaded, shown, stack;
  engine::Ref<engine::Object> canvas;
};

}  // namespace game
