/*
 * Builds a mailto link and has the device open it, with subject and body percent-encoded so that
 * their blanks, `&` or line breaks cannot break up the query.
 */
#include "social/mail/email_services.h"

#include "engine/core/format.h"
#include "monetisation/ads/native/sdk_utils.h"

namespace game {
namespace {

std::string Escaped(std::string_view text) {
  constexpr std::string_view kPlain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
  constexpr std::string_view kDigits = "0123456789ABCDEF";
  std::string escaped;
  for (const char c : text) {
    // A plain char may be negative from 0x80 on, which would spoil the digit index below.
    const auto byte = static_cast<unsigned char>(c);
    // A blank, 0x20, becomes %20; a UTF-8 letter is encoded byte by byte, as in %C3%A9 for é.
    escaped +=
        kPlain.find(c) != kPlain.npos ? std::string{c} : std::string{'%', kDigits[byte >> 4], kDigits[byte & 15]};
  }
  return escaped;
}

}  // namespace

void EmailServices::SendEmail(std::string_view address, std::string_view subject, std::string_view body) {
  context.Get<SdkUtils>().OpenURL(
      engine::Format("mailto:{0}?subject={1}&body={2}", address, Escaped(subject), Escaped(body)));
}

}  // namespace game
