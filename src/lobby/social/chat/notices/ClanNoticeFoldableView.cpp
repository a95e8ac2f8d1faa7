/*
 * Keeps in the settings store whether the banner is open and whether it is folded, and
 * ShowAsStored draws it from there. A notice with another id than the stored one opens the banner
 * again, folded; a known one leaves the player's choice alone. The list popup reports deletions
 * back, which may close the banner.
 */
#include "lobby/social/chat/notices/ClanNoticeFoldableView.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "lobby/social/chat/Abridged.h"
#include "lobby/social/chat/notices/ClanNoticeItemView.h"
#include "lobby/social/chat/notices/ClanNoticeListPopup.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(Social::ClanNoticeFoldableView, (), (_item, _foldLayouts), (Close, ToggleFold, ShowList))

namespace Social {
namespace {

constexpr const char* CLAN_NOTICE_LAST = "ClanNoticeLast";
constexpr const char* CLAN_NOTICE_ACTIVE = "ClanNoticeActive";
constexpr const char* CLAN_NOTICE_FOLD = "ClanNoticeFold";

Engine::SettingsStore& Settings() {
    return Engine::SettingsStore::Shared();
}

}

void ClanNoticeFoldableView::OnGetLastNotice(const Lobby::ClanNoticeModel* notice) {
    if (notice == nullptr)
        return Close();
    // Copied, because ToggleFold draws the notice again long after this call.
    _notice = *notice;
    // 0 means that no id is stored yet. With 41 stored, notice 41 leaves a closed banner closed,
    // while 42 opens it.
    if (const int last = Settings().Get(CLAN_NOTICE_LAST, 0); last == 0 || last != notice->OidNotice) {
        Settings().Set(CLAN_NOTICE_LAST, notice->OidNotice);
        Settings().Set(CLAN_NOTICE_ACTIVE, true);
        Settings().Set(CLAN_NOTICE_FOLD, true);
    }
    ShowAsStored();
}

void ClanNoticeFoldableView::OnClanNoticeDeleted(int oidNotice) {
    // Deleting some other notice from the list leaves the banner as it is.
    if (oidNotice == _notice.OidNotice)
        Close();
}

void ClanNoticeFoldableView::ShowList() {
    ClanNoticeListPopup::Instance()->Show({this, &ClanNoticeFoldableView::OnClanNoticeDeleted});
}

void ClanNoticeFoldableView::Close() {
    // The last id stays stored, so the same notice does not open the banner when it is delivered
    // again.
    Settings().Set(CLAN_NOTICE_ACTIVE, false);
    Owner().SetShown(false);
}

void ClanNoticeFoldableView::ToggleFold() {
    Settings().Set(CLAN_NOTICE_FOLD, !Settings().Get(CLAN_NOTICE_FOLD, true));
    ShowAsStored();
}

void ClanNoticeFoldableView::ShowAsStored() {
    const bool isFold = Settings().Get(CLAN_NOTICE_FOLD, true);
    Owner().SetShown(Settings().Get(CLAN_NOTICE_ACTIVE, true));
    UI2::SetIndexOfAll(_foldLayouts, !isFold);
    // No delete action is passed, so the item hides its delete button if it has one.
    _item->SetData(_notice, Abridged(_notice.Message, isFold ? CLAN_NOTICE_FOLD_UP_MESSAGE_COUNT
                                                             : CLAN_NOTICE_FOLD_DOWN_MESSAGE_COUNT));
}

}
