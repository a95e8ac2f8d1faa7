/*
 * Shows a card by its id, whether it is an actor or a skill. FindCard() brings both kinds into one
 * form with name and grade, and SetCard() draws from that or hides the tile. SetGrade() and
 * SetNote() can be called afterwards to replace the colour and to add a note.
 */
#include "lobby/screens/CardTile.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(UI2::Lobby::CardTile, (), (_icon, _name, _note, _inGradeColour, _gradeColours), ())

namespace UI2::Lobby {

using Common::Types::MonsterGrade;

namespace {

struct Card {
    Common::LocaleType Name;
    MonsterGrade Grade;
};

std::optional<Card> FindCard(int id) {
    const auto& data = Common::StaticInfo::StaticInfoManager::Instance();
    // The id alone decides the table: from the start of the skill range on, only the skills are
    // searched, and below it only the actors. A miss in one table is not tried in the other.
    if (id >= int(Common::Types::PellixNumRange::Skill)) {
        if (const auto skill = data.SkillInfos()[id])
            return Card{skill->Name, skill->SkillGrade};
    } else if (const auto actor = data.ActorInfos()[id]) {
        return Card{actor->CharacterName, actor->MonsterGrade};
    }
    return std::nullopt;
}

}

void CardTile::SetCard(int id) {
    const std::optional<Card> card = FindCard(id);
    // Also shows the tile again if an earlier id had hidden it.
    Owner().SetShown(card.has_value());
    if (!card)
        return;
    _icon->SetSprite(LoadAllSprite::Instance().GetMonsterOrSkillAtlas(id));
    _name->SetText(card->Name.GetValue());
    // Applies the grade from the game data, so a caller with a different grade has to call
    // SetGrade() after this.
    SetGrade(card->Grade);
}

void CardTile::SetGrade(MonsterGrade grade) {
    // A grade without a colour leaves the pictures in the colour they had.
    if (const auto colour = _gradeColours.find(grade); colour != _gradeColours.end())
        for (const auto& picture : _inGradeColour)
            picture->SetColour(colour->second);
}

void CardTile::SetNote(std::string note) {
    if (_note)
        _note->SetText(std::move(note));
}

}
