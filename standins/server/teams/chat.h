#pragma once

#include "standins/server/teams/team.h"

namespace standins {

enum MessageCategory { kJoined = 1, kLeft, kRemoved, kRequest, kText, kDeputyNamed, kDeputyUnnamed, kGift };

struct Message {
  // Whether this member has given to a request or claimed a gift. Content of another shape is refused.
  bool AnsweredBy(const std::string& publicId) const;
  // Records that this member has answered. Refuses the sender, and a second answer.
  void Answer(const std::string& publicId);

  std::string id;
  int category = 0;
  std::string sender, nickname, content;
  int64_t createTime = 0;
  int64_t nextLife = 0;  // when a made-up member gives to this request
  void Fields(auto& f) {
    f("id", id), f("category", category), f("sender", sender), f("nickname", nickname), f("content", content);
    f("createTime", createTime), f("nextLife", nextLife);
  }
};

// The messages of a team, oldest first. `Save` stores the team too.
class Chat {
 public:
  Chat(World& world, Team& team);
  static std::string DigestOf(const Team& team);

  Message& Post(const Member& sender, int category, std::string content = "");
  Message& PostText(const Member& sender, const std::string& text, const std::string& param);
  Message& PostRequest(const Member& sender, int limit, const std::string& param);
  Message& PostGift(const Member& sender, const std::string& param);

  Message& Need(const std::string& id, int category);
  // If this fills the request, it is removed from the list.
  void GiveLife(const std::string& requestId, const std::string& giverId);
  void DropRequestsOf(const std::string& publicId);

  Json Rows() const;
  void Save();

  std::vector<Message> messages;

 private:
  World& world;
  Team& team;
};

}  // namespace standins
