#pragma once

#include <span>
#include <string_view>
#include <vector>

namespace pilot {

// A record of the save that says that a reward has been taken. It has to change in the very commit of the grant.
struct Mark {
  // As a field of `period`, this stands for the count of wins.
  static constexpr std::string_view kWins = "(wins)";

  std::string_view key;
  std::vector<std::string_view> fields;  // none: the whole value
  // The fields that tell one season, race or day from the next.
  std::vector<std::string_view> period;
  // Whether a period has several rewards, which the change of `fields` tells apart.
  bool several = false;
  // Whether the reward comes every day. The dates may have been wrong, so the audit only counts how often it came, and
  // `period` is empty.
  bool daily = false;
};

// What must have happened for the game to grant something under a reason. Where a reason has several rows, one will do.
struct Entitlement {
  enum class By { Mark, Order, Video, Mail, Reply, Coins, Nothing };

  std::vector<std::string_view> reasons;
  By by;
  Mark mark{};
  std::string_view path{};  // of the request whose successful reply brings it
};

std::span<const Entitlement> Entitlements();

// The phone's notes of claimed mails, and of lives from team mates; and the ids of those that the save was paid.
inline constexpr std::string_view kClaimedMails = "Data_Claimed_Mails", kClaimedLives = "Data_Claimed_Lives";
inline constexpr std::string_view kPaidMails = "Data_Claimed_Mails_Paid", kPaidLives = "Data_Claimed_Lives_Paid";

// Whether a video at this placement must bring a grant. Others bring moves, props on the board, a spin or a count.
bool PaysInGoods(std::string_view placement);

}  // namespace pilot
