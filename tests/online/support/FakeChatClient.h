/*
 * Takes the place of the chat connection in tests. Calls from the chat manager are counted or kept
 * in public fields, and whatever the manager should hear is queued until it next calls Service.
 * Connecting and disconnecting are therefore answered later, not within the call.
 */
#pragma once

#include "online/requests/chat/IChatClient.h"
#include "online/requests/chat/ParleyChatManager.h"

#include <functional>
#include <utility>

// A chat client without a service: it keeps what it is asked, and reports what a test tells it to at the next
// ParleyChatManager::Update.
class FakeChatClient final : public Social::IChatClient {
public:
    using Listener = Social::IChatListener;

    // The manager and the test share the client, so the test can read its fields and queue reports
    // afterwards.
    static std::shared_ptr<FakeChatClient> Install() {
        const auto client = std::make_shared<FakeChatClient>();
        Social::ParleyChatManager::UseClient(client);
        return client;
    }

    void Report(std::function<void(Listener&)> report) { _reports.push_back(std::move(report)); }
    void Deliver(std::vector<std::string> senders, std::vector<std::string> texts) {
        // The texts are copied, since the report runs after this call has returned. Channel is
        // read only then, so it is the one subscribed to by that time.
        Report([=, this](Listener& listener) { listener.OnGetMessages(Channel, senders, texts); });
    }
    void Deliver(int64_t sender, const Social::BaseMessage& message) {
        Deliver({std::to_string(sender)}, {Social::WriteMessage(message)});
    }

    void Service(Listener& listener) override {
        ++Services;
        // The queue is emptied before the reports run. One that leads to a Connect or Disconnect
        // queues its answer for the next Service instead of growing the list being walked.
        for (const auto& report : std::exchange(_reports, {}))
            report(listener);
    }
    void Connect(const std::string&, const std::string&, const std::string&) override {
        // With FailingConnects at 2, the first two attempts report a disconnection and the third
        // connects.
        Report(++Connects > FailingConnects ? &Listener::OnConnected : &Listener::OnDisconnected);
    }
    void Disconnect() override {
        ++Disconnects;
        Report(&Listener::OnDisconnected);
    }
    void Subscribe(const std::string& channel, int) override { Channel = channel; }
    bool HasChannel(const std::string& channel) const override { return channel == Channel; }
    void Publish(const std::string&, const std::string& text, bool) override { Published.push_back(text); }
    void SetOnlineStatus(int) override {}
    void AddFriends(const std::vector<std::string>& users) override { Friends = users; }

    int FailingConnects = 0;
    int Services = 0;
    int Connects = 0;
    int Disconnects = 0;
    std::string Channel;
    std::vector<std::string> Published;
    std::vector<std::string> Friends;

private:
    std::vector<std::function<void(Listener&)>> _reports;
};
