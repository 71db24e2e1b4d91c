// Whether assets/ has the forms, texts, pictures and sounds that the templates and the code ask for. The tests of the
// tables check what the tables ask for.

#include <filesystem>
#include <map>
#include <numeric>
#include <regex>
#include <set>

#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/sheets/common.h"
#include "data/sheets/gifts.h"
#include "engine/content/template.h"
#include "engine/core/format.h"
#include "engine/draw/stage.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/skeleton.h"
#include "engine/sound/mixer.h"
#include "engine/sound/sounds.h"
#include "engine/ui/image.h"
#include "frame/forms/form_paths.h"
#include "frame/language/lauguage.h"
#include "levelflow/level_entry.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

namespace fs = std::filesystem;
using testing::IsEmpty;

struct SourceFile {
  std::string name, code;
};

// Reads all sources but those of the engine and the match game, which know nothing of forms and texts.
std::vector<SourceFile> ReadSources() {
  const fs::path root = fs::canonical(tests::Fixture("")).parent_path();
  std::vector<SourceFile> sources;
  for (const char* folder : {"app", "frame", "data", "analytics", "account", "payment", "kit", "features", "levelflow",
                             "home", "devtools"}) {
    for (const auto& file : fs::recursive_directory_iterator(root / folder)) {
      if (!file.is_regular_file()) continue;
      sources.push_back({fs::relative(file, root).string(), engine::ReadFile(file.path().string()).value()});
    }
  }
  return sources;
}

// Returns the value of a literal, or of a constant that this file sets to a literal. Returns nothing for anything else.
std::optional<std::string> ValueOf(const std::string& argument, const SourceFile& source) {
  if (argument.starts_with('"')) return argument.substr(1, argument.size() - 2);
  if (engine::Parse<int>(argument)) return argument;
  std::smatch definition;
  const std::regex constant("\\b" + argument + R"( = ("[^"]*"|\d+)[,;])");
  if (!argument.starts_with('k') || !std::regex_search(source.code, definition, constant)) return std::nullopt;
  return ValueOf(definition[1], source);
}

constexpr int kNotch = 120;

struct Content : testing::Test, tests::TestApp {
  Content() : TestApp({.screen = {.height = 2340, .unsafe = {.top = kNotch}}}) {
    StartWithoutForms();
    logged.clear();
    errors.clear();
  }

  // Goes through what the code passes to `calls`, and names all for which `exists` is false.
  static std::set<std::string> Lacking(const std::string& calls, std::function<bool(const std::string&)> exists) {
    const std::regex call("(?:" + calls + R"()\s*("[^"]+"|\w+)[,)>])");
    std::set<std::string> lacking;
    for (const SourceFile& source : ReadSources()) {
      for (std::sregex_iterator use(source.code.begin(), source.code.end(), call), end; use != end; ++use) {
        const std::optional<std::string> value = ValueOf((*use)[1], source);
        if (value && !exists(*value)) lacking.insert(source.name + ": " + *value);
      }
    }
    return lacking;
  }

  bool HasText(int id) const { return id == 0 || !app.language.GetLanguageStr(id).empty(); }
};

TEST_F(Content, EveryFormStandsWithItsChildrenPicturesAndTexts) {
  std::vector<std::string> complaints;
  const engine::Hold listening = scene.log.written.On([&](engine::LogLevel level, std::string_view line) {
    if (level != engine::LogLevel::Info) complaints.emplace_back(line);
  });
  for (const auto& row : ListForms(scene.assets)) {
    engine::Object& form = engine::Instantiate(row.files, app.ui.GetTraCanvasTransfrom(), engine::Switched::Off);
    EXPECT_NE(form.Get<BaseUIForm>(), nullptr) << row.id;
    for (const Lauguage* text : form.All<Lauguage>()) {
      EXPECT_TRUE(HasText(text->LauguageID())) << text->object.Path() << " asks for text " << text->LauguageID();
    }
    form.Destroy();
  }
  EXPECT_THAT(complaints, IsEmpty());
}

