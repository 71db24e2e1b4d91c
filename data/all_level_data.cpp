#include "data/all_level_data.h"

#include "data/excel_mgr.h"
#include "data/level_kind.h"
#include "data/sheets/levels.h"
#include "engine/core/scene.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

std::string WithoutQuotes(std::string text) {
  std::erase(text, '"');
  return text;
}

// Adds the levels that the progress lacks, up to the newest that was reported to the server.
void AddReported(const Context& context, LevelDict& levels) {
  const int reported = context.store.GetObjectData<int>(AllLevelData::kReportedLevel);
  int newest = 0;
  while (newest < reported && context.tables.Get<Level::Sheet1>(newest + 1)) ++newest;
  if (newest > levels.Count()) levels = WithAllUpTo(newest, levels);
}

}  // namespace

void AllLevelData::Init() {
  CompatibleDataIfNeed();
  levelDic = LoadLevelDict();
}

void AllLevelData::SetLevel(int num, const LevelData& levelData) {
  Loaded().Set(num, levelData);
  SaveLevelDict(levelDic);
}

void AllLevelData::SetLevel(int /*num*/, LevelDict levels) {
  levelDic = std::move(levels);
  SaveLevelDict(levelDic);
}

void AllLevelData::SetLevel(const LevelDict& levels) {
  for (const int level : levels.Levels()) {
    Loaded().Set(level, *levels.Find(level));
    context.messages.SendMessage(ProConst::MESSAGE_MAP_REFRESH_BYTTEN.For(level), level);
  }
  SaveLevelDict(Loaded());
}

void AllLevelData::RmoveLevel(int num) {
  Loaded().Remove(num);
  SaveLevelDict(levelDic);
}

int AllLevelData::GetTotalStars() const {
  int stars = 0;
  for (const int level : levelDic.Levels()) {
    const auto* row = context.tables.Get<Level::Sheet1>(level);
    if (row && static_cast<LevelBtnEnum>(row->Type) != LevelBtnEnum::GoldLevels) stars += levelDic.Find(level)->Star;
  }
  return stars;
}

int AllLevelData::GetRemainingSteps(int num) {
  const LevelData* level = GetLevelDic(num);
  return level ? level->RemainingSteps : 0;
}

int AllLevelData::GetSteps(int num) {
  const LevelData* level = GetLevelDic(num);
  return level ? level->Steps : 0;
}

void AllLevelData::SetSteps(int num, int steps) {
  LevelData* level = GetLevelDic(num);
  if (level == nullptr || level->Steps != 0) return;
  level->Steps = steps;
  SaveLevelDict(levelDic);
}

LevelDict& AllLevelData::Loaded() {
  if (levelDic.Count() == 0) levelDic = LoadLevelDict();
  if (levelDic.Count() == 0) {
    AddReported(context, levelDic);
    if (levelDic.Count() == 0) levelDic.Set(1, {.Type = LevelBtnType::Unlock});
    SaveLevelDict(levelDic);
  }
  return levelDic;
}

LevelDict AllLevelData::LoadLevelDict() {
  const auto text = context.store.GetObjectData<std::optional<std::string>>(ProConst::ALL_LEVEL_DATA_NEW);
  if (text) {
    ParsedProgress parsed = String2Dictionary(*text);
    if (parsed.damaged) KeepDamaged(*text, parsed.levels);
    return std::move(parsed.levels);
  }

  // Either nothing is saved, or the saved text has lost a quote. Its content may still be readable.
  const std::string stored = context.store.GetPreferences().GetText(ProConst::ALL_LEVEL_DATA_NEW).value_or("");
  if (stored.empty()) return {};
  LevelDict rescued = String2Dictionary(WithoutQuotes(stored)).levels;
  KeepDamaged(stored, rescued);
  return rescued;
}

void AllLevelData::SaveLevelDict(const LevelDict& levels) {
  context.store.SaveObjectData(ProConst::ALL_LEVEL_DATA_NEW, Dictionary2String(levels));
}

void AllLevelData::KeepDamaged(const std::string& text, LevelDict& rescued) {
  AddReported(context, rescued);
  context.scene.log.Error(std::string("String2Dictionary异常，dataString->") + kDamagedKey);
  context.store.GetPreferences().SetObject(kDamagedKey, text);
  SaveLevelDict(rescued);
}

// Earlier versions saved the progress as a JSON object, under another key. The one that has more levels counts.
void AllLevelData::CompatibleDataIfNeed() {
  if (!context.store.ContainsKey(ProConst::ALL_LEVEL_DATA)) return;
  LevelDict older;
  for (const auto& [level, data] :
       context.store.GetObjectData<engine::OrderedMap<int, LevelData>>(ProConst::ALL_LEVEL_DATA)) {
    older.Set(level, data);
  }
  if (LoadLevelDict().Count() >= older.Count()) return;
  SaveLevelDict(older);
  context.scene.log.Info("兼容数据完毕");
}

}  // namespace game
