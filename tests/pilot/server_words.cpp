#include <algorithm>

#include "account/identity/account.h"
#include "app/app.h"
#include "engine/core/format.h"
#include "tests/pilot/pilot.h"

namespace pilot {
namespace {

struct Requests {
  explicit Requests(standins::Network& network)
      : listening(network.sent.On([this](auto traffic) { noted.push_back(std::move(traffic)); })) {}

  std::vector<std::shared_ptr<const standins::Traffic>> noted;
  engine::Hold listening;
};

}  // namespace

void LearnServerWords(Pilot& pilot) {
  auto& requests = pilot.Keep<Requests>(pilot.network);
  pilot.Learn("requests [WORDS...]", [&](Arguments words) {
    for (const auto& traffic : std::exchange(requests.noted, {})) {
      const auto isInPath = [&](const std::string& word) { return traffic->path.find(word) != word.npos; };
      if (!words.empty() && std::ranges::none_of(words, isInPath)) continue;
      pilot.Say(traffic->path + '\t' + (traffic->result ? engine::ToText(*traffic->result) : "none"));
    }
  });

  pilot.Learn("server ORDER...", [&](Arguments) {
    const std::string userId = pilot.app.context.Get<game::Account>().m_user.value_or(game::UserInfo{}).Userid;
    const std::string answer = pilot.network.Order(userId, pilot.RestOfLine());
    if (!answer.empty()) pilot.Say(answer);
  });

  pilot.Learn("away SECONDS", [&](Arguments a) {
    pilot.scene.paused.Raise();
    pilot.scene.clock.Skip(Real(a[0]));
    pilot.scene.resumed.Raise();
    pilot.Step();
  });

  pilot.Learn("apple ID|revoke", [&](Arguments a) {
    if (a[0] == "revoke") return pilot.phone.apple.Revoke();
    pilot.phone.apple.user = a[0];
  });

  pilot.Learn("stored KEY", [&](Arguments a) {
    const std::string text = pilot.scene.devices.preferences.Get(a[0]).value_or("");
    pilot.Say(text.empty() ? "none" : text);
  });
}

}  // namespace pilot
