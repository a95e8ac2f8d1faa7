/*
 * Fills the parts that mail rows share, then hands the converted body to the derived row's
 * ShowBody, which may already use OidMail because the id is stored first.
 */
#include "lobby/mail/rows/MailElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Mailbox::MailElement, (), (_title, _body, _date, _newMark), ())

namespace Mailbox {

void MailElement::OnSetData(const Lobby::AbsMailModel& entry, bool isNew) {
    _oidMail = entry.OidMail;
    _date->SetText(UI2::UIStaticInfo::GetTime(entry.GetCreateTime()));
    _newMark->SetShown(isNew);
    // A mail whose data converts to nothing keeps just its date and mark.
    if (const auto& body = entry.ConvertData())
        ShowBody(*body);
}

void MailElement::SetTitle(std::string title) {
    _title->SetText(std::move(title));
}

void MailElement::SetBody(std::string text) {
    UI2::Show(_body, !text.empty());
    _body->SetText(std::move(text));
}

void MailElement::Hidden() {
    UI2::Show(_newMark, false);
}

}
