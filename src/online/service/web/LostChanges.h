#pragma once

#include <map>
#include <set>
#include <string>

namespace Lobby {

struct WWWEntity;

// Changes whose answers got lost, by path: only the service knows whether they have counted. So the lobby is
// entered anew, and what the player has then tells. Kept for as long as one such entry follows the other.
class LostChanges {
public:
    // `isFollowed`: the player has made another meanwhile, and what they have was noted anew.
    void Add(const WWWEntity& request, bool isFollowed);
    void Remove(const std::string& restfulApi) { _changes.erase(restfulApi); } // it has been answered since
    void BeginEntry();
    // `hasCounted`: the player has something else than before. Answers whether they have to hear that what
    // they wanted has come to nothing.
    bool EndEntry(bool hasCounted);

    bool Has(const std::string& restfulApi) const { return _changes.contains(restfulApi); }
    // When it ended with this same error before. What holds for that of a busy service does not for that of a
    // gateway that has lost patience.
    bool HasComeToNothing(const WWWEntity& request) const;

private:
    enum class Outcome { Unknown, MayHaveCounted, CameToNothing };
    struct Change {
        Outcome Fate;
        bool IsWorthTelling;
        int Status;
        std::set<int> Refusals; // those after which nothing had been done
    };
    std::map<std::string, Change> _changes;
};

}
