/*
 * Shows news and mail in two tabs, each with its own controller. Choosing a tab leads to SwitchTo,
 * which asks for the first page; a page reaches ShowPage either directly from RequestNextPage or
 * later through OnMailList or OnNews. ShowPage adds rows below those already there and marks the
 * tab as viewed. The tab index also picks the entry in _lists and _lastViews, so their order must
 * follow TabIndex.
 */
#include "lobby/mail/MessageBoxPopup.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/MailEvents.h"
#include "lobby/mail/rows/MailElement.h"
#include "online/player/LobbyModel.h"
#include "ui/widgets/TabRow.h"

DESCRIBE_RECORD(Mailbox::MessageBoxPopup::List, (), (Root, Content, NextPageButton, NoMessage, Loading))
DESCRIBE_COMPONENT(Mailbox::MessageBoxPopup, (Social::AbstractPopup), (_tabs, _lists), (RequestNextPage))

namespace Mailbox {

using Common::Types::Mail::MailType;
using Events::EventAttributeType;
using Lobby::LobbyErrors;
using Lobby::LobbyModel;

namespace {

const char* RowOf(MailType kind) {
    switch (kind) {
    case MailType::InviteToTarget:
        return "ui2/clan:InviteMail";
    case MailType::KickedOut:
    case MailType::RefuseJoinClan:
        return "ui2/clan:ClanMail";
    case MailType::ClanWarReward:
        return "ui2/clan:ClanWarRewardMail";
    case MailType::GroupLeagueReward:
        return "ui2/clan:GroupLeagueRewardMail";
    // Any other kind of mail gets the general row, so a new kind still appears without a case
    // here.
    default:
        return "ui2/clan:SupportMail";
    }
}

}

const Events::EventHandlers& MessageBoxPopup::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&MessageBoxPopup::OnMailList>(EventAttributeType::OnMailList),
        Events::Handler<&MessageBoxPopup::OnNews>(EventAttributeType::OnNews),
    };
    return handlers;
}

void MessageBoxPopup::Created() {
    WithEvents::Created();
    // News comes first, as in TabIndex. These are copies because ShowPage moves the model's times
    // forward, and entries on later pages must still be compared with the old ones.
    _lastViews = {LobbyModel::Instance().LastViewNews(), LobbyModel::Instance().LastViewMail()};
    _tabs->Chosen.Add({this, &MessageBoxPopup::SwitchTo});
}

void MessageBoxPopup::Show() {
    const LobbyModel& times = LobbyModel::Instance();
    const bool hasNewMail = times.LastMailReceive() > times.LastViewMail();
    const bool hasNewNews = times.LastNewsReceive() > times.LastViewNews();
    // If both are unseen, mail of 10:00 beats news of 9:00, while equal times go to the news.
    OnShow(hasNewMail && (!hasNewNews || times.LastMailReceive() > times.LastNewsReceive()) ? MailTab
                                                                                            : NewsTab);
}

void MessageBoxPopup::OnShow(int tabIndex) {
    _tabs->Choose(tabIndex);
}

IMessageBoxListController& MessageBoxPopup::ControllerOf(int tabIndex) {
    if (tabIndex == NewsTab)
        return _news;
    return _mail;
}

void MessageBoxPopup::SwitchTo(int tabIndex) {
    for (int index = 0; const List& list : _lists)
        list.Root->SetShown(index++ == tabIndex);
    // The index is below 0 until the first page has come, so returning to a loaded tab asks for
    // nothing and keeps its rows. Returning before the reply asks again, and the controller drops
    // the surplus answer.
    if (ControllerOf(tabIndex).PageIndex() < 0)
        RequestNextPage(tabIndex);
}

void MessageBoxPopup::RequestNextPage(int tabIndex) {
    if (ControllerOf(tabIndex).RequestNextPage())
        ShowPage(tabIndex);
    else if (ControllerOf(tabIndex).PageIndex() < 0) // later it would lie over the letters
        _lists.at(static_cast<size_t>(tabIndex)).Loading->SetShown(true);
}

void MessageBoxPopup::OnMailList(const Events::OnMailListParam& page) {
    // Hidden before the error is looked at, so a failed request doesn't leave the loading mark up.
    // The page index hasn't moved then, and the next attempt asks for the same page.
    _lists.at(MailTab).Loading->SetShown(false);
    if (page.ErrorCode == LobbyErrors::Success && _mail.SetSubList(page.MailList))
        ShowPage(MailTab);
}

void MessageBoxPopup::OnNews(const Events::OnNewsParam& news) {
    _lists.at(NewsTab).Loading->SetShown(false);
    if (news.ErrorCode == LobbyErrors::Success &&
        _news.SetSubList({news.NewsList.begin(), news.NewsList.end()}))
        ShowPage(NewsTab);
}

void MessageBoxPopup::ShowPage(int tabIndex) {
    const auto tab = static_cast<size_t>(tabIndex);
    const List& list = _lists.at(tab);
    const IMessageBoxListController& controller = ControllerOf(tabIndex);
    for (const auto& entry : controller.GetCurrentPageModels())
        if (const auto& body = entry->ConvertData())
            UI2::CreateFromAsset<MailElement>(RowOf(body->MailType), list.Content)
                ->OnSetData(*entry, _lastViews[tab] < entry->GetCreateTime());
    list.NextPageButton->MoveToFront();
    list.NextPageButton->SetShown(controller.HasNextPage());
    // Having no rows isn't enough: a page may have given none while more entries are still to
    // come.
    list.NoMessage->SetShown(!list.Content->GetFromChildren<MailElement>() && !controller.HasNextPage());

    // The view time becomes the time of the last arrival, not the current time. The test in Show
    // then finds nothing new until something later arrives.
    LobbyModel& times = LobbyModel::Instance();
    if (tabIndex == MailTab)
        times.SetLastViewMail(times.LastMailReceive());
    else
        times.SetLastViewNews(times.LastNewsReceive());
}

}
