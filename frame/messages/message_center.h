#pragma once

#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "frame/constants/topics.h"
#include "frame/messages/message_handler.h"
#include "frame/messages/topic.h"

namespace game {

class MessageCenter;

// Keeps a handler on the bus. Once this object is gone the handler is never called again, not even by a delivery that
// is under way.
class [[nodiscard]] Subscription {
 public:
  Subscription() = default;
  Subscription(Subscription&&) = default;
  Subscription& operator=(Subscription&& other) noexcept;
  ~Subscription();

  // False after the handler was removed by any means.
  bool Listening() const { return entry && entry->listed; }

 private:
  friend class MessageCenter;
  friend class Subscriptions;

  struct Entry {
    std::string name;
    MessageHandler handler;
    bool listed = true;  // New deliveries reach it.
    bool held = true;    // Whoever it calls is still there.
  };

  explicit Subscription(std::shared_ptr<Entry> entry) : entry(std::move(entry)) {}

  std::shared_ptr<Entry> entry;
};

// The bus between parts of the game that do not know each other. Main thread only.
//
// A message is delivered at once, to the handlers that were there when it was sent, in the order of their addition.
// A handler that throws ends the delivery, and the sender gets the exception.
//
// Wherever `handler...` stands, give either a callable or an object and one of its methods: `this, &Lives::OnWin`.
class MessageCenter {
 public:
  template <class Content, class... Handler>
  Subscription AddMsgListener(const Topic<Content>& topic, Handler... handler) {
    return Add(topic.Name(), MessageHandler::From<Content>(std::move(handler)...));
  }

  // Removes the last handler that calls this method of this object.
  template <class Content, class Listener, class Method>
  void RemoveMsgListener(const Topic<Content>& topic, Listener* listener, Method method) {
    Remove(topic.Name(), MessageHandler::From<Content>(listener, method));
  }

  // Removes every handler of the topic, whoever added it.
  template <class Content>
  void RemoveMsgListener(const Topic<Content>& topic) {
    Remove(topic.Name());
  }

  void ClearALLMsgListener();

  void SendMessage(const Topic<>& topic) { Send(topic.Name(), {}); }
  template <class Content>
  void SendMessage(const Topic<Content>& topic, const std::type_identity_t<Content>& content) {
    Send(topic.Name(), Payload(content));
  }

  template <class Content>
  bool HasListener(const Topic<Content>& topic) const {
    return HasListener(topic.Name());
  }

  // Told the name of each message before its delivery, even after the bus was cleared. For tools and tests.
  std::function<void(const std::string& name)> observer;

 private:
  using Chain = std::vector<std::shared_ptr<Subscription::Entry>>;

  Subscription Add(std::string name, MessageHandler handler);
  void Remove(const std::string& name, const MessageHandler& handler);
  void Remove(const std::string& name);
  void Send(const std::string& name, const Payload& payload);
  bool HasListener(const std::string& name) const;

  std::unordered_map<std::string, Chain> chains;
};

// All subscriptions of one service, form or item:
//
//   Subscriptions subscriptions{context.messages};
//   void Init() { subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &Chest::OnVictory); }
//
// A restart clears the bus, so an `Init` that runs at each restart simply adds its handlers again.
class Subscriptions {
 public:
  explicit Subscriptions(MessageCenter& bus) : bus(bus) {}

  template <class Content, class... Handler>
  void Add(const Topic<Content>& topic, Handler... handler) {
    Keep(bus.AddMsgListener(topic, std::move(handler)...));
  }

  // Removes one handler that was added here with this object and method.
  template <class Content, class Listener, class Method>
  void Remove(const Topic<Content>& topic, Listener* listener, Method method) {
    Remove(topic.Name(), MessageHandler::From<Content>(listener, method));
  }

  // Removes every handler that was added here for the topic.
  template <class Content>
  void Remove(const Topic<Content>& topic) {
    Remove(topic.Name());
  }

  void Clear() { held.clear(); }

 private:
  void Keep(Subscription subscription);
  void DropRemoved();
  void Remove(const std::string& name, const MessageHandler& handler);
  void Remove(const std::string& name);

  MessageCenter& bus;
  std::vector<Subscription> held;
};

}  // namespace game
