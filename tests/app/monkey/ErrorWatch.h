#pragma once

#include "engine/base/Log.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>

// Fails the test for each error that is logged, but for those that a service that fails and an impatient
// player lead to.
class ErrorWatch {
public:
    ErrorWatch()
        : _sink(Engine::Log::AddSink([](const Engine::Log::Line& line) {
              if (line.Severity == Engine::Log::Level::Error && !IsOwed(line.Text))
                  ADD_FAILURE() << line.Text;
          })) {}
    ErrorWatch(const ErrorWatch&) = delete;
    ErrorWatch& operator=(const ErrorWatch&) = delete;
    ~ErrorWatch() { Engine::Log::RemoveSink(_sink); }

private:
    // A request that went wrong, an answer to a screen that was left, a battle that began while its search
    // was called off.
    static bool IsOwed(std::string_view error) {
        static constexpr std::array parts = {"HTTP status 500",
                                             "Empty reply from server",
                                             "taking to long to respond",
                                             "RequestTimeOut",
                                             "InternalError",
                                             "DbError",
                                             "no bound api",
                                             "Can't connect to GameServer",
                                             "Already match start processing!"};
        return std::ranges::any_of(parts, [&](const char* part) { return error.contains(part); });
    }

    const int _sink;
};
