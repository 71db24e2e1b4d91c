#pragma once

#include "standins/server/routes.h"
#include "standins/server/users.h"

namespace standins {

// The mails that aren't completed, as a reply holds them.
Json MailRows(World& world, const User& user);

void AddMailRoutes(Routes& routes);

}  // namespace standins
