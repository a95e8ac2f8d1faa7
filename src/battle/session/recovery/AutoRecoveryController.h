#pragma once

#include "battle/session/recovery/ServersMove.h"
#include "protocol/Messages.h"
#include "protocol/battle/RequestSerials.h"

#include <array>
#include <functional>
#include <limits>
#include <optional>

namespace Net {

// Shots, the resets and ends of a stage and a surrender must reach the server even when the connection drops
// under them. The last unanswered one of each kind is kept here, and made again at the end of a recovery:
//
//     shot.set_serial(resend.LastSerial());
//     if (resend.CanReserve(shot))
//         resend.Reserve(shot, [=] { return Shoot(data); });
class AutoRecoveryController {
public:
    using Message = Common::Protocol::Message;
    // Makes the request anew, and so reserves it anew. False gives it up.
    using Resend = std::function<bool()>;
    using DoneCallback = std::function<void(bool answered)>;

    // The serial of the next request.
    int LastSerial() const { return _serials.Next(); }
    // False for other kinds, and for a shot that has been made twice.
    bool CanReserve(const Message& request) const;
    bool IsKept(const Message& request) const; // one of its kind
    std::optional<ServersMove> Oldest() const; // that is kept
    // Takes the serial.
    void Reserve(const Message& request, ServersMove answer, Resend resend, DoneCallback done = {});
    // Any answer may be passed; only that to a kept request counts.
    void End(const Message& answer);
    // Nothing can come of it any more.
    void GiveUp(const Message& request);
    void Recovery();

private:
    struct AutoRecovery {
        std::string_view RequestName;
        int MostTries;
        int Tries = 0;
        int Serial = 0;
        ServersMove Answer{}; // that is awaited
        Resend MakeAgain{};   // empty while nothing is kept
        DoneCallback Done{};

        void End(bool answered);
    };
    static constexpr int Endless = std::numeric_limits<int>::max();

    Common::Protocol::Battle::RequestSerials _serials;
    // A surrender is answered by the battle's end.
    std::array<AutoRecovery, 4> _recoveries{{{"ShotInfo", 2},
                                             {"ResetSingleArena", Endless},
                                             {"EndSingleArena", Endless},
                                             {"Surrender", Endless}}};
};

}
