#pragma once

#include <memory>

namespace Social {

// The chat service's own client.
class IChatClient {
public:
    virtual ~IChatClient() = default;

    // Everything that it has to report, it reports inside this call.
    virtual void Service() = 0;
    virtual void Disconnect() = 0;
};

// The only way into the clan chat. Without a client, as for a player in no clan, it does nothing.
class ParleyChatManager {
public:
    static void UseClient(std::shared_ptr<IChatClient> client);

    static void Update();
    static void Disconnect();
};

}
