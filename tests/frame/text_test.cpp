#include <gtest/gtest.h>

#include "frame/text/base64_helper.h"
#include "frame/text/durations.h"

namespace game {
namespace {

TEST(Durations, EachNotationChangesAtAnHourAndAtADay) {
  const struct {
    int seconds;
    const char *full, *countdown, *age, *minutes, *reward;
  } cases[] = {
      {93784, "1D:2H:3M", "1d  2h", "1d 2h", "1563:04", "26h"},
      {86400, "1D:0H:0M", "1d  0h", "1d 0h", "1440:00", "24h"},
      {3600, "1H:0M:0S", "1h  0m", "1h 0m", "60:00", "1h"},
      {3599, "59M:59S", "59:59", "59m 59s", "59:59", "59m"},
      {65, "1M:5S", "01:05", "1m 5s", "01:05", "1m"},
      {5, "0M:5S", "00:05", "5s", "00:05", "5s"},
      {0, "0M:0S", "00:00", "0s", "00:00", ""},
      {-1, "--", "--", "--", "--", ""},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(Unit::ShowTime(c.seconds), c.full);
    EXPECT_EQ(Unit::ShowTime2(c.seconds), c.countdown);
    EXPECT_EQ(Unit::ShowTimeChat(c.seconds), c.age);
    EXPECT_EQ(Unit::ShowFrontTime(c.seconds), c.minutes);
    EXPECT_EQ(Unit::ShortDuration(c.seconds), c.reward);
  }
}

TEST(Nicknames, SurviveEncoding) {
  const std::pair<const char*, const char*> cases[] = {
      {"", ""}, {"名字", "5ZCN5a2X"}, {"A", "QQ=="}, {"Zoë", "Wm/Dqw=="}, {"🦔!", "8J+mlCE="}};
  for (const auto& [name, encoded] : cases) {
    EXPECT_EQ(Base64Helper::Base64Encode(name), encoded);
    EXPECT_EQ(Base64Helper::Base64Decode(encoded), name);
  }
}

TEST(Nicknames, OtherEncodingsMakeOtherBytes) {
  using namespace Base64Helper;
  EXPECT_EQ(Base64Encode(Encoding::Utf16, "a\U0001F600"), "YQA92ADe");
  EXPECT_EQ(Base64Decode(Encoding::Utf16, "YQA92ADe"), "a\U0001F600");
  EXPECT_EQ(Base64Decode(Encoding::Ascii, Base64Encode(Encoding::Ascii, "Zoë")), "Zo?");
  EXPECT_THROW(Base64Decode(Encoding::Utf8, "Ann!"), std::invalid_argument);
}

TEST(Nicknames, DecodingForgives) {
  for (const char* plain : {"Ann!", "Annie", "Q=Q=", "Q===", "====", "名字字字"}) {
    EXPECT_EQ(Base64Helper::Base64Decode(plain), plain);
  }
  EXPECT_EQ(Base64Helper::Base64Decode("5ZCN\n 5a2X"), "名字");
  EXPECT_EQ(Base64Helper::Base64Decode("Mary"), "1\uFFFD\uFFFD");
  EXPECT_EQ(Base64Helper::Base64Decode("5ZBB"),
            "\uFFFD"
            "A")
      << "a cut character is one fault";
}

}  // namespace
}  // namespace game
