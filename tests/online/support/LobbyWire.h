#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

// What goes between the client and the real lobby service, as LobbyWire.txt tells it.
struct LobbyWire {
    struct Path {
        std::string Reply;              // the record
        std::set<std::string> Question; // its keys
    };

    static const LobbyWire& Table();

    // Fails the test for a path or a key that the real service does not know. `path` is filled.
    void ExpectToKnow(std::string_view path, const std::string& body) const;

    std::map<std::string, Path> Paths;
    std::map<std::string, std::vector<std::string>> Records; // their keys, those of their bases included
    std::map<std::string, std::map<std::string, int64_t>> Numbers;
};
