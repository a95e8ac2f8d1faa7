/*
 * Fills in one notice's text, time and writer, whom it looks up among the clan's members; one who
 * is not found there gets a translated fallback name.
 */
#include "lobby/social/chat/notices/ClanNoticeItemView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "lobby/social/ClanLocale.h"
#include "online/requests/clan/MyClan.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanNoticeItemView, (),
                   (_message, _createdAt, _writer, _writerGrade, _deleteButton), ())

namespace Social {

void ClanNoticeItemView::SetData(const Lobby::ClanNoticeModel& notice, const std::string& message,
                                 Engine::Action<> onClickDelete) {
    const auto writer = MyClan::FindMember(notice.Writer);
    _message->SetText(message);
    _createdAt->SetText(UI2::UIStaticInfo::GetTime(notice.CreatedAt));
    _writer->SetText(writer != nullptr ? writer->Nickname : UI2::Translate("UI.Clan.Chat.UnknownMember"));
    // Asked by id, since the member found above may be null.
    _writerGrade->SetText(ClanLocale::GetGradeLocale(MyClan::GradeOf(notice.Writer)));
    if (!_deleteButton)
        return;
    UI2::Show(_deleteButton, bool(onClickDelete));
    // A list cell is filled again for other rows. Without this, one press would also ask about the
    // notice that the cell showed before.
    _deleteButton->Clicked.Clear();
    _deleteButton->Clicked.Add(std::move(onClickDelete));
}

}
