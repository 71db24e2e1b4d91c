#pragma once

#include "standins/server/users.h"

namespace standins {

void SendMail(World& world, const std::string& userId, int category, std::string content);
// The mails that aren't completed, as a reply holds them.
Json MailRows(World& world, const User& user);

void AddMailRoutes(Routes& routes);

}  // namespace standins
