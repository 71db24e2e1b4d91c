#include "frame/components.h"

#include "frame/dialogs/confirm_ui_form.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/dialogs/game_quit_ui_form.h"
#include "frame/dialogs/global_loading_ui_form.h"
#include "frame/dialogs/input_field_confirm_ui_form.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "frame/effects/buttom_effects.h"
#include "frame/effects/flow_light.h"
#include "frame/effects/gold_name.h"
#include "frame/effects/gradients.h"
#include "frame/effects/text_with_image.h"
#include "frame/forms/afterimage.h"
#include "frame/forms/awning.h"
#include "frame/forms/base_item.h"
#include "frame/forms/dimming.h"
#include "frame/forms/fade_in.h"
#include "frame/forms/kept_bright.h"
#include "frame/forms/window_sort_mgr.h"
#include "frame/language/lauguage.h"
#include "frame/layout/clear_of_notch.h"
#include "frame/layout/screen_adapters.h"
#include "frame/lists/scroll_view.h"
#include "frame/lists/slide_list.h"
#include "frame/time/countdown.h"

namespace game {

void RegisterFrameComponents(engine::Assets& assets) {
  RegisterComponents<BaseUIForm, BaseItem, NullUIForm, WindowSortMgr, Lauguage, Countdown>(assets);
  RegisterComponents<FadeIn, Dimming, KeptBright, Afterimage, Awning>(assets);
  RegisterComponents<OccludeUIForm, GlobalLoadingUIForm, ErrorPromptUIForm, ConfirmUIForm, InputFieldConfirmUIForm,
                     GameQuitUIForm>(assets);
  RegisterComponents<SlideList, SlideItemBase, BaseSliderItem, ScrollView, ScrollViewItem>(assets);
  RegisterComponents<ScreenTopSafeArea, ScreenBottomSafeArea, ScreenScaleSafeArea, ScreenScaleSafeAreaHight,
                     ScreenScaleSafeAreaAutomatic, Adapter, ClearOfNotch, UIParticleScale>(assets);
  RegisterComponents<TextGradient, GradientImage, FlowLight, GoldName, ButtomEffects, TextWithImage>(assets);
}

}  // namespace game
