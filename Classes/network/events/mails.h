#pragma once

#include "network/records.h"

namespace events {

void sortMails(Records<MailData>& mails);  // unread before read, the newest first; at most `mostRows`

}  // namespace events
