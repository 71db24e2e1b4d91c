// bake_sounds ASSETS CONTENT: renders the rows of sounds/sounds.txt that have changed into Ogg Vorbis files.
#include <cstdio>
#include <filesystem>
#include <future>
#include <set>

#include "engine/content/assets.h"
#include "engine/content/lines.h"
#include "engine/core/log.h"
#include "engine/system/files.h"
#include "tools/sounds/synthesis.h"
#include "tools/sounds/vorbis.h"

namespace {

namespace fs = std::filesystem;

struct Order {
  std::string clip;
  const sounds::Recipe* recipe;
  sounds::Serving serving;
};

template <class F>
void ReadNamed(const engine::Assets& assets, const std::string& file, F read) try {
  read(assets.Read(file).value());
} catch (const std::exception& error) {
  throw std::runtime_error(engine::Format("assets/{0}: {1}", file, error.what()));
}

Order ReadOrder(const engine::SourceLine& line, const sounds::Cookbook& cookbook) {
  const auto number = [&](size_t column) {
    const auto value = engine::Parse<float>(line.Word(column));
    if (!value) line.Fail(line.Word(column) + " isn't a number");
    return *value;
  };
  const Order order{line.Word(0), cookbook.Find(line.Word(1)), {number(2), number(3), number(4)}};
  if (!order.recipe) line.Fail("there is no recipe " + line.Word(1));
  if (!engine::IsSafeRelativePath(order.clip) || order.serving.stretch <= 0) line.Fail("this sound can't be made");
  if (order.serving.stretch > 10 || order.serving.volume > 10) line.Fail("times and volume are factors, not percent");
  return order;
}

// Beside each sound lies a digest of all that it was made from, the synthesis' own code included. This program contains
// the engine too, so a digest of all its code would make every sound anew after each change there.
void Bake(const Order& order, const std::string& folder) {
  static const fs::path library = fs::read_symlink("/proc/self/exe").parent_path() / "tools/libsounds_baker.a";
  static const size_t code = std::hash<std::string>()(engine::ReadFile(library.string()).value());
  const std::string made = engine::Format("{0} {1} {2} {3}", code, engine::ToJson(order.serving),
                                          engine::ToJson(*order.recipe), engine::ToJson(order.recipe->notes));
  const std::string path = folder + '/' + order.clip, digest = engine::ToText(std::hash<std::string>()(made));
  if (engine::ReadFile(path + ".digest") == digest && fs::exists(path + ".ogg")) return;
  std::string takes;
  for (int take = 0; take < order.recipe->takes; ++take) {
    takes += sounds::ToVorbis(sounds::Synthesise(*order.recipe, order.serving, take), take);
  }
  engine::WriteFile(path + ".ogg", takes);
  engine::WriteFile(path + ".digest", digest);
}

}  // namespace

int main(int count, char** arguments) try {
  if (count != 3) throw std::runtime_error("usage: bake_sounds ASSETS CONTENT");
  engine::Log log;
  const engine::Assets assets({arguments[1]}, log), content({arguments[2]}, log);
  const std::string folder = std::string(arguments[2]) + "/sounds";

  sounds::Cookbook cookbook;
  ReadNamed(assets, "sounds/instruments.txt", [&](const std::string& text) { cookbook.Read(text); });
  for (const std::string& name : assets.List("sounds/recipes", ".txt")) {
    ReadNamed(assets, "sounds/recipes/" + name + ".txt", [&](const std::string& text) { cookbook.Read(text); });
  }
  std::set<std::string> clips;
  std::vector<std::future<void>> baking;
  ReadNamed(assets, "sounds/sounds.txt", [&](const std::string& text) {
    for (const engine::SourceLine& line : engine::ReadLines(text)) {
      if (!clips.insert(line.Word(0)).second) line.Fail("there is another sound of this name");
      baking.push_back(std::async(std::launch::async, Bake, ReadOrder(line, cookbook), folder));
    }
  });
  for (auto& done : baking) done.get();
  for (const std::string& clip : content.List("sounds", ".ogg")) {
    if (!clips.contains(clip)) fs::remove(folder + '/' + clip + ".ogg");
  }
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
