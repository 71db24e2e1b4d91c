#pragma once

#include <string>
#include <vector>

#include "standins/server/users.h"

namespace standins {

// A completed mail is deleted.
struct Mail {
  static constexpr int kUnread = 0, kRead = 2;

  std::string id;
  int category = 0;
  std::string content;
  int status = kUnread;
  int64_t createTime = 0;
  void Fields(auto& f) {
    f("id", id), f("category", category), f("content", content), f("status", status), f("createTime", createTime);
  }
};

struct MailBox {
  MailBox(World& world, const std::string& userId);

  std::vector<Mail>::iterator Need(const std::string& id);
  void Save() const { store.Save(key, mails); }

  Database& store;
  const std::string key;
  std::vector<Mail> mails;
};

void SendMail(World& world, const std::string& userId, int category, std::string content);

}  // namespace standins
