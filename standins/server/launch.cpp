#include <map>

#include "standins/server/leaderboards.h"
#include "standins/server/mail.h"
#include "standins/server/senior_groups.h"
#include "standins/server/strategies.h"
#include "standins/server/teams.h"

namespace standins {
namespace {

enum LaunchKey { kTime = 1, kLeaderboards, kMails, kStrategies, kUser, kTeam, kConfiguration, kSeniorGroups };
constexpr const char* kConfigurations[] = {R"({"kind":"common"})", R"({"kind":"msg"})", R"({"kind":"region"})"};

// Reads the digests that the client holds.
Json ConfigurationRows(Values& values) {
  std::map<int, std::string> held;
  for (size_t left = values.Count(); left > 0; --left) {
    Require(values.Count() == 2);
    const int category = values.Int();
    held[category] = values.Text();
  }
  Json rows = Json::array();
  for (int category = 1; const char* value : kConfigurations) {
    rows.push_back(Row(category, held[category] != Md5(value), Md5(value), value));
    ++category;
  }
  return rows;
}

Reply Launch(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  values.Skip(3);  // language, platform, channel
  std::vector<int> keys = values.Ints();
  const std::vector<int> categories = keys.empty() ? std::vector<int>() : values.Ints();
  const Json configuration = keys.empty() ? Json() : ConfigurationRows(values);
  std::erase_if(keys, [](int key) { return key < kTime || key > kSeniorGroups; });
  Require(keys.size() <= kSeniorGroups);

  Reply reply;
  return reply.AddMap(keys, [&](int key) {
    if (key == kTime) reply.Add(world.now);
    if (key == kLeaderboards) AddLeaderboards(reply, world, user, categories);
    if (key == kMails) reply.Add(MailRows(world, user));
    if (key == kStrategies) reply.Add(StrategyRows(world, user));
    if (key == kUser) reply.Add(user.Info());
    if (key == kTeam) reply.Add(Row(TeamOf(world, user).value_or(TeamSummary{}).id));
    if (key == kConfiguration) reply.Add(configuration);
    if (key == kSeniorGroups) reply.Add(SeniorGroupRows(world, user));
  });
}

Reply QueryConfiguration(World& world, Values& values) {
  values.Skip(3);  // platform, channel, version
  NeedUser(world, values.Text());
  values.Skip();  // the language
  return Reply().Add(ConfigurationRows(values));
}

Reply QueryTime(World& world, Values&) { return Reply().Add(world.now); }

Reply QueryUpdate(World& world, Values& values) {
  values.Skip(3);  // platform, channel, version
  NeedUser(world, values.Text());
  return Reply().Add(/*isUpdate=*/false, /*mode=*/0, /*title=*/"", /*content=*/"");
}

}  // namespace

void AddLaunchRoutes(Routes& routes) {
  routes.operations["v6/launch"] = Launch;
  routes.operations["v1/queryConfigInfo"] = QueryConfiguration;
  routes.operations["v1/queryServerTime"] = QueryTime;
  routes.operations["v1/queryVersionUpdateInfo"] = QueryUpdate;
}

}  // namespace standins
