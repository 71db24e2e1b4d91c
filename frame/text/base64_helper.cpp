#include "frame/text/base64_helper.h"

#include <openssl/evp.h>

#include <optional>
#include <stdexcept>

#include "engine/draw/text_layout.h"
#include "frame/text/text_units.h"

namespace game::Base64Helper {
namespace {

using Byte = unsigned char;

std::optional<std::string> DecodeBytes(std::string digits) {
  std::erase_if(digits, [](char c) { return std::string_view(" \t\r\n").find(c) != std::string_view::npos; });
  const size_t fill = digits.size() - digits.find_last_not_of('=') - 1;
  if (digits.size() % 4 != 0 || fill > 2 || digits.find('=') < digits.size() - fill) return std::nullopt;
  std::string bytes(digits.size() / 4 * 3, '\0');
  const int count = EVP_DecodeBlock(reinterpret_cast<Byte*>(bytes.data()), reinterpret_cast<const Byte*>(digits.data()),
                                    static_cast<int>(digits.size()));
  if (count != std::ssize(bytes)) return std::nullopt;  // it stops at some letters without complaint
  bytes.resize(bytes.size() - fill);
  return bytes;
}

// The lower byte of each unit comes first.
std::string ToUtf16(std::string_view text) {
  std::string bytes;
  for (const char16_t unit : ToUnits(text)) bytes += {static_cast<char>(unit), static_cast<char>(unit >> 8)};
  return bytes;
}

std::string FromUtf16(std::string_view bytes) {
  std::u16string units;
  for (size_t i = 1; i < bytes.size(); i += 2)
    units += static_cast<Byte>(bytes[i - 1]) | static_cast<Byte>(bytes[i]) << 8;
  return FromUnits(units);
}

template <class Codes>
std::string AsAscii(const Codes& codes) {
  std::string text;
  for (const char32_t code : codes) text += code < 0x80 ? static_cast<char>(code) : '?';
  return text;
}

}  // namespace

std::string Base64Encode(Encoding encodeType, std::string_view source) {
  if (encodeType == Encoding::Utf8) return Base64Encode(source);
  return Base64Encode(encodeType == Encoding::Utf16 ? ToUtf16(source) : AsAscii(engine::DecodeUtf8(source)));
}

std::string Base64Decode(Encoding encodeType, std::string_view result) {
  const std::optional<std::string> bytes = DecodeBytes(std::string(result));
  if (!bytes) throw std::invalid_argument("this is not Base64");
  if (encodeType == Encoding::Utf8) return engine::EncodeUtf8(engine::DecodeUtf8(*bytes));
  return encodeType == Encoding::Utf16 ? FromUtf16(*bytes) : AsAscii(*bytes);
}

std::string Base64Encode(std::string_view source) {
  std::string digits((source.size() + 2) / 3 * 4, '\0');
  EVP_EncodeBlock(reinterpret_cast<Byte*>(digits.data()), reinterpret_cast<const Byte*>(source.data()),
                  static_cast<int>(source.size()));
  return digits;
}

std::string Base64Decode(std::string_view result) try {
  return Base64Decode(Encoding::Utf8, result);
} catch (const std::invalid_argument&) {
  return std::string(result);
}

}  // namespace game::Base64Helper
