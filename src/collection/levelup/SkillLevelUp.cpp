#include "collection/levelup/SkillLevelUp.h"

#include "collection/cards/CardLevels.h"
#include "collection/levelup/LevelUpStateElement.h"
#include "collection/numbers/SkillTooltipManager.h"
#include "collection/tooltips/skill/SkillTooltipParamInfo.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/player/MyInfo.h"
#include "online/player/UIStaticInfo.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::SkillLevelUp, (UI2::LevelUpPopup), (_icon), ())

namespace UI2 {

using namespace Engine;
using Common::SkillTooltip::SkillTooltipManager;
using Common::StaticInfo::StaticInfoManager;
using Foundation::FormatText;
using ::Lobby::MyInfo;

using namespace SkillTooltipParamInfo;

void SkillLevelUp::OnShow(int skillId, int level, int count) {
    const auto skill = StaticInfoManager::Instance().SkillInfos()[skillId];
    const int owner = skill->OwnerActorId;
    LoadAllSprite& sprites = LoadAllSprite::Instance();
    _icon->SetSprite(owner != 0 ? sprites.GetCardAtlas(FormatText("CardAtlas_{0}_2", owner))
                                : sprites.GetMonsterOrSkillAtlas(skillId));
    SetLabel(_nameField, skill->Name.GetValue());
    AddLines(skillId, level);
    if (owner == 0)
        return OnSetLevelInfo(skillId, level, count);

    SetLabel(_gradeField, UIStaticInfo::GetCardName(owner).GetValue());
    Tint(_gradeField, Colour::FromBytes(255, 0, 0));
    const int need = CardLevels::PutsNeeded(level - 1);
    Play(skillId, level, need + CardLevels::PutsIn(count, level - 1), need, CardLevels::PutsNeeded(level));
}

void SkillLevelUp::AddLines(int skillId, int level) {
    const Entries& entries = StaticInfoManager::Instance().SkillTooltipInfos()[skillId]->TooltipParams;
    for (const auto& [type, before] : SkillTooltipManager::Instance().GetTooltipNumbers(
             skillId, level - 1, MyInfo::Instance()->IsMonoStage())) {
        const auto found = std::ranges::find(entries, type, &Entry::TooltipType);
        const float gain = GetTooltipValue(skillId, level, type) - before;
        if (found == entries.end() || gain == 0)
            continue;
        const Entry& entry = **found;
        AddLine().OnSetData(TitleOf(entry), before, gain, entry.SpriteName, entry.NumberForamt, true);
    }
}

}
