#pragma once

#include "online/service/models/MailModels.h"

#include <span>

namespace Mailbox {

using Entries = std::vector<std::shared_ptr<Lobby::AbsMailModel>>;

// The entries of one tab of the mail box, the newest first, handed out page by page.
class IMessageBoxListController {
public:
    static constexpr int PageCount = 5; // entries on a page

    virtual ~IMessageBoxListController() = default;

    // True when the page is there at once; else it is there when SetSubList says so.
    bool RequestNextPage();
    // False for entries that nobody waits for.
    bool SetSubList(const Entries& entries);

    int PageIndex() const { return _pageIndex; } // -1 before the first has come
    std::span<const Entries::value_type> GetCurrentPageModels() const;
    bool HasNextPage() const;

protected:
    // False when that page needs no request.
    virtual bool Request(int pageIndex) = 0;

private:
    Entries _mainList;
    int _pageIndex = -1;
    bool _isWaiting = false;
};

// The player's own mail. The service sends each page with the first entry of the next.
class MessageBoxListController final : public IMessageBoxListController {
    bool Request(int pageIndex) override;
};

// The news, which come all at once.
class NewsListController final : public IMessageBoxListController {
    bool Request(int pageIndex) override;
};

}
