#include "home/map/map_level_btn.h"

#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/sheets/levels.h"
#include "engine/core/format.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "features/trophy/competition_services.h"
#include "features/trophy/names.h"
#include "frame/constants/topics.h"
#include "home/map/logon_ui_form.h"
#include "levelflow/level_entry.h"

namespace game {
namespace {

constexpr int kStars = 3;

// Stars beyond the third turn the first ones into rainbows.
const char* StarPicture(int index, int stars) {
  if (index < stars - kStars) return "Texture/MapUI/starrainbow";
  return index < stars ? "Texture/MapUI/starcoin" : "Texture/MapUI/starunfinished";
}

}  // namespace

// Uses a plain button, since a drag that begins on it still scrolls the map.
void MapLevelBtn::Create() {
  LvBtn = Bind("LvBtn");
  LvText = Bind<engine::Text>("LvText");
  LvStar = Bind("LvStar");
  Coin = Bind("Coin");
  closed = Bind<engine::Image>("Closed");
  closedText = Bind<engine::Text>("ClosedText");
  player = object.Need<engine::ClipPlayer>();
  Keep(object.Need<engine::Button>().tapped.On([this] { OnTap(); }));
}

void MapLevelBtn::Init(int level, int, int) {
  lv = level;
  object.SetName(engine::Format("Level{0}", lv));
  LvText->SetText(engine::ToText(lv));
  subscriptions.Clear();
  ReceiveMessage(ProConst::MESSAGE_MAP_REFRESH_BYTTEN.For(lv), [this](int refreshed) {
    if (refreshed != lv) return;
    const LevelData before = shown;
    ShowLevel();
    ShowChange(before);
  });
  if (KindOfMapLevel(context, lv) == LevelBtnEnum::Trophy) {
    ReceiveMessage(ProConst::MESSAGE_COMPETITION_UPDATE, this, &MapLevelBtn::ShowLevel);
  }
  object.SetActive(context.tables.Get<Level::Sheet1>(lv) != nullptr);
  player->Play("rest");
  ShowLevel();
}

LevelData MapLevelBtn::Progress() const {
  const LevelData* saved = context.Get<AllLevelData>().GetLevelDic(lv);
  return saved ? *saved : LevelData{};
}

void MapLevelBtn::ShowLevel() {
  if (context.tables.Get<Level::Sheet1>(lv) == nullptr) return;
  const LevelBtnEnum kind = KindOfMapLevel(context, lv);
  const LevelData progress = shown = Progress();
  if (kind >= LevelBtnEnum::Normal && kind <= LevelBtnEnum::Trophy) BtnImage(kind, progress);
  object.Need<engine::Button>().interactable = kind != LevelBtnEnum::Trophy && progress.Type != LevelBtnType::NotUnlock;
  SetLevelNumColor(kind, progress.Type);
}

// Shows a player who returns to the map what has changed on this level: it has more stars, or has been unlocked.
void MapLevelBtn::ShowChange(const LevelData& before) {
  if (shown.Type == LevelBtnType::Pass && shown.Star > before.Star) player->Play("won");
  const LevelBtnEnum kind = KindOfMapLevel(context, lv);
  const bool unlocked = before.Type == LevelBtnType::NotUnlock && shown.Type == LevelBtnType::Unlock;
  if (!unlocked || kind == LevelBtnEnum::Trophy) return;
  closed->SetPicture(PictureOf(kind, /*locked=*/true));
  closed->SetNativeSize();
  closedText->SetText(kind == LevelBtnEnum::Normal ? engine::ToText(lv) : "");
  closedText->SetOutline(notUnlockLevelBtnOutLine);
  closedText->SetShadow(notUnlockLevelBtnShadow);
  player->Play("closed");
}

void MapLevelBtn::Open() const {
  if (player->State() == "closed") player->Play("opened");
}

void MapLevelBtn::BtnImage(LevelBtnEnum kind, const LevelData& progress) {
  const bool trophy = kind == LevelBtnEnum::Trophy, gold = kind == LevelBtnEnum::GoldLevels;
  const bool locked = progress.Type == LevelBtnType::NotUnlock, numbered = !trophy && !gold;
  auto& art = LvBtn->Need<engine::Image>();
  art.SetPicture(PictureOf(kind, locked));
  art.GetRect().SetPivot({0.5f, trophy ? 0 : 0.5f});
  art.SetNativeSize();
  LvText->object.SetActive(numbered && (!locked || kind == LevelBtnEnum::Normal));
  LvStar->SetActive(numbered && progress.Type == LevelBtnType::Pass);
  ShowStars(progress.Star);
  Coin->SetActive(gold && progress.Type == LevelBtnType::Unlock);
  if (trophy) object.SetActive(context.Get<CompetitionServices>().TrophyDisplay());
}

const std::string& MapLevelBtn::PictureOf(LevelBtnEnum kind, bool locked) const {
  if (kind == LevelBtnEnum::Trophy) return Trophy;
  if (kind == LevelBtnEnum::GoldLevels) return locked ? NotGoldLevels : GoldLevels;
  if (kind == LevelBtnEnum::SuperHard) return locked ? NotSuperHard : SuperHard;
  if (kind == LevelBtnEnum::Hard) return locked ? NotHard : Hard;
  return locked ? NotUnlock : Normal;
}

void MapLevelBtn::ShowStars(int stars) {
  for (int i = 0; i < kStars; ++i) LvStar->Child(i).Need<engine::Image>().SetPicture(StarPicture(i, stars));
}

void MapLevelBtn::SetLevelNumColor(LevelBtnEnum kind, LevelBtnType progress) {
  const auto paint = [this](engine::Color outline, engine::Color shadow) {
    LvText->SetOutline(outline);
    LvText->SetShadow(shadow);
  };
  if (progress == LevelBtnType::NotUnlock) return paint(notUnlockLevelBtnOutLine, notUnlockLevelBtnShadow);
  if (kind == LevelBtnEnum::SuperHard) return paint(superHardLevelBtnOutLine, superHardLevelBtnShadow);
  if (kind == LevelBtnEnum::Hard) return paint(hardLevelBtnOutLine, hardLevelBtnShadow);
  paint(normalLevelBtnOutLine, normalLevelBtnShadow);
}

void MapLevelBtn::OnTap() {
  Click();
  auto& page = *object.Above<LogonUIForm>();
  if (page.CanOpen(lv) && !page.RefusesTap()) page.OpenLevel(lv);
}

}  // namespace game