// The season pass moves its own, m_Close, when it has its data.
TEST_F(Content, TheNotchHidesNoCross) {
  for (const auto& row : ListForms(scene.assets)) {
    engine::Object& form = engine::Instantiate(row.files, app.ui.GetTraCanvasTransfrom());
    Wait(1);
    for (const engine::Object* button : engine::VisibleButtons(form)) {
      if (button->Name() != "_Close") continue;
      EXPECT_LE(engine::Rect::On(*button)->OnScreen().max.y, scene.screen.height - kNotch) << row.id;
    }
    form.Destroy();
  }
}

// Templates that share clips may each lack some of the parts, but a part that none has is misspelt.
TEST_F(Content, EveryPartThatAClipMovesIsInSomeTemplate) {
  std::map<std::string, bool> found;
  const auto noteParts = [&](auto players) {
    for (auto* player : players) {
      const auto noteSetting = [&](std::string_view name, const auto& value) {
        const std::string clips = engine::ToText(value);
        const auto* set = name == "clips" ? scene.assets.Load<engine::ClipSet>(clips) : nullptr;
        if (!set) return;
        for (const std::string& part : set->parts) found[clips + ": " + part] |= player->object.Find(part) != nullptr;
      };
      player->Fields(noteSetting);
    }
  };
  for (const std::string& name : scene.assets.List("templates", ".tpl")) {
    // Some are made to be completed by others, and can't stand alone.
    scene.log.Guard(name, [&] {
      engine::Object& copy = engine::Instantiate(name, app.ui.GetTraCanvasTransfrom(), engine::Switched::Off);
      noteParts(copy.All<engine::ClipPlayer>());
      noteParts(copy.All<engine::Skeleton>());
      copy.Destroy();
    });
  }
  // The clips that all pieces share also move the streak, which only those that fall have.
  for (const auto& [part, exists] : found) EXPECT_TRUE(exists || part.ends_with(": streak")) << part;
}

TEST_F(Content, TheCodeAsksForNoTextPictureOrSoundThatIsMissing) {
  const std::string textCalls =
      R"(SetLauguageID\(|GetLanguageStr\(|GetNumberedStr\(|ShowText\(|Prompt\(context,|SetInfo\(|SetInfo\(\w+,|Set(?:Green|Red|Blue)Button\()";
  EXPECT_THAT(Lacking(textCalls, [&](auto& id) { return HasText(engine::Parse<int>(id).value_or(-1)); }), IsEmpty());
  EXPECT_THAT(Lacking(R"(SetPicture\()", [&](auto& name) { return scene.stage.pictures.Find(name) != nullptr; }),
              IsEmpty());
  EXPECT_THAT(Lacking(R"(PlayAudioEffect\(|PlayBGAudio\()",
                      [&](auto& name) { return scene.assets.Has<engine::SoundClip>("Audios/" + name); }),
              IsEmpty());
}

TEST_F(Content, EveryPictureOfAClipOrSkinIsDrawn) {
  const auto check = [&](const engine::Clip& clip) {
    for (const engine::Track& track : clip.tracks) {
      for (const engine::Track::Key& key : track.keys) {
        EXPECT_TRUE(key.picture.empty() || scene.stage.pictures.Find(key.picture)) << clip.state << ": " << key.picture;
      }
    }
  };
  for (const std::string& name : scene.assets.List("clips", ".clips")) {
    const auto* set = scene.assets.Load<engine::ClipSet>(name);
    if (!set) continue;
    std::ranges::for_each(set->clips, check);
    std::ranges::for_each(set->skins, check);
  }
}

