// A request that must not go out twice. It is open until its answer has come, or until none will: on a new
// link, or when the server has spoken for 5 s since and not said a word of it. While nothing comes, that time
// stands still: what a slow link holds up still arrives.
//
//   if (move.isOpen()) return;
//   SocketSend::sendCallShow();
//   move.sent();
//   ...
//   move.answered();  // by the event that tells it
#pragma once

#include <cstdint>

class Pending {
public:
    void sent();
    void answered() { isSent = false; }
    bool isOpen() const;

    // Every packet is a word of the server, a ping too. Both times are when it came over the link.
    static void hear(int64_t arrival);
    static int64_t lastHeard();
    // The seconds of silence that end with what is heard now: the link may have held it up so long. 0: none.
    static double silenceBefore();

private:
    bool isSent = false;
    int link = 0;
    int64_t spokenBefore = 0;
};
