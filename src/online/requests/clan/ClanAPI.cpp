#include "online/requests/clan/ClanAPI.h"

namespace Social {

using namespace Lobby;
namespace Path = RestfulAPI::Clan;

const HttpMessageHandlers& ClanAPI::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&ClanAPI::OnGetLastNotice>(Path::GetLastNotice),
        HttpMessage<&ClanAPI::OnGetNoticeList>(Path::GetNoticeList),
        HttpMessage<&ClanAPI::OnCreateNotice>(Path::CreateNotice),
        HttpMessage<&ClanAPI::OnDeleteNotice>(Path::DeleteNotice),
    };
    return handlers;
}

void ClanAPI::GetLastNotice(ReplyCallback<GetLastNoticeModel> doneCallback) {
    Ask(Path::GetLastNotice, _getLastNoticeCallback, std::move(doneCallback));
}

void ClanAPI::OnGetLastNotice(const GetLastNoticeModel& reply) {
    Answer(Path::GetLastNotice, _getLastNoticeCallback, reply);
}

void ClanAPI::GetNoticeList(ReplyCallback<GetNoticeListModel> doneCallback) {
    Ask(Path::GetNoticeList, _getNoticeListCallback, std::move(doneCallback));
}

void ClanAPI::OnGetNoticeList(const GetNoticeListModel& reply) {
    Answer(Path::GetNoticeList, _getNoticeListCallback, reply);
}

void ClanAPI::CreateNotice(const std::string& message, ReplyCallback<CreateNoticeModel> doneCallback) {
    Ask(Path::CreateNotice, _createNoticeCallback, std::move(doneCallback),
        MessageData::Data("message", message));
}

void ClanAPI::OnCreateNotice(const CreateNoticeModel& reply) {
    Answer(Path::CreateNotice, _createNoticeCallback, reply);
}

void ClanAPI::DeleteNotice(int oidNotice, ReplyCallback<DeleteNoticeModel> doneCallback) {
    Ask(Path::DeleteNotice, _deleteNoticeCallback, std::move(doneCallback),
        MessageData::Data("oidNotice", oidNotice));
}

void ClanAPI::OnDeleteNotice(const DeleteNoticeModel& reply) {
    Answer(Path::DeleteNotice, _deleteNoticeCallback, reply);
}

}
