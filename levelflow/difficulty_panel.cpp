#include "levelflow/difficulty_panel.h"

#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/constants/topics.h"
#include "frame/language/language_mgr.h"

namespace game {
namespace {

// An entry of settings/difficulty_panels.json.
struct Look {
  std::string panel, awning;
  engine::Color outline, shadow;
  float growth = 0;

  void Fields(auto& f) {
    f("panel", panel), f("awning", awning), f("outline", outline), f("shadow", shadow), f("growth", growth);
  }
};

struct Looks {
  engine::OrderedMap<std::string, Look> kinds;

  void Fields(auto& f) { f("kinds", kinds); }
};

}  // namespace

void DifficultyPanel::Create() {
  head = Bind("Head");
  awning = Bind<engine::Image>("Head/Awning");
  title = Bind<engine::Text>("Head/Title");
  templateSize = engine::Rect::Of(object).SizeDelta();
  ReceiveMessage(ProConst::MESSAGE_UPDATE_LAUGUAGE, this, &DifficultyPanel::WriteTitle);
}

void DifficultyPanel::SetDifficultyPopup(LevelBtnEnum btnEnum) {
  const Looks looks = scene.assets.Settings<Looks>("difficulty_panels");
  const Look* look = looks.kinds.Find(engine::EnumName(btnEnum));
  if (look == nullptr) return;

  object.Need<engine::Image>().SetPicture(look->panel);
  engine::Rect::Of(object).SetSizeDelta(templateSize + engine::Vec2{look->growth, look->growth});
  awning->SetPicture(look->awning);
  title->SetOutline(look->outline);
  title->SetShadow(look->shadow);
  // Each emblem is an object named after its kind.
  for (const auto& [kind, other] : looks.kinds) {
    if (engine::Object* emblem = head->Find(kind)) emblem->SetActive(&other == look);
  }
}

void DifficultyPanel::Reduction() { engine::Rect::Of(object).SetSizeDelta(templateSize); }

void DifficultyPanel::SetTitle(int titleID, int lv) {
  titleText = titleID;
  titleNumber = lv;
  WriteTitle();
}

void DifficultyPanel::WriteTitle() {
  if (titleText == 0) return;
  context.language.ShowText(titleText, *title);
  title->SetText(context.language.GetNumberedStr(titleText, titleNumber));
}

}  // namespace game
