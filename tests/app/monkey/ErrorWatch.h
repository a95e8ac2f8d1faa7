#pragma once

#include "engine/base/Log.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <string>

// Fails the test for each error that is logged, but for those that a service that fails and an impatient
// player lead to.
class ErrorWatch {
public:
    std::string BrokenPath; // of RestfulAPI, or none: whatever is said of it is owed

    ErrorWatch()
        : _sink(Engine::Log::AddSink([this](const Engine::Log::Line& line) {
              if (line.Severity == Engine::Log::Level::Error && !IsOwed(line.Text))
                  ADD_FAILURE() << line.Text;
          })) {}
    ErrorWatch(const ErrorWatch&) = delete;
    ErrorWatch& operator=(const ErrorWatch&) = delete;
    ~ErrorWatch() { Engine::Log::RemoveSink(_sink); }

private:
    // A request that went wrong, an answer to a screen that was left, a battle that began while its search
    // was called off.
    bool IsOwed(std::string_view error) const {
        static constexpr std::array parts = {"HTTP status 500",
                                             "Empty reply from server",
                                             "taking to long to respond",
                                             "RequestTimeOut",
                                             "InternalError",
                                             "DbError",
                                             "no bound api",
                                             "Can't connect to GameServer",
                                             "Already match start processing!"};
        return (!BrokenPath.empty() && error.contains(BrokenPath)) ||
               std::ranges::any_of(parts, [&](const char* part) { return error.contains(part); });
    }

    const int _sink;
};
