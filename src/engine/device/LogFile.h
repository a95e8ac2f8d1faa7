#pragma once

#include <cstddef>
#include <memory>
#include <string>

namespace Engine {

// Copies every log line into a file while it lives, with time, level and thread. When the file is full it is
// kept as "client.1.log" and a new one begins, so that the log never takes more than twice the size.
class LogFile {
public:
    explicit LogFile(std::string path, size_t mostBytes = 5'000'000);
    ~LogFile();
    LogFile(const LogFile&) = delete;
    LogFile& operator=(const LogFile&) = delete;

private:
    struct State;
    std::shared_ptr<State> _state; // shared with a line that another thread is just writing
    int _sink;
};

}
