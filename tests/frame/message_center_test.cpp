#include "frame/messages/message_center.h"

#include <gtest/gtest.h>

#include <stdexcept>

namespace game {
namespace {

constexpr Topic<> kCall{"call"};
constexpr Topic<int> kNumber{"number"};

struct Bus : testing::Test {
  void A() { heard += 'A'; }
  void B() { heard += 'B'; }
  void Note(int number) { heard += std::to_string(number); }
  std::string Ping() {
    bus.SendMessage(kCall);
    return std::exchange(heard, "");
  }

  MessageCenter bus;
  Subscriptions listeners{bus};
  std::string heard;
};

TEST_F(Bus, RemovalTakesTheLastEqualHandler) {
  listeners.Add(kCall, this, &Bus::A);
  listeners.Add(kCall, this, &Bus::B);
  listeners.Add(kCall, this, &Bus::A);
  EXPECT_EQ(Ping(), "ABA");
  bus.RemoveMsgListener(kCall, this, &Bus::A);
  EXPECT_EQ(Ping(), "AB");
}

TEST_F(Bus, DeliveryGoesToThoseWhoWereThereAtItsStart) {
  listeners.Add(kCall, [&, first = true]() mutable {
    A();
    if (!std::exchange(first, false)) return;
    listeners.Remove(kCall, this, &Bus::B);
    listeners.Add(kCall, [&] { heard += 'C'; });
  });
  listeners.Add(kCall, this, &Bus::B);
  EXPECT_EQ(Ping(), "AB");
  EXPECT_EQ(Ping(), "AC");
}

TEST_F(Bus, AHandlerWhoseHolderHasGoneIsNotCalledEvenInARunningDelivery) {
  Subscription doomed;
  listeners.Add(kCall, [&] { doomed = {}; });
  doomed = bus.AddMsgListener(kCall, this, &Bus::B);
  EXPECT_EQ(Ping(), "");
}

TEST_F(Bus, AFailingHandlerEndsOnlyItsDelivery) {
  bool failing = true;
  listeners.Add(kCall, this, &Bus::A);
  listeners.Add(kCall, [&] {
    if (std::exchange(failing, false)) throw std::runtime_error("broken");
  });
  listeners.Add(kCall, this, &Bus::B);
  EXPECT_THROW(bus.SendMessage(kCall), std::runtime_error);
  EXPECT_EQ(std::exchange(heard, ""), "A");
  EXPECT_EQ(Ping(), "AB");
}

TEST_F(Bus, AMessageFromAHandlerIsDeliveredFirst) {
  listeners.Add(kCall, [&] { bus.SendMessage(kNumber, 7); });
  listeners.Add(kCall, this, &Bus::B);
  listeners.Add(kNumber, this, &Bus::Note);
  EXPECT_EQ(Ping(), "7B");
}

TEST_F(Bus, APayloadOfAnotherKindFailsTheHandler) {
  listeners.Add(kNumber, this, &Bus::Note);
  EXPECT_THROW(bus.SendMessage(Topic<>{"number"}), std::invalid_argument);
  EXPECT_THROW(bus.SendMessage(Topic<float>{"number"}, 1), std::invalid_argument);
}

TEST_F(Bus, TopicsOfOneFamilyHaveTheirOwnListeners) {
  listeners.Add(kNumber.For(1), this, &Bus::A);
  listeners.Add(kNumber.For(12), this, &Bus::Note);
  bus.SendMessage(Topic<int>{"number12"}, 5);
  EXPECT_EQ(heard, "5");
}

TEST_F(Bus, ATopicOrTheWholeBusCanBeSilenced) {
  const Subscription foreign = bus.AddMsgListener(kCall, this, &Bus::B);
  listeners.Add(kCall, this, &Bus::A);
  listeners.Remove(kCall);
  EXPECT_EQ(Ping(), "B");
  bus.RemoveMsgListener(kCall);
  EXPECT_FALSE(bus.HasListener(kCall));

  listeners.Add(kCall, this, &Bus::A);
  EXPECT_TRUE(bus.HasListener(kCall));
  bus.ClearALLMsgListener();
  EXPECT_EQ(Ping(), "");
}

}  // namespace
}  // namespace game
