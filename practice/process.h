// This process, and those that it starts.
#pragma once

#include <optional>
#include <string>
#include <vector>

namespace practice {

int processId();  // of this one

// A child. It ends with this object, and with this process even if that is killed.
class Process {
public:
    enum class Output { shown, piped };
    // The program is looked for on the path. One that can't be started ends with 127.
    explicit Process(const std::vector<std::string>& command, Output output = Output::shown);
    ~Process();
    Process(const Process&) = delete;
    Process& operator=(const Process&) = delete;

    std::string readLine();         // waits for one from the pipe; empty at its end
    std::optional<int> exitCode();  // none while it runs; 128 and the number of a signal that ended it

private:
    int id = -1, pipe = -1;
    std::optional<int> code;
};

}  // namespace practice
