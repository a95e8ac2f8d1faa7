/*
 * Load asks for a page, OnPage checks and stores the answer, and ShowPage draws rows, page number
 * and buttons from what was stored. The index and the items change only after a good reply, so a
 * failed request leaves the former page in place and Refresh asks for that one again. Indexes
 * count from 0, the number shown from 1.
 */
#include "lobby/social/board/ClanAdBoardView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"
#include "lobby/social/board/ClanAdDetailPopup.h"
#include "lobby/social/board/ClanAdEditPopup.h"
#include "online/requests/clan/ClanAdAPI.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/clan/ShowNetworkError.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanAdBoardView, (),
                   (_list, _element, _emptyNote, _pageNumberText, _leftButton, _rightButton, _writeButton,
                    _deletedTitle),
                   (Turn, Write))

namespace Social {

void ClanAdBoardView::Load(int pageIndex) {
    const auto handler = ClanHandler::Instance();
    if (!handler)
        return;
    // Shown only once a request is sure to follow, since OnPage is what hides it again.
    _busy.Show();
    const auto onReply = [this, pageIndex](const Lobby::GetPageResponseModel& reply) {
        OnPage(pageIndex, reply);
    };
    handler->Ads().GetPage(pageIndex, {this, onReply});
}

void ClanAdBoardView::OnPage(int pageIndex, const Lobby::GetPageResponseModel& reply) {
    _busy.Hide();
    if (IsClientFail(reply))
        return;
    if (reply.ErrorCode != Lobby::LobbyErrors::Success)
        return ShowNetworkError();
    // If index 3 is asked for and only 3 pages are left, index 2 is loaded instead. Each reload
    // has a lower index and index 0 passes this test, so the reloading ends.
    if (pageIndex > 0 && pageIndex >= reply.TotalPageNumber) // it went with its last advertisement
        return Load(std::max(reply.TotalPageNumber - 1, 0));
    _currentPageIndex = pageIndex;
    _totalPageNumber = std::max(reply.TotalPageNumber, 1); // an empty board has an empty page
    _items.clear();
    for (const auto& item : reply.Items)
        _items.push_back(*item);
    ShowPage();
}

void ClanAdBoardView::ShowPage() {
    // The item comes as a copy, so the title of a deleted advertisement is replaced for the row
    // while _items keeps the service's own.
    _elements.Fill(_element, _items, [this](ClanAdElement& row, ClanAdElement::Data item) {
        if (item.OidAd == 0 && !_deletedTitle.empty())
            item.Title = UI2::Translate(_deletedTitle);
        row.SetData(&item);
        row.SetOnClick({this, &ClanAdBoardView::OpenDetail});
    });
    _list->SetOffset({0, 0});
    _emptyNote->SetShown(_items.empty());
    const int pageNumber = _currentPageIndex + 1;
    _pageNumberText->SetText(Foundation::FormatText("{0} / {1}", pageNumber, _totalPageNumber));
    // Turn checks no range itself, so at either end the button that would lead out of it is
    // hidden.
    _leftButton->SetShown(pageNumber != 1);
    _rightButton->SetShown(pageNumber != _totalPageNumber);
    UI2::Show(_writeButton, MyClan::AmILeader());
}

void ClanAdBoardView::OpenDetail(int64_t oidAd) {
    ClanAdDetailPopup::Show(oidAd, {this, &ClanAdBoardView::Refresh});
}

void ClanAdBoardView::Write() {
    ClanAdEditPopup::Show();
}

}
