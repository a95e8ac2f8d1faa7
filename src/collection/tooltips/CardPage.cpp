/*
 * Fills what the pages of different kinds of card have in common, and leaves the rest to the
 * subclass. OnSetToolTip asks HasRecord first, writes name and grade, and then has Fill do the
 * remaining content. The button joined up in Started shows and hides the details afterwards.
 */
#include "collection/tooltips/CardPage.h"

#include "collection/cards/TooltipColorSet.h"
#include "collection/tooltips/widgets/TooltipDetailInfoButton.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "foundation/util/FormatText.h"
#include "ui/GradeInfo.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::CardPage, (),
                   (_nameField, _gradeText, _descField, _detailInfoButton, _detailInfoContainer), ())

namespace UI2 {

using namespace Engine;
using Common::Types::MonsterGrade;
using Foundation::FormatText;

void CardPage::Started() {
    _detailInfoButton->Init();
    _detailInfoButton->onChangeToggle.Add({this, [this](bool isOn) { Show(_detailInfoContainer, isOn); }});
}

bool CardPage::OnSetToolTip(int cardId, int level, bool showsNextLevel) {
    // Tested before anything is written, so a page that returns false still shows its earlier
    // card.
    if (!HasRecord(cardId)) {
        Debug::Log(FormatText("{0} 데이터 없음", cardId));
        return false;
    }
    SetLabel(_nameField, UIStaticInfo::GetCardName(cardId).GetValue());
    OnSetGradeInfo(UIStaticInfo::GetCardGrade(cardId));
    Fill(cardId, level, showsNextLevel);
    Show(_detailInfoContainer, false);
    return true;
}

void CardPage::OnSetGradeInfo(MonsterGrade grade) {
    SetLabel(_gradeText, Translate("UI.Tooltip.Grade", GradeInfo::GetInfo(grade).Name));
    // The colour set is optional; without it the grade is told by the text alone.
    if (const auto colours = Get<TooltipColorSet>())
        colours->OnSetGrade(grade);
}

void CardPage::SetDescription(std::string text) {
    // Has to come before the text is moved away, since a moved-from string can no longer be asked
    // whether it was empty.
    Show(_descField, !text.empty());
    SetLabel(_descField, std::move(text));
}

}
