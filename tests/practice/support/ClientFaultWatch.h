#pragma once

#include "practice/game/match/ClientFault.h"

#include <gtest/gtest.h>

#include <string>
#include <utility>

// Fails the test when the practice game server was told something that no sound client says.
class ClientFaultWatch {
public:
    ClientFaultWatch() {
        _sink = Engine::Log::AddSink([this](const Engine::Log::Line& line) {
            if (line.Text.starts_with(Practice::Game::ClientFaultMark))
                _faults.append(line.Text.substr(Practice::Game::ClientFaultMark.size())) += '\n';
        });
    }
    ~ClientFaultWatch() {
        Engine::Log::RemoveSink(_sink);
        EXPECT_EQ(_faults, "") << "So the client is wrong";
    }
    ClientFaultWatch(const ClientFaultWatch&) = delete;
    ClientFaultWatch& operator=(const ClientFaultWatch&) = delete;

    // For tests that mean them: all since the last call, a line each.
    std::string Take() { return std::exchange(_faults, ""); }

private:
    int _sink;
    std::string _faults;
};
