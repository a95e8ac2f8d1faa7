/*
 * Sends the requests of the clan's notice board and brings each reply back to its caller. Every
 * request goes through Ask, which files the callback under the request's number. When the reply
 * comes, the handler registered for its path calls Answer, which finds that callback and runs it.
 */
#include "online/requests/clan/ClanAPI.h"

namespace Social {

using namespace Lobby;
namespace ClanPath = RestfulAPI::Clan;

const HttpMessageHandlers& ClanAPI::GetHttpMessageHandlers() const {
    // Built once and shared by all instances. A path missing here would have no handler to call
    // Answer, and its callers would go on waiting.
    static const HttpMessageHandlers handlers = {
        HttpMessage<&ClanAPI::OnGetLastNotice>(ClanPath::GetLastNotice),
        HttpMessage<&ClanAPI::OnGetNoticeList>(ClanPath::GetNoticeList),
        HttpMessage<&ClanAPI::OnCreateNotice>(ClanPath::CreateNotice),
        HttpMessage<&ClanAPI::OnDeleteNotice>(ClanPath::DeleteNotice),
    };
    return handlers;
}

void ClanAPI::GetLastNotice(ReplyCallback<GetLastNoticeModel> doneCallback) {
    Ask(ClanPath::GetLastNotice, std::move(doneCallback));
}

// The model must be the one that GetLastNotice gave to Ask, because the stored callback casts the
// reply back to it unchecked. This holds for each pair below.
void ClanAPI::OnGetLastNotice(const GetLastNoticeModel& reply) {
    Answer(reply);
}

void ClanAPI::GetNoticeList(ReplyCallback<GetNoticeListModel> doneCallback) {
    Ask(ClanPath::GetNoticeList, std::move(doneCallback));
}

void ClanAPI::OnGetNoticeList(const GetNoticeListModel& reply) {
    Answer(reply);
}

void ClanAPI::CreateNotice(const std::string& message, ReplyCallback<CreateNoticeModel> doneCallback) {
    Ask(ClanPath::CreateNotice, std::move(doneCallback), MessageData::Data("message", message));
}

void ClanAPI::OnCreateNotice(const CreateNoticeModel& reply) {
    Answer(reply);
}

void ClanAPI::DeleteNotice(int oidNotice, ReplyCallback<DeleteNoticeModel> doneCallback) {
    Ask(ClanPath::DeleteNotice, std::move(doneCallback), MessageData::Data("oidNotice", oidNotice));
}

void ClanAPI::OnDeleteNotice(const DeleteNoticeModel& reply) {
    Answer(reply);
}

}
