/*
 * Hooks into the engine's log as a sink and gathers the lines in one string, which tests search by
 * substring or by severity. A lock guards the text, so lines may arrive from other threads while a
 * test reads.
 */
#pragma once

#include "engine/base/Log.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <mutex>
#include <sstream>
#include <string>
#include <vector>

// Collects what is logged while it lives: "[error] ..." and so on, a line each.
class CaughtLog {
public:
    CaughtLog() {
        _sink = Engine::Log::AddSink([this](const Engine::Log::Line& line) {
            // Indexed by the number of the severity, so the order has to match the enum.
            static constexpr const char* names[] = {"debug", "info", "warning", "error"};
            const std::lock_guard guard(_lock);
            _text += "[" + std::string(names[int(line.Severity)]) + "] " + std::string(line.Text) + "\n";
        });
    }
    // The sink holds the address of this object, so a copy would not receive lines.
    CaughtLog(const CaughtLog&) = delete;
    CaughtLog& operator=(const CaughtLog&) = delete;
    ~CaughtLog() { Engine::Log::RemoveSink(_sink); }

    std::string Text() const {
        const std::lock_guard guard(_lock);
        return _text;
    }
    bool Has(const std::string& part) const { return Text().contains(part); }
    // The lines that are errors.
    std::vector<std::string> Errors() const {
        std::vector<std::string> errors;
        // Works on a copy of the text. Only the first line of a message carries the tag, so its
        // further lines are left out.
        std::istringstream lines(Text());
        for (std::string line; std::getline(lines, line);)
            if (line.starts_with("[error]"))
                errors.push_back(line);
        return errors;
    }
    // Fails the test for each error that contains none of these.
    void ExpectNoErrorsBut(const std::vector<std::string>& expected) const {
        for (const std::string& error : Errors())
            if (std::ranges::none_of(expected, [&](const auto& part) { return error.contains(part); }))
                ADD_FAILURE() << error;
    }

private:
    int _sink;
    mutable std::mutex _lock;
    std::string _text;
};
