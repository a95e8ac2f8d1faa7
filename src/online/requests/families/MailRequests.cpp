/*
 * Asks the service for mails and news, hands the answers on as events, and books what a taken mail
 * pays. Each request leaves through Send under a Path, and its reply comes back to the handler
 * listed for the same Path. The look for new mail feeds itself: a good reply starts a routine that
 * waits and then sends the next request.
 */
#include "online/requests/families/MailRequests.h"

#include "engine/routine/Routines.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/MailEvents.h"
#include "online/player/LobbyModel.h"
#include "online/requests/Belongings.h"
#include "online/requests/Openers.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/MissionRequests.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using Events::EventAttributeType;

namespace {

constexpr Engine::Seconds betweenLooksForMail{60};

}

const HttpMessageHandlers& MailRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&MailRequests::OnCheckNewMail>(Path::CheckNewMail),
        HttpMessage<&MailRequests::OnCheckMailTemplate>(Path::CheckMailTemplate),
        HttpMessage<&MailRequests::OnMailList>(Path::MailList),
        HttpMessage<&MailRequests::OnNews>(Path::News),
        HttpMessage<&MailRequests::OnReceiveMailReward>(Path::ReceiveMailReward),
    };
    return handlers;
}

void MailRequests::Release() {
    // Without this a wait still pending would send its request after the release.
    Engine::Routines::Stop(_checkNewMail);
}

void MailRequests::CheckNewMail() {
    Send(Path::CheckNewMail, Gate::None);
}

void MailRequests::CheckNewMailAfter(Engine::Seconds delay) {
    // The one handle holds the pending wait, so a new delay takes its place and the looks do not
    // pile up.
    Restart(_checkNewMail, CheckNewMailRoutine(delay));
}

Engine::Routine MailRequests::CheckNewMailRoutine(Engine::Seconds delay) {
    co_yield delay;
    // After the delay the request is still held back while a match type is set or the player's
    // data are not there.
    co_yield Engine::While{[] {
        return Me().MatchType() != Common::Types::ArenaMatchType::Undefined || Me().Playerinfo == nullptr;
    }};
    CheckNewMail();
}

void MailRequests::OnCheckNewMail(const CheckNewMessageBoxModel& reply) {
    if (!Check("OnCheckNewMail", reply))
        return;
    LobbyModel::Instance().SetLastMailReceive(reply.LastMailDateTime);
    LobbyModel::Instance().SetLastNewsReceive(reply.LastNewsDateTime);
    // The wait counts from the reply: if that takes 2 seconds, two requests are 62 seconds apart.
    // A failed reply has left above and starts no wait.
    CheckNewMailAfter(betweenLooksForMail);
}

void MailRequests::CheckMailTemplate() {
    Send(Path::CheckMailTemplate, Gate::None);
}

void MailRequests::RequestMailList(int pageIndex, int count) {
    // Other values are dropped silently, so no OnMailList event follows them.
    if (pageIndex >= 0 && count >= 1)
        Send(Path::MailList, Gate::None, MessageData::Data("pageIndex", pageIndex, "count", count));
}

void MailRequests::OnMailList(const MailListModel& reply) {
    // The result is not used, since the event goes out for a failed reply too and carries the
    // ErrorCode. The receivers must not keep the pointer to page, which lives on the stack.
    Check("OnMailList", reply);
    Events::OnMailListParam page;
    page.ErrorCode = reply.ErrorCode;
    page.MailList.assign(reply.MailList.begin(), reply.MailList.end());
    Events::Send(EventAttributeType::OnMailList, &page);
}

void MailRequests::RequestNewsList() {
    Send(Path::News, Gate::Lock);
}

void MailRequests::OnNews(const NewsListModel& reply) {
    Events::OnNewsParam news;
    news.ErrorCode = reply.ErrorCode;
    news.NewsList = reply.News;
    Events::Send(EventAttributeType::OnNews, &news);
}

bool MailRequests::ReceiveMailReward(int64_t oidMail) {
    return oidMail >= 1 && Send(Path::ReceiveMailReward, Gate::Lock, {}, oidMail);
}

void MailRequests::OnReceiveMailReward(const ReceiveMailRewardModel& reply) {
    if (!Check("OnReceiveMailReward", reply))
        return;
    Me().Progresses.Apply(reply.ProgressChanges);
    if (reply.MailItem != nullptr) {
        // Booked before the event, so that its receivers find the new belongings.
        TakeMailItem(*reply.MailItem);
        Events::OnMailRewardParam received;
        received.OidMail = reply.OidMail;
        received.ChangedMailModel = reply.ChangedMail;
        Events::Send(EventAttributeType::OnMailReward, &received);
    }
    Belongings::TakePrivateCDP(reply.PrivateCDP);
}

void MailRequests::TakeMailItem(const MailRewardModel& item) {
    Handler.Missions().UpdateRewardModel(item, item.TotalCardOverflowGold);
    if (!item.Cubes.empty()) {
        // UpdateRewardModel leaves cubes out, so they are counted here: 3 cubes add 3, but
        // OpenCube is called once.
        Belongings::AddCubes(std::ssize(item.Cubes));
        Handler.Cubes().OpenCube();
    }
    if (!item.Pellixes.empty()) {
        Belongings::AddRewardMonsterPellix(item.Pellixes);
        Openers::Instance().Cards(item.Pellixes);
        Belongings::RefreshDeckView(item.Pellixes);
    }
}

}
