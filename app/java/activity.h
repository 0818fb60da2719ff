// The app's Java side: a real Java machine in this process, with the activity class that a phone would start.
// For programs that hold the game themselves instead of loading its library: tests and benchmarks.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace activity {

// Once in a process; tells the engine of the machine, and the activity of the game's entry.
bool start();
// What the activity wants to do on the main thread: once a frame.
void step();

// What the library called, oldest first: the method's name and its texts.
std::vector<std::vector<std::string>> calls();
void forgetCalls();

// The activity says `code` and `text` inside the call that asks for `function`, in place of its own answer.
// Several for one function come one after the other; a code below 0 silences it.
void answer(int function, int code, std::string_view text = "");
// The activity says something by itself.
void say(int code, std::string_view text = "");

}  // namespace activity
