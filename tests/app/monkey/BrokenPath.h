#pragma once

#include "practice/lobby/LobbyService.h"

#include <string>
#include <vector>

// One path of the lobby service that fails for good, and how.
struct BrokenPath {
    // One of `used`, but none that nobody can play without.
    BrokenPath(std::vector<std::string> used, uint32_t seed);

    std::string Path; // of RestfulAPI
    const char* How;
    Practice::Fault Fault;
};
