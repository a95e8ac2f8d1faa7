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
    // After this same error before. Another tells nothing: a busy service has done nothing, but one that has
    // failed may have done all.
    bool HasComeToNothing(const WWWEntity& request) const;

private:
    struct Change {
        bool IsFateUnknown;
        bool IsWorthTelling;
        int Status;
        std::set<int> Refusals; // those after which nothing had been done
    };
    std::map<std::string, Change> _changes;
};

}
