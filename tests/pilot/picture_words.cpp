#include <cctype>

#include "app/app.h"
#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "engine/draw/font.h"
#include "engine/draw/stage.h"
#include "engine/ui/inspect.h"
#include "engine/ui/text.h"
#include "rewards/forms/older_reward_forms.h"
#include "rewards/forms/reward_animation_ui_form.h"
#include "rewards/signin/daily_bonus_reward_animation_ui_form.h"
#include "tests/pilot/pilot.h"

namespace pilot {
namespace {

using engine::Box;
using engine::Text;

// In pixels of the reference screen.
constexpr float kSmallestLetters = 15;
constexpr float kSlack = 3;

// The lines of a text as they stand.
struct Setting {
  Box extent;  // in its own space
  int lines = 0;
  bool splitsAWord = false;
};

// Of the scripts that put spaces between words.
bool IsLetter(char32_t code) {
  return code < 0x80 ? std::isalpha(static_cast<int>(code)) : code > 0xBF && code < 0x500;
}

// A longer run of letters, as in a line of the log, is no word.
bool IsInsideAWord(std::u32string_view codes, size_t index) {
  constexpr size_t kLongestWord = 40;
  const size_t begin = codes.rfind(' ', index) + 1, end = std::min(codes.find(' ', index), codes.size());
  return IsLetter(codes[index - 1]) && IsLetter(codes[index]) && end - begin <= kLongestWord;
}

Setting SettingOf(Text& text) {
  engine::Font& font = text.object.scene.stage.fonts.Get(text.FontPath());
  const std::u32string codes = engine::DecodeUtf8(text.GetText());
  const engine::Vec2 origin = text.GetRect().Local().At(text.Alignment());
  const float size = text.ShownSize();
  Setting setting;
  Box& extent = setting.extent;
  for (int i = 0; i < std::ssize(codes); ++i) {
    if (codes[i] <= ' ') continue;
    const engine::Vec2 pen = origin + text.Cursor(i);
    const Box letter{pen - engine::Vec2(0, size * text.Style().lineHeight),
                     pen + engine::Vec2(font.GlyphOf(codes[i]).advance * size, 0)};
    if (setting.lines == 0) extent = letter, setting.lines = 1;
    if (letter.min.y < extent.min.y) {
      ++setting.lines;
      setting.splitsAWord |= IsInsideAWord(codes, i);
    }
    extent = {{std::min(extent.min.x, letter.min.x), letter.min.y},
              {std::max(extent.max.x, letter.max.x), extent.max.y}};
  }
  return setting;
}

// Empty if nothing is wrong with it.
std::string_view FlawOf(Text& text) {
  const auto [extent, lines, splitsAWord] = SettingOf(text);
  const engine::Vec2 room = text.GetRect().Size();
  if (splitsAWord) return "split";
  if (room.x > 0 && extent.Width() > room.x + kSlack) return "too wide";
  if (room.y > 0 && lines > 1 && extent.Height() > room.y + kSlack) return "too high";
  if (text.ShownSize() < kSmallestLetters) return "too small";
  return "";
}

// A name that begins with a capital is that of a form, with perhaps a dash and more behind it.
void NeedItsForm(const Pilot& pilot, const std::string& name) {
  if (!std::isupper(static_cast<unsigned char>(name.front()))) return;
  const std::string form = name.substr(0, name.find('-'));
  const auto isIt = [&](const game::BaseUIForm* shown) { return shown->Name() == form; };
  if (std::ranges::none_of(pilot.app.ui.VisibleForms(), isIt)) throw std::runtime_error(form + " is not shown");
}

void Picture(const Pilot& pilot, const std::string& name) {
  NeedItsForm(pilot, name);
  if (getenv("SHEETS_TOP")) {
    std::string all;
    for (auto* form : pilot.app.ui.VisibleForms()) all += " " + form->Name();
    pilot.Say("top " + name + all);
  }
  for (Text* text : engine::VisibleTexts(pilot.scene.root)) {
    const std::string words = engine::Join(engine::Split(text->GetText(), '\n'), " ");
    if (getenv("SHEETS_TOP"))
      pilot.Say(engine::Format("seen\t{0}\t{1}\t{2}\t{3}\t{4}", name, text->object.Path(), text->ShownSize(),
                               text->FontSize(), words));
    const std::string_view flaw = FlawOf(*text);
    if (!flaw.empty()) pilot.Say(engine::Format("flaw: {0}\t{1}\t{2}", flaw, text->object.Path(), words));
  }
  if (!pilot.options.pictures.empty()) pilot.scene.stage.Screenshot(pilot.options.pictures + name + ".png");
}

// These have no feature that opens them.
void ShowSpareForm(const Pilot& pilot, const std::string& name, int gift) {
  using namespace game;
  UIMgr& ui = pilot.app.ui;
  std::vector<GiftItemType> items;
  for (const auto& [key, item] : pilot.app.context.Get<GiftConfigureData>().ContentOf(gift)) items.push_back(item);
  if (name == "RewardUIForm") return ui.ShowUIForms<RewardUIForm>()->Init(gift, "spindouble");
  if (name == "RewardChestUIForm") return ui.ShowUIForms<RewardChestUIForm>()->Starbox(gift, "starrewards");
  if (name == "RewardOptimizationUIForm") return ui.ShowUIForms<RewardOptimizationUIForm>()->Giftbox(gift);
  if (name == "RewardAnimationUIForm") return ui.ShowUIForms<RewardAnimationUIForm>()->InitPorp(items, [] {});
  if (name != "DailyBonusRewardAnimationUIForm") throw std::runtime_error(name + " takes no gift");
  ui.ShowUIForms<DailyBonusRewardAnimationUIForm>()->Init(items, [] {});
}

}  // namespace

void LearnPictureWords(Pilot& pilot) {
  pilot.Learn("picture NAME", [&](Arguments a) { Picture(pilot, a[0]); });
  pilot.Learn("show FORM GIFT", [&](Arguments a) { ShowSpareForm(pilot, a[0], Whole(a[1])); });
  pilot.Learn("shot FILE", [&](Arguments a) { pilot.scene.stage.Screenshot(a[0]); });
}

}  // namespace pilot