// They are drawn before the prize is known, so other prizes need other pictures.
TEST_F(Content, TheMysteryBoxAndTheWinLadderShowThePrizesOfTheTables) {
  const auto prizesOf = [&](std::initializer_list<const char*> rows) {
    std::vector<std::string> pictures;
    for (const char* row : rows) {
      const GiftContent prize = Get<GiftConfigureData>().ContentOf(app.tables.Tunable(row).Reward);
      for (const auto& [id, item] : prize) pictures.push_back(item.Path);
    }
    return pictures;
  };
  // The tables know an icon by another name.
  const auto inTables = [&](const std::string& icon) {
    for (const auto& sprite : app.tables.GetList<SpriteData::Sheet1>()) {
      if (scene.stage.pictures.Get(sprite.Path)->uv == scene.stage.pictures.Get(icon)->uv) return sprite.Path;
    }
    return icon;
  };

  const auto boxed = prizesOf({"MysteryBoxReward1", "MysteryBoxReward2", "MysteryBoxReward3"});
  for (const engine::Clip& clip : scene.assets.Load<engine::ClipSet>("videos/box")->clips) {
    for (const engine::Track& track : clip.tracks) {
      if (track.kind != engine::Track::Kind::Picture) continue;
      EXPECT_THAT(boxed, testing::Contains(inTables(track.keys.front().picture))) << "see clips/videos/box.clips";
    }
  }

  const engine::Object& ladder = engine::Instantiate("rewards/ladder/Ladder", app.ui.GetTraCanvasTransfrom());
  const std::tuple<const char*, const char*, const char*> stages[] = {
      {"ThirdOrderActivityReward1", "rewards/ladder/Jar1", "Bar/One/Prop"},
      {"ThirdOrderActivityReward2", "rewards/ladder/Jar2", "Bar/Two/Prop"},
      {"ThirdOrderActivityReward3", "rewards/ladder/Jar", "Bar/Three/Prop"}};
  for (const auto& [row, jar, mark] : stages) {
    std::vector<std::string> shown;
    for (const engine::Object* part : engine::Instantiate(jar, app.ui.GetTraCanvasTransfrom()).Children()) {
      if (part->Active() && part->Name().ends_with("Prop"))
        shown.push_back(inTables(part->Need<engine::Image>().PictureName()));
    }
    EXPECT_THAT(shown, testing::UnorderedElementsAreArray(prizesOf({row}))) << "see templates/" << jar << ".tpl";
    EXPECT_THAT(shown, testing::Contains(inTables(ladder.Need<engine::Image>(mark).PictureName())))
        << "see templates/rewards/ladder/Ladder.tpl";
  }
}

// Only special pieces can be put on the board at the start. A hammer would be shown in the jar but never given.
TEST_F(Content, ALevelBeginsWithAllPrizesOfTheWinLadder) {
  for (const char* row : {"ThirdOrderActivityReward1", "ThirdOrderActivityReward2", "ThirdOrderActivityReward3"}) {
    for (const auto& [id, item] : Get<GiftConfigureData>().ContentOf(app.tables.Tunable(row).Reward)) {
      EXPECT_NE(PieceOf(item.typeID), deriz::PrePropType::None) << row << " gives " << item.Path;
    }
  }
}

TEST_F(Content, EveryClipFileCanBeReadAndTheCodePlaysNoClipThatIsMissing) {
  std::set<std::string> clips;
  for (const std::string& name : scene.assets.List("clips", ".clips")) {
    const auto* set = scene.assets.Load<engine::ClipSet>(name);
    for (const engine::Clip& clip : set ? set->clips : std::vector<engine::Clip>()) clips.insert(clip.state);
  }
  EXPECT_THAT(errors, IsEmpty());
  EXPECT_THAT(Lacking(R"re(\bPlay\((?:0, |box, |chest, |(?=")))re", [&](auto& clip) { return clips.contains(clip); }),
              IsEmpty());
}

// These begin while the pieces still join or gather their strength.
TEST_F(Content, ABlastIsLoudestWhenItIsSeen) {
  constexpr double kSlice = 0.05;
  const struct {
    const char* clip;
    double from, to;
  } blasts[] = {{"BombBomb", 0.45, 0.75}, {"LineBomb", 0.45, 0.75}, {"UFOExplode", 1, 1.6}};
  for (const auto& blast : blasts) {
    engine::Mixer mixer;
    mixer.Play(*scene.assets.Locate(engine::Format("sounds/deriz/{0}.ogg", blast.clip)), /*loop=*/false, 1);
    std::vector<float> pairs(2 * static_cast<size_t>(kSlice * engine::Mixer::kRate));
    float loudest = 0;
    double loudestAt = 0;
    for (double at = 0; at < 3; at += kSlice) {
      mixer.Mix(pairs);
      const float energy = std::inner_product(pairs.begin(), pairs.end(), pairs.begin(), 0.0f);
      if (energy > loudest) {
        loudest = energy;
        loudestAt = at;
      }
    }
    EXPECT_GE(loudestAt, blast.from) << blast.clip;
    EXPECT_LE(loudestAt, blast.to) << blast.clip;
  }
}

