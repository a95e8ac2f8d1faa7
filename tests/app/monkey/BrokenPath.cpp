/*
 * Picks by seed one path to break and one way to break it; the same list and seed give the same
 * pair, so a failing run can be repeated.
 */
#include "tests/app/monkey/BrokenPath.h"

#include "online/service/web/RestfulAPI.h"

#include <random>

BrokenPath::BrokenPath(std::vector<std::string> used, uint32_t seed) {
    using namespace RestfulAPI::Lobby;
    for (const char* needed : {Login, GetSingleServer, MakeMatchOrGet, PlayerInfo, AgreePolicy})
        std::erase(used, needed);
    static const struct {
        const char* How;
        Practice::Fault Fault;
    } ways[] = {{"answers 500", {.Status = 500}},
                {"answers 403", {.Status = 403}},
                {"does not answer", {.Code = Lobby::LobbyErrors::DbError, .Held = 1e9}},
                {"answers with a web page", {.Body = "<html>"}}};
    std::mt19937 random(seed);
    // At least one path must be left after the erasing, as the size is the divisor.
    Path = used.at(random() % used.size());
    const auto& way = ways[random() % std::size(ways)];
    How = way.How;
    Fault = way.Fault;
}
