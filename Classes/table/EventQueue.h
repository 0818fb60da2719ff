// Table events that wait until the table has shown what came before them. There is one, the session's
// `listDelayEvt`; network/TableEvents.cpp feeds and empties it. A game speaks to it only through its view:
// `holdEvents`, `pauseEvents`, `handleFinishGame`.
//
//   if (queue.isIdle()) show(event); else queue.push(event);
//   if (const auto event = queue.tick(0.1f)) show(*event);      // ten times a second
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

struct ReceivedEvent {
    std::string text;
    int64_t arrival = 0;  // when it came over the link: milliseconds since 1970
    double received = 0;  // when the table got it: by the engine's time
    double silence = 0;   // seconds before it, by which the link may have held it up
};

struct DELAYEVT {  // a batch
    std::vector<ReceivedEvent> events;
    float time = 0;  // seconds to wait, once it is the first batch
};

class EventQueue {
public:
    bool isIdle() const;  // an event that comes now has nothing to wait for
    bool isHeld() const { return secondsHeld() > 0; }
    float secondsHeld() const { return batches.front().time; }
    bool isAnyWaiting(const std::function<bool(const ReceivedEvent& event)>& isWanted) const;

    void push(ReceivedEvent event);
    std::optional<ReceivedEvent> tick(float seconds);  // the event whose turn it is: at most one a tick

    void hold(float seconds);  // from now on
    void extend(float seconds) { hold(secondsHeld() + seconds); }
    void release() { hold(0); }
    void pause(float seconds);  // the next event waits so long, counted from when it is there
    void clear();               // for when no table is open: what waits is lost

private:
    void startNextBatch();

    std::vector<DELAYEVT> batches{1};  // never empty
};
