/*
 * Sends one request to the lobby service and waits frame by frame until its answer arrives or the
 * longest answer time has passed. Ask does not tell its caller which of the two happened.
 */
#include "battle/session/recovery/SessionInquiry.h"

#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DefaultResponseModel.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"

namespace Net::SessionInquiry {

namespace {

// Any request would do. This one changes nothing, and a failure of it is not shown.
class MailCheck final : public Engine::Object, public Lobby::IHttpMessageReceiver {
public:
    // The handler stays registered exactly as long as this object lives, since the client is
    // handed a reference to it.
    MailCheck() { Lobby::WebClient::Instance()->RegisterHandler(*this); }
    ~MailCheck() override {
        if (const auto client = Lobby::WebClient::Instance())
            client->UnregisterHandler(*this);
    }
    const Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override {
        static const Lobby::HttpMessageHandlers handlers = {
            Lobby::HttpMessage<&MailCheck::OnAnswer>(RestfulAPI::Lobby::CheckNewMail),
        };
        return handlers;
    }
    // That a reply came is enough, so its content is not read.
    void OnAnswer(const Lobby::DefaultResponseModel& reply) { IsAnswered = true; }

    bool IsAnswered = false;
};

}

// Under maintenance the answer reaches nobody.
Engine::Routine Ask() {
    // It must exist before the request goes out, and as a local of the routine it lasts through
    // the waiting below.
    MailCheck check;
    Lobby::WebClient::Instance()->Request(RestfulAPI::Lobby::CheckNewMail, {},
                                          {std::to_string(Lobby::MyInfo::Instance()->Pid)});
    const double since = Engine::Time::RealNow();
    while (!check.IsAnswered && Engine::Time::RealNow() - since < Lobby::WWWConnector::LongestAnswer)
        co_yield Engine::NextFrame{};
}

}
