#pragma once

#include <fmt/core.h>

#include <functional>
#include <string>
#include <string_view>

// The one log of the process. May be called from any thread.
namespace Engine::Log {

enum class Level { Debug, Info, Warning, Error };

struct Line {
    Level Severity;
    std::string_view Text;
};

void Write(Level level, std::string_view text);

template <class... Args>
void Debug(fmt::format_string<Args...> format, Args&&... args) {
    Write(Level::Debug, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void Info(fmt::format_string<Args...> format, Args&&... args) {
    Write(Level::Info, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void Warning(fmt::format_string<Args...> format, Args&&... args) {
    Write(Level::Warning, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void Error(fmt::format_string<Args...> format, Args&&... args) {
    Write(Level::Error, fmt::format(format, std::forward<Args>(args)...));
}

// For what would otherwise fill the log frame after frame: a text comes only the first time.
void WarnOnce(std::string_view text);

// Logs the exception that is being handled. Call it inside a catch block; `where` says what was interrupted.
void CurrentException(std::string_view where);

// Sinks see every line, on the thread that wrote it.
using Sink = std::function<void(const Line&)>;
int AddSink(Sink sink);
void RemoveSink(int id);

// What the console shows; sinks see all lines regardless.
void SetConsoleLevel(Level level);

}
