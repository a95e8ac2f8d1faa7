#pragma once

#include "online/requests/chat/IChatClient.h"

#include <memory>

namespace Social {

struct HubLine;

// The client of our own chat hub, over TCP. The application id that the lobby service hands out is
// "host:port/ticket"; the ticket proves the user id.
class HubChatClient final : public IChatClient {
public:
    HubChatClient();
    ~HubChatClient() override;

    void Service(IChatListener& listener) override;
    void Connect(const std::string& appId, const std::string& version, const std::string& userId) override;
    void Disconnect() override;

    void Subscribe(const std::string& channel, int historyLength) override;
    bool HasChannel(const std::string& channel) const override;
    void Publish(const std::string& channel, const std::string& text, bool forwardAsWebHook) override;
    void SetOnlineStatus(int status) override;
    void AddFriends(const std::vector<std::string>& users) override;

private:
    struct Link;

    void Send(const HubLine& line);
    void Report(const std::vector<HubLine>& lines, IChatListener& listener);

    std::shared_ptr<Link> _link; // none while there is no connection, nor an attempt
    bool _isEndUnreported = false;
    std::string _failure;
};

}
