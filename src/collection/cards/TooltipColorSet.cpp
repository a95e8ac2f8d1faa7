/*
 * Recolours a layout's widgets for a grade: OnSetGrade walks both lists, and each entry picks from
 * its own four colours through the Of that it inherits, so two widgets can differ in colour for
 * the same grade.
 */
#include "collection/cards/TooltipColorSet.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_RECORD(UI2::TooltipColorSet::GradeColors, (), (Common, Rare, Epic, Legendary))
DESCRIBE_RECORD(UI2::TooltipColorSet::GradeColorImage, (UI2::TooltipColorSet::GradeColors), (TargetImage))
DESCRIBE_RECORD(UI2::TooltipColorSet::GradeColorText, (UI2::TooltipColorSet::GradeColors), (TargetText))
DESCRIBE_COMPONENT(UI2::TooltipColorSet, (), (_gradeColorImages, _gradeColorTexts), ())

namespace UI2 {

using namespace Engine;
using Common::Types::MonsterGrade;

Colour TooltipColorSet::GradeColors::Of(MonsterGrade grade) const {
    switch (grade) {
    case MonsterGrade::Common:
        return Common;
    case MonsterGrade::Rare:
        return Rare;
    case MonsterGrade::Epic:
        return Epic;
    case MonsterGrade::Legendary:
        return Legendary;
    default:
        // A grade outside the four still reaches Tint, so a widget doesn't keep the colour of the
        // card shown before.
        return Colour::Clear;
    }
}

void TooltipColorSet::OnSetGrade(MonsterGrade grade) {
    for (const GradeColorImage& entry : _gradeColorImages)
        Tint(entry.TargetImage, entry.Of(grade));
    for (const GradeColorText& entry : _gradeColorTexts)
        Tint(entry.TargetText, entry.Of(grade));
}

}
