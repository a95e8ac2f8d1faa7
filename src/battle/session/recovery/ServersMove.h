#pragma once

namespace Net {

// From a moment on nothing goes on without the server's word. Its index is above `LastIndex`.
struct ServersMove {
    double Since = 0; // real seconds
    int LastIndex = -1;
    int PlayCount = 0; // until then

    bool operator==(const ServersMove&) const = default;
};

}
