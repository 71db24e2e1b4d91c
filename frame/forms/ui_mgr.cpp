#include "frame/forms/ui_mgr.h"

#include <algorithm>

#include "engine/ui/canvas.h"
#include "frame/animation/tools_animation.h"
#include "frame/forms/form_paths.h"
#include "frame/forms/sys_define.h"
#include "frame/resources/resources_mgr.h"

namespace game {
namespace {

using engine::Ref;

constexpr int kOrdersPerForm = 100;

struct ScaleStep {
  float scale, seconds;
};
constexpr float kBounceFrom = 1.08f, kEnlargeFrom = 0.6f;
constexpr ScaleStep kBounce[] = {{1.02f, 0.018f}, {0.98f, 0.045f}, {1, 0.072f}};
constexpr ScaleStep kEnlarge[] = {{1, 0.2f}};

SequenceAnimation Scaling(engine::Object& object, float from, std::span<const ScaleStep> steps) {
  object.SetScale(from);
  SequenceAnimation scaling;
  for (const auto [scale, seconds] : steps) {
    scaling.Append(ToolsAnimation::DOLocalScale(object, {scale, scale}, seconds));
  }
  return scaling;
}

const char* NodeOf(UIFormType kind) {
  if (kind == UIFormType::PopUp) return SysDefine::SYS_POPUP_NODE;
  return kind == UIFormType::Fixed ? SysDefine::SYS_FIXED_NODE : SysDefine::SYS_NORMAL_NODE;
}

BaseUIForm* Named(std::span<const Ref<BaseUIForm>> forms, std::string_view name) {
  const auto found = std::ranges::find_if(forms, [&](const auto& form) { return form && form->Name() == name; });
  return found == forms.end() ? nullptr : found->Get();
}

// Returns whether it was there.
bool Take(std::vector<Ref<BaseUIForm>>& forms, const BaseUIForm& form) { return std::erase(forms, &form) > 0; }

void DropDestroyed(std::vector<Ref<BaseUIForm>>& forms) {
  std::erase_if(forms, [](const auto& form) { return !form; });
}

}  // namespace

UIMgr::UIMgr(Context& context) : context(context) {}

void UIMgr::Init(engine::Object& parent) {
  context.resources.LoadAsset(SysDefine::SYS_PATH_CANVAS, /*isCatch=*/false, parent);
  const std::vector<engine::Object*> tagged = context.scene.Tagged(SysDefine::SYS_TAG_CANVAS);
  if (tagged.empty()) return;
  canvas = tagged.front();
  mask.Init(*canvas);
}

void UIMgr::InitUIFormsPathData(std::span<const UIFormsConfigInfo::Sheet1> rows) {
  for (const auto& row : rows) formPaths.emplace(row.id, row.files);
}

bool UIMgr::HasUIForm(std::string_view uiFormName) const { return formPaths.contains(std::string(uiFormName)); }

BaseUIForm* UIMgr::ShowUIForms(std::string_view uiFormName) {
  if (uiFormName.empty()) return nullptr;
  BaseUIForm* form = GetLoadedUIForm(uiFormName);
  if (form == nullptr) form = Load(std::string(uiFormName));
  if (form == nullptr) return nullptr;

  if (form->CurrentUIType.IsClearStack) ClearStackArray();
  if (form->IsPopUp()) PlayOpening(*form);
  if (form->CurrentUIType.UIForms_ShowMode == UIFormShowMode::ReverseChange) {
    Push(*form);
  } else if (GetCurrentShowUIForm(uiFormName) == nullptr) {
    Enter(*form);
  }
  return form;
}

BaseUIForm* UIMgr::Load(const std::string& name) {
  const engine::Log& log = context.scene.log;
  const auto path = formPaths.find(name);
  engine::Object* instance = nullptr;
  if (canvas && path != formPaths.end()) {
    instance = context.resources.LoadAsset(path->second, /*isCatch=*/false, *canvas, engine::Switched::Off);
  }
  if (instance == nullptr) {
    log.Info("no template for the form " + name);
    log.Warning("出现不可以预估的错误，请检查，参数 uiFormName=" + name);
    return nullptr;
  }

  auto* form = instance->Get<BaseUIForm>();
  if (form == nullptr) {
    log.Error("baseUiForm==null! ,请先确认窗体预设对象上是否加载了baseUIForm的子类脚本！ 参数 uiFormName=" + name);
    instance->Destroy();
    return nullptr;
  }
  instance->SetName(name);
  instance->SetParent(canvas->Need(NodeOf(form->CurrentUIType.UIForms_Type)), engine::Keep::Local);
  for (Forms* forms : {&loaded, &shown}) DropDestroyed(*forms);
  loaded.emplace_back(form);
  return form;
}

void UIMgr::PlayOpening(BaseUIForm& form) {
  const UIFormNormalAnimation opening = form.CurrentUIType.UIForm_NormalAnimation;
  if (opening == UIFormNormalAnimation::Not) return;
  engine::Object& object = form.object;
  if (object.Get<engine::Group>() == nullptr) object.Add<engine::Group>();
  if (opening == UIFormNormalAnimation::Enlarge) {
    context.animations.AddSequenceAnimation(Scaling(object, kEnlargeFrom, kEnlarge));
  } else {
    object.Need<engine::Group>().alpha = 1;
    context.animations.AddSequenceAnimation(Scaling(object, kBounceFrom, kBounce));
  }
}

void UIMgr::Enter(BaseUIForm& form) {
  const bool hidesOthers = form.CurrentUIType.UIForms_ShowMode == UIFormShowMode::HideOther;
  if (hidesOthers) ForEachOpenForm(&BaseUIForm::Hiding);
  shown.emplace_back(form);
  if (hidesOthers || !form.CurrentUIType.FixedHierarchy) ReviseSortOrder(form);
  form.Display();
}

void UIMgr::Push(BaseUIForm& form) {
  DropDestroyed(stack);
  if (!stack.empty()) stack.back()->Freeze();
  form.Display();
  stack.emplace_back(form);
}

void UIMgr::Pop() {
  DropDestroyed(stack);
  if (stack.empty()) return;
  BaseUIForm& popped = *stack.back();
  stack.pop_back();
  popped.Hiding();
  if (!stack.empty() && stack.back()) stack.back()->Redisplay();
}

void UIMgr::ForEachOpenForm(void (BaseUIForm::*call)()) {
  Forms forms = shown;
  forms.insert(forms.end(), stack.rbegin(), stack.rend());
  for (const auto& form : forms) {
    if (form) std::invoke(call, *form);
  }
}

void UIMgr::CloseUIForms(std::string_view uiFormName) {
  BaseUIForm* form = GetLoadedUIForm(uiFormName);
  if (form == nullptr) return;
  const UIType& type = form->CurrentUIType;
  if (type.UIForms_ShowMode == UIFormShowMode::ReverseChange) return Pop();
  if (!Take(shown, *form)) return;

  form->Hiding();
  if (type.UIForms_ShowMode == UIFormShowMode::HideOther) {
    ForEachOpenForm(&BaseUIForm::Redisplay);
  } else if (type.CloseDelete) {
    form->object.Destroy();
  }
}

void UIMgr::CloseALLUIForms(bool closeDelete) {
  for (const auto& form : Forms(shown)) {
    if (form && !(closeDelete && form->CurrentUIType.CloseDelete)) CloseUIForms(form->Name());
  }
}

void UIMgr::DestroyALLUIForms(bool closeDelete) {
  for (const auto& form : Forms(loaded)) {
    if (form && !(closeDelete && form->CurrentUIType.CloseDelete)) form->object.Destroy();
  }
  if (canvas && CurrentShowUIFormsTopPopUp() == nullptr) mask.CancelMaskWindow();
}

void UIMgr::ReturnKeyCloseUIForm() {
  if (BaseUIForm* top = CurrentShowUIFormsTop()) top->OnClose();
}

bool UIMgr::ClearStackArray() { return Count(std::exchange(stack, {})) > 0; }

void UIMgr::ReviseSortOrder(BaseUIForm& form) {
  int highest = 0;
  for (const auto& other : shown) {
    if (other && other != &form && !other->CurrentUIType.FixedHierarchy) {
      highest = std::max(highest, other->SortingOrder());
    }
  }
  form.SetSortingOrder(highest + kOrdersPerForm);
}

BaseUIForm* UIMgr::GetCurrentShowUIForm(std::string_view name) const { return Named(shown, name); }

BaseUIForm* UIMgr::GetLoadedUIForm(std::string_view name) const { return Named(loaded, name); }

BaseUIForm* UIMgr::Top(bool popUpsOnly) const {
  BaseUIForm* top = nullptr;
  for (const auto& form : shown) {
    if (!form || (popUpsOnly && !form->IsPopUp())) continue;
    if (form->SortingOrder() >= (top ? top->SortingOrder() : 0)) top = form.Get();
  }
  return top;
}

std::string UIMgr::CurrentShowUIFormsTopName() const {
  const BaseUIForm* top = CurrentShowUIFormsTop();
  return top ? top->Name() : "";
}

std::vector<BaseUIForm*> UIMgr::VisibleForms() const {
  std::vector<BaseUIForm*> visible;
  for (const auto& form : loaded) {
    if (form && form->object.Active()) visible.push_back(form.Get());
  }
  std::ranges::stable_sort(visible, {}, &BaseUIForm::SortingOrder);
  return visible;
}

int UIMgr::Count(const Forms& forms) {
  return static_cast<int>(std::ranges::count_if(forms, [](const auto& form) { return static_cast<bool>(form); }));
}

}  // namespace game
