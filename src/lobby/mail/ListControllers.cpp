/*
 * Keeps the entries of a tab and moves through them a page at a time. RequestNextPage either
 * advances at once or waits for SetSubList, which merges the reply, sorts it and advances then.
 */
#include "lobby/mail/ListControllers.h"

#include "engine/base/StableSort.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/MailRequests.h"

namespace Mailbox {

using Lobby::AbsMailModel;

bool IMessageBoxListController::RequestNextPage() {
    _isWaiting = Request(_pageIndex + 1);
    if (!_isWaiting)
        ++_pageIndex;
    return !_isWaiting;
}

bool IMessageBoxListController::SetSubList(const Entries& entries) {
    // Clearing the flag here means one wait accepts one list; if a page was asked for twice, the
    // second reply is dropped.
    if (!std::exchange(_isWaiting, false))
        return false;
    // New entries are compared only with those held before this call. The end is worked out afresh
    // from begin() each time, since push_back may move the storage.
    const auto held = std::ssize(_mainList);
    for (const auto& entry : entries)
        if (std::none_of(_mainList.begin(), _mainList.begin() + held,
                         [&](const auto& known) { return known->OidMail == entry->OidMail; }))
            _mainList.push_back(entry);
    Engine::StableSort(_mainList, std::greater(), &AbsMailModel::GetCreateTime);
    ++_pageIndex;
    return true;
}

std::span<const Entries::value_type> IMessageBoxListController::GetCurrentPageModels() const {
    const auto upTo = [this](int page) {
        // Clamping allows a short last page and the index -1: with 7 entries page 1 is 5 to 7, and
        // page -1 is empty.
        return _mainList.begin() + std::clamp<std::ptrdiff_t>(page * PageCount, 0, std::ssize(_mainList));
    };
    return {upTo(_pageIndex), upTo(_pageIndex + 1)};
}

bool IMessageBoxListController::HasNextPage() const {
    // On page 0, 6 held entries mean 5 < 6 and so a next page; exactly 5 mean none. The extra
    // entry that comes with a page of mail is what makes this work.
    return PageCount * (_pageIndex + 1) < std::ssize(_mainList);
}

bool MessageBoxListController::Request(int pageIndex) {
    Lobby::AbstractLobbyHandler::Instance()->Mail().RequestMailList(pageIndex, PageCount);
    return true;
}

bool NewsListController::Request(int pageIndex) {
    // Later pages are cut from the list already held, so they need no request.
    if (pageIndex == 0)
        Lobby::AbstractLobbyHandler::Instance()->Mail().RequestNewsList();
    return pageIndex == 0;
}

}
