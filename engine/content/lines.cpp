#include "engine/content/lines.h"

#include "engine/core/format.h"

namespace engine {
namespace {

bool IsSpace(char c) { return c == ' ' || c == '\t' || c == '\r'; }

std::string TakeWord(std::string_view& rest, const SourceLine& line) {
  std::string word;
  int brackets = 0;
  bool quoted = false;
  for (; !rest.empty() && (quoted || brackets > 0 || !IsSpace(rest[0])); rest.remove_prefix(1)) {
    const char c = rest[0];
    if (quoted && c == '\\' && rest.size() > 1) {
      rest.remove_prefix(1);
      if (brackets > 0) word += c;
      word += brackets == 0 && rest[0] == 'n' ? '\n' : rest[0];
      continue;
    }
    if (c == '"') quoted = !quoted;
    if (c != '"' || brackets > 0) word += c;
    if (!quoted) brackets += (c == '[' || c == '{') - (c == ']' || c == '}');
  }
  if (quoted || brackets != 0) line.Fail("a quote or a bracket is left open");
  return word;
}

}  // namespace

ParseError::ParseError(int line, std::string_view problem) : runtime_error(Format("line {0}: {1}", line, problem)) {}

const std::string& SourceLine::Word(size_t index) const {
  if (index >= words.size()) Fail("something is missing after " + words.back());
  return words[index];
}

std::vector<SourceLine> ReadLines(std::string_view text) {
  std::vector<SourceLine> lines;
  int number = 0;
  bool goesOn = false;
  for (std::string_view rest : Split(text, '\n')) {
    ++number;
    const std::string_view indent = rest.substr(0, rest.find_first_not_of(" \t"));
    if (!goesOn) lines.push_back({number, static_cast<int>(indent.size()), indent.find('\t') != indent.npos});
    SourceLine& line = lines.back();
    while (!(rest = Trim(rest)).empty() && rest != "#" && rest != "\\" && !rest.starts_with("# ")) {
      line.words.push_back(TakeWord(rest, line));
    }
    goesOn = rest == "\\";
  }
  std::erase_if(lines, [](const SourceLine& line) { return line.words.empty(); });
  return lines;
}

}  // namespace engine
