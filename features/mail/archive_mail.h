#pragma once

#include "features/mail/email_details.h"

namespace game {

struct Context;

// Changes the save as support has asked, all in one transaction. A change that makes no sense is logged and skipped.
// Returns false if the mail asks for nothing; otherwise the game has to restart.
bool ApplyArchiveMail(Context& context, const EmailDetails& mail);

}  // namespace game
