#pragma once

#include "engine/base/Log.h"

#include <mutex>
#include <string>

// Collects what is logged while it lives: "[error] ..." and so on, a line each.
class CaughtLog {
public:
    CaughtLog() {
        _sink = Engine::Log::AddSink([this](const Engine::Log::Line& line) {
            static constexpr const char* names[] = {"debug", "info", "warning", "error"};
            const std::lock_guard guard(_lock);
            _text += "[" + std::string(names[int(line.Severity)]) + "] " + std::string(line.Text) + "\n";
        });
    }
    CaughtLog(const CaughtLog&) = delete;
    CaughtLog& operator=(const CaughtLog&) = delete;
    ~CaughtLog() { Engine::Log::RemoveSink(_sink); }

    std::string Text() const {
        const std::lock_guard guard(_lock);
        return _text;
    }
    bool Has(const std::string& part) const { return Text().contains(part); }

private:
    int _sink;
    mutable std::mutex _lock;
    std::string _text;
};
