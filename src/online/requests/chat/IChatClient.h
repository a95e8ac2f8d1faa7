#pragma once

#include "engine/base/Log.h"

#include <string>
#include <vector>

namespace Social {

inline constexpr int OfflineStatus = 0;
inline constexpr int OnlineStatus = 2;

class IChatListener {
public:
    virtual ~IChatListener() = default;

    virtual void OnConnected() = 0;
    // Also the end of an attempt that has failed.
    virtual void OnDisconnected() = 0;
    virtual void OnSubscribed(const std::vector<std::string>& channels) = 0;
    // A user id for each text.
    virtual void OnGetMessages(const std::string& channel, const std::vector<std::string>& senders,
                               const std::vector<std::string>& texts) = 0;
    virtual void OnStatusUpdate(const std::string& user, int status) = 0;
    virtual void DebugReturn(Engine::Log::Level level, const std::string& text) = 0;
};

// The chat service's own client.
class IChatClient {
public:
    virtual ~IChatClient() = default;

    // Everything that it has to report, it reports inside this call.
    virtual void Service(IChatListener& listener) = 0;
    virtual void Connect(const std::string& appId, const std::string& version, const std::string& userId) = 0;
    // What was published still leaves.
    virtual void Disconnect() = 0;

    virtual void Subscribe(const std::string& channel, int historyLength) = 0;
    virtual bool HasChannel(const std::string& channel) const = 0;
    virtual void Publish(const std::string& channel, const std::string& text, bool forwardAsWebHook) = 0;
    virtual void SetOnlineStatus(int status) = 0;
    // Their status is reported now, and whenever it changes.
    virtual void AddFriends(const std::vector<std::string>& users) = 0;
};

}
