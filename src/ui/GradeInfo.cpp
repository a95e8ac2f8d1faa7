/*
 * Pairs a grade with its colour and its name in one switch. The name is copied out of the texts at
 * the call, so a model that is kept holds on to the old language after a change.
 */
#include "ui/GradeInfo.h"

#include "engine/base/Errors.h"
#include "staticdata/locale/Localizing.h"
#include "ui/UIStaticInfo.h"

namespace UI2 {

using Common::Types::MonsterGrade;

GradeModel GradeInfo::GetInfo(MonsterGrade grade) {
    const Common::Localizing& texts = Common::Localizing::Instance();
    switch (grade) {
    case MonsterGrade::Common:
        return {UIStaticInfo::GRADE_COMMON_COLOR, texts.Grade_Common.GetValue(), grade};
    case MonsterGrade::Rare:
        return {UIStaticInfo::GRADE_RARE_COLOR, texts.Grade_Rare.GetValue(), grade};
    case MonsterGrade::Epic:
        return {UIStaticInfo::GRADE_EPIC_COLOR, texts.Grade_Epic.GetValue(), grade};
    case MonsterGrade::Legendary:
        return {UIStaticInfo::GRADE_LEGNDARY_COLOR, texts.Grade_Legendary.GetValue(), grade};
    // A number cast from outside the enum ends here too, so the message carries the number.
    default:
        throw Engine::KeyNotFoundError("There is no grade " + std::to_string(static_cast<int>(grade)));
    }
}

}