// Their faces lie in one file, where each shape has its own index.
TEST_F(Content, JapaneseAndBothKindsOfChineseHaveTheirOwnShapes) {
  std::set<unsigned> shapes;
  for (const char* font : {"Font/Common_Ja", "Font/font_ui", "Font/AguBlack"}) {
    shapes.insert(scene.stage.fonts.Get(font).GlyphOf(U'今').index);
  }
  EXPECT_EQ(shapes.size(), 3);
}

TEST_F(Content, TheCodeAsksForNoTunableThatIsMissing) {
  const auto exists = [&](const std::string& id) { return app.tables.Get<Common::Sheet1>(id) != nullptr; };
  EXPECT_THAT(Lacking(R"(Tunable\()", exists), IsEmpty());
}

// This includes rows and widgets, which no form holds until the code makes them, and the lessons of levels.
TEST_F(Content, NoTemplateLevelOrSettingAsksForWhatIsMissing) {
  const auto hasText = [&](const std::string& id) { return HasText(std::stoi(id)); };
  const auto hasSound = [&](const std::string& name) { return scene.assets.Has<engine::SoundClip>("Audios/" + name); };
  // A picture, a template or clips. The pattern leaves out the few materials, children and halves of names that look
  // alike.
  const auto hasAsset = [&](const std::string& name) {
    return scene.stage.pictures.Find(name) || scene.assets.Has<engine::Template>(name) ||
           scene.assets.Has<engine::ClipSet>(name);
  };
  const struct {
    std::string folder, extension;
    std::regex asked;
    std::function<bool(const std::string&)> exists;
  } askers[] = {{"templates", ".tpl", std::regex(R"((?:Lauguage[^+\n]* id| texts)=([\d,]+))"), hasText},
                {"templates", ".tpl", std::regex(R"( sound=(\S+))"), hasSound},
                {"templates", ".tpl", std::regex(R"(=(?!deriz/|pair/|objects/magnet_)(\w+/[\w/,]+))"), hasAsset},
                {"levels", ".level", std::regex(R"re(tutorial "(\d+)")re"), hasText},
                {"settings", ".json", std::regex(R"(LanguageID": (\d+))"), hasText}};
  for (const auto& [folder, extension, asked, exists] : askers) {
    for (const std::string& name : scene.assets.List(folder, extension)) {
      const std::string written = scene.assets.Read(folder + '/' + name + extension).value();
      for (std::sregex_iterator use(written.begin(), written.end(), asked), end; use != end; ++use) {
        const std::string names = (*use)[1];
        for (const std::string_view one : engine::Split(names, ',')) {
          EXPECT_TRUE(exists(std::string(one))) << name << " asks for " << one;
        }
      }
    }
  }
}

TEST_F(Content, EveryFormThatTheCodeShowsHasItsTemplate) {
  const std::regex shown(R"re(\b(?:ShowUIForms|ShowForm|Open|Show)<(\w+UIForm\w*)>|_UI_FROMS = "(\w+)")re");
  for (const SourceFile& source : ReadSources()) {
    for (std::sregex_iterator use(source.code.begin(), source.code.end(), shown), end; use != end; ++use) {
      const std::string form = (*use)[(*use)[1].matched ? 1 : 2];
      if (form == "LogonUIForm") continue;  // a page of the home form
      EXPECT_TRUE(app.ui.HasUIForm(form)) << source.name << " shows " << form;
    }
  }
}

}  // namespace
}  // namespace game
