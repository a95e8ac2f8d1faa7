/*
 * Reads the table of what the lobby service understands from a text file, and checks the client's
 * requests against it. The file is read once, at the first call of Table. ExpectToKnow then looks
 * up the row whose pattern fits the path, and each key of the body must stand in that row or in
 * the one for every path.
 */
#include "tests/online/support/LobbyWire.h"

#include "engine/base/Split.h"
#include "engine/device/Files.h"
#include "tests/folders/Folders.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <ranges>
#include <sstream>
#include <stdexcept>

namespace {

constexpr const char* everyPath = "*";

// Both must have equally many segments, and one in braces takes anything: "/clan/{0}" fits
// "/clan/12" but not "/clan/12/info".
bool Fits(std::string_view pattern, std::string_view path) {
    return std::ranges::equal(Engine::Split(pattern, '/'), Engine::Split(path, '/'),
                              [](std::string_view wanted, std::string_view given) {
                                  return wanted.starts_with('{') || wanted == given;
                              });
}

LobbyWire Read() {
    LobbyWire wire;
    std::istringstream lines(Engine::Files::ReadText(SourcePath("tests/online/support/LobbyWire.txt")));
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        std::string kind, name;
        // Also skips blank lines and those of a single word.
        if (!(words >> kind >> name) || kind.starts_with('#'))
            continue;
        std::vector<std::string> rest;
        for (std::string word; words >> word;)
            rest.push_back(word);
        if (kind == "path") {
            // "path /a Reply < x y" gives the record Reply and the keys x and y. Without a record
            // the "<" comes first and Reply stays empty; without a "<" there are no keys.
            const auto keys = std::ranges::find(rest, "<");
            wire.Paths[name] = {keys != rest.begin() ? rest.front() : "",
                                {keys != rest.end() ? keys + 1 : keys, rest.end()}};
        } else if (kind == "record") {
            std::vector<std::string>& keys = wire.Records[name];
            // "record B A + x" gives B the keys of A, then x.
            if (rest.size() > 1 && rest[1] == "+") {
                keys = wire.Records.at(rest[0]); // bases come first
                rest.erase(rest.begin(), rest.begin() + 2);
            }
            keys.insert(keys.end(), rest.begin(), rest.end());
        } else if (kind == "number") {
            for (const std::string& member : rest)
                wire.Numbers[name][member.substr(0, member.find('='))] =
                    std::stoll(member.substr(member.find('=') + 1));
        } else {
            throw std::runtime_error("LobbyWire.txt knows no " + kind);
        }
    }
    return wire;
}

}

const LobbyWire& LobbyWire::Table() {
    static const LobbyWire table = Read();
    return table;
}

void LobbyWire::ExpectToKnow(std::string_view path, const std::string& body) const {
    // Rows are tried in the map's order. A brace sorts after letters and digits, so a literal
    // segment wins over a placeholder in the same place.
    const auto row = std::ranges::find_if(Paths, [&](const auto& entry) { return Fits(entry.first, path); });
    if (row == Paths.end()) {
        ADD_FAILURE() << "The lobby service has no " << path;
        return;
    }
    // Throws if the body is not JSON, and an empty one is not.
    const nlohmann::json question = nlohmann::json::parse(body);
    for (const auto& [key, value] : question.items())
        EXPECT_TRUE(row->second.Question.contains(key) || Paths.at(everyPath).Question.contains(key))
            << "The lobby service reads no " << key << " in " << row->first;
}
