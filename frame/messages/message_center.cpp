#include "frame/messages/message_center.h"

#include <algorithm>
#include <stdexcept>

namespace game {

void Payload::Expect(std::string_view wanted) const {
  if (type == wanted) return;
  throw std::invalid_argument("a handler expects " + std::string(wanted) + ", but the message carries " +
                              std::string(type));
}

Subscription& Subscription::operator=(Subscription&& other) noexcept {
  const Subscription replaced(std::exchange(entry, std::exchange(other.entry, nullptr)));
  return *this;
}

Subscription::~Subscription() {
  if (entry) entry->listed = entry->held = false;
}

Subscription MessageCenter::Add(std::string name, MessageHandler handler) {
  Chain& chain = chains[name];
  std::erase_if(chain, [](const auto& entry) { return !entry->listed; });
  chain.push_back(std::make_shared<Subscription::Entry>(std::move(name), std::move(handler)));
  return Subscription(chain.back());
}

void MessageCenter::Remove(const std::string& name, const MessageHandler& handler) {
  const auto found = chains.find(name);
  if (found == chains.end()) return;
  Chain& chain = found->second;
  const auto last = std::find_if(chain.rbegin(), chain.rend(),
                                 [&](const auto& entry) { return entry->listed && entry->handler == handler; });
  if (last != chain.rend()) (*last)->listed = false;
}

void MessageCenter::Remove(const std::string& name) {
  const auto removed = chains.extract(name);
  if (removed.empty()) return;
  for (const auto& entry : removed.mapped()) entry->listed = false;
}

void MessageCenter::ClearALLMsgListener() {
  for (const auto& [name, chain] : std::exchange(chains, {})) {
    for (const auto& entry : chain) entry->listed = false;
  }
}

void MessageCenter::Send(const std::string& name, const Payload& payload) {
  if (observer) observer(name);
  const auto found = chains.find(name);
  if (found == chains.end()) return;
  std::erase_if(found->second, [](const auto& entry) { return !entry->listed; });
  const Chain listeners = found->second;
  for (const auto& entry : listeners) {
    if (entry->held) entry->handler(payload);
  }
}

bool MessageCenter::HasListener(const std::string& name) const {
  const auto found = chains.find(name);
  return found != chains.end() && std::ranges::any_of(found->second, [](const auto& entry) { return entry->listed; });
}

void Subscriptions::Keep(Subscription subscription) {
  DropRemoved();
  held.push_back(std::move(subscription));
}

// A removed handler that the bus still refers to may be due in a delivery under way, so it stays held.
void Subscriptions::DropRemoved() {
  std::erase_if(held, [](const Subscription& each) { return !each.Listening() && each.entry.use_count() == 1; });
}

void Subscriptions::Remove(const std::string& name, const MessageHandler& handler) {
  const auto first = std::ranges::find_if(held, [&](const Subscription& each) {
    return each.Listening() && each.entry->name == name && each.entry->handler == handler;
  });
  if (first != held.end()) first->entry->listed = false;
}

void Subscriptions::Remove(const std::string& name) {
  for (const Subscription& each : held) {
    if (each.entry->name == name) each.entry->listed = false;
  }
}

}  // namespace game
