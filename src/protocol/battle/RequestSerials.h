#pragma once

#include <optional>
#include <string_view>

namespace google::protobuf {
class Message;
}

namespace Common::Protocol::Battle {

// Shots and the resets and ends of single-player stages are sent again until they are answered. One count
// numbers all three, and the answer repeats the number.
class RequestSerials {
public:
    // For the request that is being made.
    int Next() const { return _next; }
    // That request is now waiting for its answer.
    void Take() { ++_next; }
    // A new battle begins.
    void Restart() { _next = 1; }

private:
    int _next = 1;
};

struct AnsweredRequest {
    std::string_view Name; // "ShotInfo"
    int Serial = 0;
};
// None when the message answers no such request.
std::optional<AnsweredRequest> FindAnsweredRequest(const google::protobuf::Message& answer);

}
