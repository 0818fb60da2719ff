// When the server's time for bets is over. The tables take bets until the result is told. But if this time
// has passed and the server wasn't heard since, the link stands still: a bet would reach the next round. So
// it would while the round's end, or the next one's start, has come and waits to be shown.
//
//   deadline.tell(seconds);                           // by the event that opens the betting
//   if (!bettingOpen || deadline.isOver()) return;    // at a tap that sends
#pragma once

#include <cstdint>

class BetDeadline {
public:
    void tell(float seconds);  // as the event says that is handled now; 0: it doesn't say
    bool isOver() const;

private:
    int64_t end = 0;  // milliseconds since 1970, since the time in the background counts; 0: nobody knows
};
