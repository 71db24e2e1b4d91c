#pragma once

#include <string>
#include <string_view>

namespace engine {

// What a log may show of a text that opens an account: its last four characters, and nothing of a shorter one.
inline std::string Masked(std::string_view secret) {
  constexpr size_t kShown = 4;
  if (secret.empty()) return "";
  return "***" + std::string(secret.size() > kShown ? secret.substr(secret.size() - kShown) : "");
}

// Masks the secret wherever `text` quotes it, as a path, a body or an error's text may do.
inline std::string MaskedIn(std::string text, std::string_view secret) {
  if (secret.empty()) return text;
  const std::string mask = Masked(secret);
  for (size_t at = 0; (at = text.find(secret, at)) != std::string::npos; at += mask.size()) {
    text.replace(at, secret.size(), mask);
  }
  return text;
}

}  // namespace engine
