/*
 * Fills a level-up popup with the tooltip numbers that a skill's new level has changed. ShowGains
 * sets the picture, the name and the last label by whether the skill belongs to a summoner, and
 * AddLines compares the new level with the one before it.
 */
#include "collection/levelup/SkillGainsPopup.h"

#include "collection/levelup/LevelUpStateElement.h"
#include "collection/numbers/SkillTooltipManager.h"
#include "collection/tooltips/skill/SkillTooltipParamInfo.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/player/MyInfo.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::SkillGainsPopup, (UI2::LevelUpPopup), (_icon), ())

namespace UI2 {

using namespace Engine;
using Common::SkillTooltip::SkillTooltipManager;
using Common::StaticInfo::StaticInfoManager;
using Foundation::FormatNumber;
using Foundation::FormatText;
using ::Lobby::MyInfo;

using namespace SkillTooltipParamInfo;

void SkillGainsPopup::ShowGains(int skillId, int level) {
    const auto skill = StaticInfoManager::Instance().SkillInfos()[skillId];
    const int owner = skill->OwnerActorId;
    LoadAllSprite& sprites = LoadAllSprite::Instance();
    // An owner of 0 marks a skill that is a card of its own, with its own picture. Otherwise the
    // owner's is used: owner 3 gives "CardAtlas_3_2".
    _icon->SetSprite(owner != 0 ? sprites.GetCardAtlas(FormatText("CardAtlas_{0}_2", owner))
                                : sprites.GetMonsterOrSkillAtlas(skillId));
    SetLabel(_nameField, skill->Name.GetValue());
    AddLines(skillId, level);
    if (owner == 0)
        return ShowGrade(skillId);

    // A summoner's skill shows its owner's name, in red, in the field that otherwise holds the
    // grade.
    SetLabel(_gradeField, UIStaticInfo::GetCardName(owner).GetValue());
    Tint(_gradeField, Colour::FromBytes(255, 0, 0));
}

void SkillGainsPopup::AddLines(int skillId, int level) {
    const SkillTooltipParamInfo::Entries& entries =
        StaticInfoManager::Instance().SkillTooltipInfos()[skillId]->TooltipParams;
    // The old numbers lead the loop and set the order of the lines. The new value is then fetched
    // for the same type.
    for (const auto& [type, before] : SkillTooltipManager::Instance().GetTooltipNumbers(
             skillId, level - 1, MyInfo::Instance()->IsMonoStage())) {
        const auto found = std::ranges::find(entries, type, &Entry::TooltipType);
        // A number without an entry has no title, sprite or format, so it is passed over.
        if (found == entries.end())
            continue;
        const Entry& entry = **found;
        const float now = GetTooltipValue(skillId, level, type);
        // Compared as text, since a change that the format hides would give a line that seems to
        // stand still. With no decimals, 10.2 and 10.4 both read 10.
        if (FormatNumber(now, entry.NumberForamt) == FormatNumber(before, entry.NumberForamt))
            continue;
        AddLine().OnSetData(TitleOf(entry), before, now - before, entry.SpriteName, entry.NumberForamt, true);
    }
}

}
