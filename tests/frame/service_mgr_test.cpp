#include "frame/service_mgr.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"

namespace game {
namespace {

namespace bakery {
struct Oven {
  int heat = 0;
};
}  // namespace bakery
namespace smithy {
struct Oven {};
}  // namespace smithy

struct Registry : testing::Test {
  engine::Log log;
  std::vector<std::string> lines;
  engine::Hold listening = log.written.On([this](auto, std::string_view line) { lines.emplace_back(line); });
  ServiceMgr services{log};
};

TEST_F(Registry, TheFirstRegistrationOfANameWins) {
  services.Register(std::make_shared<bakery::Oven>(180));
  services.Register(std::make_shared<bakery::Oven>(220));
  services.Register(std::make_shared<smithy::Oven>());
  EXPECT_EQ(services.Get<bakery::Oven>()->heat, 180);
  EXPECT_EQ(lines, std::vector<std::string>(2, "service重复注册：Oven"));
  EXPECT_EQ(services.Get<smithy::Oven>(), nullptr);
}

TEST_F(Registry, OnlyGettingAMissingServiceIsLogged) {
  EXPECT_FALSE(services.IsServiceExist<bakery::Oven>());
  EXPECT_EQ(services.Get<bakery::Oven>(), nullptr);
  EXPECT_EQ(lines, std::vector<std::string>{"尝试获取的service不存在：Oven"});
}

}  // namespace
}  // namespace game
