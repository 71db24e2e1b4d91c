#include "features/mail/archive_mail.h"

#include <algorithm>

#include "account/identity/server_calls.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "data/sheets/levels.h"
#include "engine/core/scene.h"
#include "features/pass/pass_check_services.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"
#include "kit/guide/guide_mrg.h"
#include "kit/people/foreign_json.h"

namespace game {
namespace {

using engine::Parse;

void SetPlayerLevel(Context& context, const std::string& text) {
  const int playerLevel = Parse<int>(text).value_or(0);
  if (playerLevel < 1 || playerLevel > context.tables.GetCount<Level::Sheet1>()) {
    return context.scene.log.Error("a mail names a level that the map doesn't have");
  }
  auto& progress = context.Get<AllLevelData>();
  LevelDict levels;
  for (int level = 1; level <= playerLevel; ++level) {
    const LevelData* played = progress.GetLevelDic(level);
    LevelData entry = played ? *played : LevelData{.Star = 3, .Type = LevelBtnType::Pass};
    if (level == playerLevel) {
      entry.Score = entry.Star = 0;
      entry.Type = LevelBtnType::Unlock;
    }
    levels.Set(level, entry);
  }
  progress.SetLevel(levels);
  for (int level = progress.CurrentMaxLevel(); level > playerLevel; --level) {
    progress.RmoveLevel(level);
    context.messages.SendMessage(ProConst::MESSAGE_MAP_REFRESH_BYTTEN.For(level), level);
  }

  UploadUserField(context, "PlayerStars", progress.GetTotalStars());
}

void LogTrophies(Context& context, const std::string& text) {
  if (const auto trophies = Parse<int>(text))
    context.scene.log.Info(engine::Format("Archive-Competitiontrophy:{0}", *trophies));
}

// Lives and timed items are added to what the player has.
void SetItems(Context& context, const std::string& text) {
  const auto amounts = ReadForeign<engine::OrderedMap<int, int>>(text);
  if (!amounts) return context.scene.log.Error("修改玩家存档道具数据异常！");
  for (const auto& [number, amount] : *amounts) {
    if (number < 0 || number >= std::ssize(EnumNames(GameDataEnum{}))) {
      context.scene.log.Error("修改玩家存档道具数据异常！");
      continue;
    }
    const auto kind = static_cast<GameDataEnum>(number);
    context.inventory.AddData(kind, -context.inventory.GetData(kind), "ModifyArchive", /*sendMessage=*/false);
    context.inventory.AddData(kind, amount, "ModifyArchive", /*sendMessage=*/false);
  }
}

// "2027-3-1 18:00:00"
std::optional<engine::DateTime> ReadDate(std::string_view text) {
  const std::vector<std::string_view> halves = engine::Split(text, ' ');
  if (halves.size() < 2) return std::nullopt;
  std::vector<int> numbers;
  for (const auto& parts : {engine::Split(halves[0], '-'), engine::Split(halves[1], ':')}) {
    for (size_t i = 0; i < 3; ++i) {
      const std::optional<int> number = i < parts.size() ? Parse<int>(parts[i]) : std::nullopt;
      if (!number) return std::nullopt;
      numbers.push_back(*number);
    }
  }
  return engine::DateTime::From({numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], numbers[5]});
}

void GrantPass(Context& context, const std::string& text) {
  const std::optional<engine::DateTime> end = ReadDate(text);
  if (!end) return context.scene.log.Error("修改玩家存档通行证数据异常！");
  context.Get<PassCheckServices>().GrantVipSeason({*end});
}

void FinishGuides(Context& context, const std::string& text) {
  const auto guides = ReadForeign<std::vector<int>>(text);
  guides ? context.Get<GuideMrg>().SaveGuideData(*guides) : context.scene.log.Error("修改玩家存教程证数据异常！");
}

constexpr std::pair<std::string_view, void (*)(Context&, const std::string&)> kChanges[] = {
    {"PlayerLevel", SetPlayerLevel}, {"Competitiontrophy", LogTrophies}, {"ItemInfo", SetItems},
    {"PassCheckInfo", GrantPass},    {"GuideStep", FinishGuides},
};

}  // namespace

bool ApplyArchiveMail(Context& context, const EmailDetails& mail) {
  const std::string* userData = mail.StrategyInfoDict.Find("userData");
  const std::optional<MemberTexts> wishes = userData ? ReadMembers(*userData) : std::nullopt;
  if (!wishes) {
    context.scene.log.Warning("a mail of category 8 has no userData, so it changes nothing");
    return false;
  }
  auto transaction = context.store.Transaction();
  for (const auto& [name, text] : *wishes) {
    const auto* change = std::ranges::find(kChanges, name, [](const auto& known) { return known.first; });
    if (change != std::end(kChanges)) {
      change->second(context, text);
    } else {
      context.scene.log.Warning("a mail's userData has the unknown entry " + name);
    }
  }
  transaction.Commit();
  return true;
}

}  // namespace game
