/*
 * Fills a row from one orb record and, where the icon has a button, lets a click open the tooltip
 * for that same record.
 */
#include "collection/cubes/CubeInfoElement.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/cubes/CubeTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "ui/GradeInfo.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"
#include "ui/buttons/ButtonController.h"

DESCRIBE_COMPONENT(UI2::CubeInfoElement, (),
                   (_icon, _nameField, _cardCountField, _decided, _dercideCardCountField), ())

namespace UI2 {

using Common::StaticData::OrbInfo;
using Common::Types::MonsterGrade;
using Foundation::FormatText;

namespace {

// Takes Rare, Epic and Legendary in that order and leaves out a grade with a count of 0. With 3
// Rare and 1 Epic it gives two coloured pieces, ending in ×3 and ×1.
std::string GuaranteesOf(const OrbInfo& orb) {
    std::string text;
    for (const auto& [grade, colour] :
         {std::pair(MonsterGrade::Rare, "#0076FF"), std::pair(MonsterGrade::Epic, "#D100FF"),
          std::pair(MonsterGrade::Legendary, "#FFCE4D")})
        if (const int count = CubeLooks::CertainCount(orb, grade); count >= 1)
            text += FormatText("<color={0}>{1}×{2}</color>  ", colour, GradeInfo::GetInfo(grade).Name, count);
    return text;
}

}

void CubeInfoElement::OnSetData(const std::shared_ptr<const OrbInfo>& orb) {
    Owner().SetShown(true);
    ShowSprite(_icon, CubeLooks::IconOf(orb->ConsumeGrade));
    SetLabel(_nameField, CubeLooks::NameOf(orb->ConsumeGrade));
    SetLabel(_cardCountField, FormatText("×{0}", orb->TotalNumCard));
    const std::string guarantees = GuaranteesOf(*orb);
    SetLabel(_dercideCardCountField, guarantees);
    // The heading goes away with the guarantees, so a row that is filled again keeps none from its
    // previous record.
    SetLabel(_decided, guarantees.empty() ? "" : Translate("UI.OrbInfo.GuaranteedGrade"));
    if (const auto button = _icon ? _icon->Owner().Get<ButtonController>() : nullptr) {
        // Without Clear, a second OnSetData would leave the old handler beside the new one. The
        // handler holds a shared pointer, which keeps the record alive for later clicks.
        button->OnButtonClick.Clear();
        button->OnButtonClick.Add([orb] { CubeTooltip::Instance()->Show(0, *orb, 0); });
    }
}

}
