#pragma once

// A click on a notification counts once: whoever has acted on it, or can't any more, forgets it here.
void forgetNotificationClick();
