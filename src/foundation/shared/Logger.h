#pragma once

#include <string_view>

namespace Common {

// What the code shared with the servers writes to. Here all levels are plain lines of the one log: what is
// fatal to a server is for its caller to decide on a phone.
class Logger {
public:
    void Debug(std::string_view message) const;
    void Info(std::string_view message) const;
    void Error(std::string_view message) const;
    void Fatal(std::string_view message) const;
};

class LogManager {
public:
    static Logger GetCurrentClassLogger() { return {}; }
};

}
