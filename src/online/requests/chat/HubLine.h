#pragma once

#include <optional>
#include <string>
#include <vector>

namespace Social {

// What the chat hub and its clients tell each other: one JSON object a line. The hub answers Hello and
// Subscribe with their like, and hangs up on whom it does not let in.
struct HubLine {
    enum class Kind { Hello, Subscribe, Publish, Friends, Status };

    static constexpr size_t MostBytes = 128 * 1024;

    // With its line break.
    std::string Write() const;
    // Takes the first whole line off the front. FormatError for one that is damaged or too long.
    static std::optional<HubLine> Take(std::string_view& received);

    Kind Is = Kind::Hello;
    std::string User; // who says hello; from the hub, whose text or status it is
    std::string Channel;
    std::string Text; // of a hello, the ticket
    int Number = 0;   // the status, or how many old messages are wanted
    std::vector<std::string> Users;
};

}
