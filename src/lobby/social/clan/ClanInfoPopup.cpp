/*
 * Switches between the pages about one clan. OnShow keeps the clan's id and chooses a tab, and the
 * tab row's Chosen event leads to ShowContent, which shows one page and hides the others. The
 * pages answer through OnClose and OnLoading.
 */
#include "lobby/social/clan/ClanInfoPopup.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/clan/ClanInfoViewContent.h"
#include "online/requests/clan/MyClan.h"
#include "ui/Widgets.h"
#include "ui/widgets/TabRow.h"

DESCRIBE_COMPONENT(Social::ClanInfoPopup, (Social::AbstractPopup), (_tabs, _content, _loading), ())

namespace Social {

void ClanInfoPopup::Created() {
    SinglePopup::Created();
    _tabs->Chosen.Add({this, &ClanInfoPopup::ShowContent});
    for (const auto& content : _content) {
        content->OnClose.Add({this, &ClanInfoPopup::Close});
        content->OnLoading.Add({this, &ClanInfoPopup::SetLoading});
    }
}

void ClanInfoPopup::OnShow(int oidClan, Tabs selectTab) {
    if (_oidClan != 0)
        OnSetOrder();
    // ShowContent passes this on to the page, so it is set before a tab is chosen.
    _oidClan = oidClan;
    const int tabCount = oidClan == MyClan::Id() ? static_cast<int>(_content.size()) : 1;
    // For another clan tabCount is 1, so ClanWar, which is 1, falls back to tab 0.
    _tabs->Choose(static_cast<int>(selectTab) < tabCount ? static_cast<int>(selectTab) : 0);
    UI2::Show(_tabs, tabCount > 1);
}

void ClanInfoPopup::ShowContent(int index) {
    // The page being left may still be loading; the new one raises the sign again if it needs to.
    SetLoading(false);
    for (int position = 0; const auto& content : _content) {
        if (position++ == index)
            content->Show(_oidClan);
        else
            content->Hide();
    }
}

void ClanInfoPopup::SetLoading(bool isLoading) {
    UI2::Show(_loading, isLoading);
}

}
