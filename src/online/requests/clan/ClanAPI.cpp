#include "online/requests/clan/ClanAPI.h"

namespace Social {

using namespace Lobby;
namespace ClanPath = RestfulAPI::Clan;

const HttpMessageHandlers& ClanAPI::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&ClanAPI::OnGetLastNotice>(ClanPath::GetLastNotice),
        HttpMessage<&ClanAPI::OnGetNoticeList>(ClanPath::GetNoticeList),
        HttpMessage<&ClanAPI::OnCreateNotice>(ClanPath::CreateNotice),
        HttpMessage<&ClanAPI::OnDeleteNotice>(ClanPath::DeleteNotice),
    };
    return handlers;
}

void ClanAPI::GetLastNotice(ReplyCallback<GetLastNoticeModel> doneCallback) {
    Ask(ClanPath::GetLastNotice, _getLastNoticeCallback, std::move(doneCallback));
}

void ClanAPI::OnGetLastNotice(const GetLastNoticeModel& reply) {
    Answer(_getLastNoticeCallback, reply);
}

void ClanAPI::GetNoticeList(ReplyCallback<GetNoticeListModel> doneCallback) {
    Ask(ClanPath::GetNoticeList, _getNoticeListCallback, std::move(doneCallback));
}

void ClanAPI::OnGetNoticeList(const GetNoticeListModel& reply) {
    Answer(_getNoticeListCallback, reply);
}

void ClanAPI::CreateNotice(const std::string& message, ReplyCallback<CreateNoticeModel> doneCallback) {
    Ask(ClanPath::CreateNotice, _createNoticeCallback, std::move(doneCallback),
        MessageData::Data("message", message));
}

void ClanAPI::OnCreateNotice(const CreateNoticeModel& reply) {
    Answer(_createNoticeCallback, reply);
}

void ClanAPI::DeleteNotice(int oidNotice, ReplyCallback<DeleteNoticeModel> doneCallback) {
    Ask(ClanPath::DeleteNotice, _deleteNoticeCallback, std::move(doneCallback),
        MessageData::Data("oidNotice", oidNotice));
}

void ClanAPI::OnDeleteNotice(const DeleteNoticeModel& reply) {
    Answer(_deleteNoticeCallback, reply);
}

}
