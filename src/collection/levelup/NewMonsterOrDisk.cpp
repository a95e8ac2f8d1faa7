/*
 * Presents one card by id, as a monster with its actions or as a skill with its description.
 * OnShow resets what an earlier card left, decides the kind by the table that holds the id, and
 * lets ShowCard fill the heading. The text below is built from copies of one template block.
 */
#include "collection/levelup/NewMonsterOrDisk.h"

#include "collection/levelup/LevelUpElementContainer.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MonsterTooltipInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/GradeInfo.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/widgets/Icon.h"

DESCRIBE_COMPONENT(UI2::NewMonsterOrDisk, (UI2::ClosablePopup),
                   (_icon, _titleField, _nameField, _gradField, _elementContainer, _effectRareEffect,
                    _effectEpicEffect, _effectLegendaryEffect),
                   ())

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::MonsterGrade;

ClosablePopup::Manners NewMonsterOrDisk::GetManners() const {
    return {.HideSound = &SoundInfo::CommonPopupHideSfxPath};
}

void NewMonsterOrDisk::Close() {
    // A listener of OnClose may destroy this popup. The reference is tested afterwards, so that
    // the base is not called on an object that is gone.
    const Ref<NewMonsterOrDisk> self = this;
    OnClose();
    if (self)
        ClosablePopup::Close();
}

void NewMonsterOrDisk::OnShow(int cardId) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    SetLabel(_titleField, Translate("UI.Craft.Result.NewCard"));
    // The icon stays hidden and the list empty unless one of the tables knows the id.
    Show(_icon, false);
    _blocks.Clear();
    // Actors are asked first, so an id found in both tables counts as a monster.
    if (tables.ActorInfos().Exist(cardId)) {
        ShowCard(cardId, "UI.Deck.Tab.Monster.Name");
        DescribeMonster(cardId);
    } else if (tables.SkillInfos().Exist(cardId)) {
        ShowCard(cardId, "UI.Deck.Tab.Skill.Name");
        AddBlock("UI.Tooltip.Skill.Desc.Title", "", tables.SkillInfos()[cardId]->DescText.GetValue());
    }
}

void NewMonsterOrDisk::ShowCard(int cardId, const char* kindKey) {
    const GradeModel grade = GradeInfo::GetInfo(UIStaticInfo::GetCardGrade(cardId));
    Show(_icon, true);
    _icon->OnSet(cardId, false);
    SetLabel(_nameField, UIStaticInfo::GetCardName(cardId).GetValue());
    SetLabel(_gradField, grade.Name + " " + Translate(kindKey));
    Tint(_gradField, grade.Color);
    // The grade matches one effect at the most. The others are switched off explicitly, which also
    // clears the effect of a card shown before; grades outside these three get none.
    Show(_effectRareEffect, grade.Grade == MonsterGrade::Rare);
    Show(_effectEpicEffect, grade.Grade == MonsterGrade::Epic);
    Show(_effectLegendaryEffect, grade.Grade == MonsterGrade::Legendary);
}

void NewMonsterOrDisk::DescribeMonster(int monsterId) {
    const auto record = StaticInfoManager::Instance().MonsterTooltipInfos()[monsterId];
    // Without a tooltip record the card keeps its heading and simply has no blocks.
    if (!record)
        return;
    // Either action may be absent, and then its block is left out. The sling block comes before
    // the combo block.
    if (const auto& sling = record->SlingActionDescription)
        AddBlock("UI.Tooltip.SlingAction.Title", sling->Name.GetValue(), sling->Description.GetValue());
    if (const auto& combo = record->ComboActionDescription)
        AddBlock("UI.Tooltip.ComboAction.Title", combo->Name.GetValue(), combo->Description.GetValue());
}

// Adds a filled copy of the template to the rows that OnShow clears. A skill passes an empty name,
// because its name already stands in the heading.
void NewMonsterOrDisk::AddBlock(const char* titleKey, std::string name, std::string description) {
    const Ref<LevelUpElementContainer> block = _blocks.Add(_elementContainer);
    SetLabel(block->TitleField, Translate(titleKey));
    SetLabel(block->NameField, std::move(name));
    SetLabel(block->DescField, WithLineBreaks(std::move(description)));
}

}
