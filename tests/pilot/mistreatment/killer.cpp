#include "tests/pilot/mistreatment/killer.h"

#include <csignal>

namespace pilot {
namespace {

constexpr int kDuringTheStartOneIn = 12, kCommitsPerStart = 60;
constexpr int kMaxStakes = 14;
constexpr int kMaxFuseInCommits = 4, kMaxFuseInSteps = 150;
// With these, a thousand kills take three months.
constexpr float kShortBreak = 60, kLongBreak = 11 * 3600;
constexpr float kShareOfLongBreaks = 0.4f;

}  // namespace

Killer::Killer(Witness& witness, engine::Random& dice, const engine::Clock& clock)
    : witness(witness), dice(dice), clock(clock), stakesToLive(dice.Whole(1, kMaxStakes)) {
  if (dice.Whole(0, kDuringTheStartOneIn) == 0) commitsLeft = dice.Whole(0, kCommitsPerStart);
  listening.push_back(witness.stakeRaised.On([this] {
    if (--stakesToLive == 0) LightFuse();
  }));
  listening.push_back(witness.committed.On([this] { Burn(commitsLeft, "after a commit"); }));
  listening.push_back(witness.stepped.On([this] { Burn(stepsLeft, "after a step"); }));
}

void Killer::LightFuse() {
  if (commitsLeft || stepsLeft) return;
  const int kind = dice.Whole(0, 6);
  if (kind == 0) Kill("on the spot");
  if (kind <= 3) commitsLeft = dice.Whole(0, kMaxFuseInCommits);
  stepsLeft = dice.Whole(0, kMaxFuseInSteps);
}

void Killer::Burn(std::optional<int>& fuse, std::string_view moment) {
  if (fuse && (*fuse)-- == 0) Kill(moment);
}

void Killer::Kill(std::string_view moment) {
  const float longest = dice.Real(0, 1) < kShareOfLongBreaks ? kLongBreak : kShortBreak;
  witness.ledger.nextStart = engine::AddSeconds(witness.ledger.Truth(clock), dice.Real(1, longest));
  ++witness.ledger.tally["killed " + std::string(moment)];
  witness.Write();
  std::raise(SIGKILL);
  std::abort();
}

}  // namespace pilot
