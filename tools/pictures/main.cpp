#include <iostream>

#include "tools/pictures/bake.h"
#include "tools/pictures/contact_sheet.h"

namespace pictures {
namespace {

constexpr std::string_view kUsage =
    "usage: bake_pictures ASSETS_FOLDER CONTENT_FOLDER\n"
    "       bake_pictures ASSETS_FOLDER --sheet FILE.png [--size PIXELS] GROUP_OR_NAME...\n";

SheetOrder ReadOrder(std::vector<std::string> words) {
  SheetOrder order;
  if (words.size() > 2 && words[0] == "--size") {
    order.size = std::max(1, std::stoi(words[1]));
    words.erase(words.begin(), words.begin() + 2);
  }
  order.prefixes = std::move(words);
  return order;
}

int Run(const std::vector<std::string>& words) {
  const bool sheet = words.size() > 3 && words[1] == "--sheet";
  if (!sheet && (words.size() != 2 || words[1].starts_with("--"))) {
    std::cerr << kUsage;
    return 2;
  }
  const Path art = Path(words[0]) / "art";
  const Cache cache(Cache::DefaultFolder());
  if (sheet) {
    DrawContactSheet(art, ReadOrder({words.begin() + 3, words.end()}), words[2], cache);
  } else {
    Bake(art, Path(words[1]) / "pictures", cache);
  }
  return 0;
}

}  // namespace
}  // namespace pictures

int main(int count, char** arguments) {
  try {
    return pictures::Run({arguments + 1, arguments + count});
  } catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
  }
}
