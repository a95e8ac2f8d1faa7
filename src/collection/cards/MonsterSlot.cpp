/*
 * Fills the slot from a card id alone: the grade is looked up, kept for its getter and used to
 * pick the frame's colour.
 */
#include "collection/cards/MonsterSlot.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "services/LoadAllSprite.h"
#include "ui/GradeInfo.h"
#include "ui/UIStaticInfo.h"

DESCRIBE_COMPONENT(UI2::MonsterSlot, (), (_icon, _grade), ())

namespace UI2 {

void MonsterSlot::OnSetData(int id) {
    _id = id;
    _monsterGrade = UIStaticInfo::GetCardGrade(id);
    _icon->SetSprite(LoadAllSprite::Instance().GetMonsterOrSkillAtlas(id));
    _grade->SetColour(GradeInfo::GetInfo(_monsterGrade).Color);
}

}
