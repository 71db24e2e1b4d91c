#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <utility>

#include "engine/core/hold.h"
#include "engine/core/routine.h"

namespace game {

// A request that is under way. It answers once, in a later step, with its record or with none; dropping it silences it.
//
//   const auto reply = co_await sdk.TeamJoin(userId, teamId);
//   request = sdk.TeamJoin(userId, teamId).Then([this](const std::optional<Res_TeamJoin>& reply) { ... });
//
// Build records and lists before the `co_await`: GCC 12 destroys a temporary in braces twice inside one.
template <class Record>
class [[nodiscard]] Pending {
  struct State {
    engine::Signal answered;
    std::optional<Record> record;
    std::exception_ptr failure;
    std::function<void(std::optional<Record>)> then;
    engine::Hold request;
  };

 public:
  // The side that carries out the request.
  class Answer {
   public:
    void operator()(std::optional<Record> record) const { End(std::move(record), nullptr); }
    void Fail(std::exception_ptr failure) const { End(std::nullopt, std::move(failure)); }

   private:
    friend class Pending;
    explicit Answer(std::weak_ptr<State> state) : waiting(std::move(state)) {}

    void End(std::optional<Record> record, std::exception_ptr failure) const {
      const auto state = waiting.lock();
      if (!state) return;
      if (state->then) return std::exchange(state->then, nullptr)(std::move(record));
      state->record = std::move(record);
      state->failure = std::move(failure);
      state->answered.Give();
    }

    std::weak_ptr<State> waiting;
  };

  // `start` is given the `Answer` and returns the hold of its work.
  template <std::invocable<Answer> Start>
  explicit Pending(const Start& start) : state(std::make_shared<State>()) {
    state->request = start(Answer(state));
  }

  // Call it in the step of the request. Where `co_await` would throw, `action` gets no record.
  engine::Hold Then(std::function<void(std::optional<Record>)> action) && {
    state->then = std::move(action);
    return engine::Hold([kept = std::move(state)] { kept->request.End(); });
  }

  bool await_ready() const { return !state->answered.Wait().Running(); }
  void await_suspend(engine::Routine::Frame frame) const {
    operator co_await(state->answered.Wait()).await_suspend(frame);
  }
  std::optional<Record> await_resume() const {
    if (state->failure) std::rethrow_exception(state->failure);
    return std::move(state->record);
  }

 private:
  std::shared_ptr<State> state;
};

}  // namespace game
