/*
 * Fills the page that a tooltip shows for a monster, using its tooltip record and its actor
 * record. Fill hands each block its data; OnResetInfo later sends a new level to the four blocks
 * that depend on it, and these reuse what Fill gave them. Fill must therefore come before
 * OnResetInfo.
 */
#include "collection/tooltips/monster/MonsterPage.h"

#include "collection/tooltips/monster/MonsterTooltipBasicInfo.h"
#include "collection/tooltips/monster/MonsterTooltipDetailBasicInfo.h"
#include "collection/tooltips/monster/MonsterTooltipDetailInfo.h"
#include "collection/tooltips/monster/MonsterTooltipMajorInfoParam.h"
#include "collection/tooltips/monster/MonsterTooltipParamInfo.h"
#include "collection/tooltips/widgets/TooltipVideo.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MonsterTooltipInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/tips/Tip.h"

DESCRIBE_COMPONENT(UI2::MonsterPage, (UI2::CardPage),
                   (_monsterTooltipBasicInfo, _monsterTooltipMajorInfoContainer,
                    _monsterTooltipDetailBasicInfo, _slingActionInfo, _comboActionInfo, _slingVideo,
                    _comboVideo, _slingName, _comboName, _slingTip, _comboTip),
                   ())

namespace UI2 {

using namespace Engine;
using Common::StaticData::Tooltip::MonsterTooltipInfo;
using Common::StaticInfo::StaticInfoManager;

namespace {

// Writes an action's name and the message behind its tip. A null action empties the name and hides
// the tip, so nothing of the monster shown before stays on the page.
void Explain(Ref<Text> name, Ref<Tip> tip,
             const std::shared_ptr<MonsterTooltipInfo::DescriptionInfo>& action) {
    SetLabel(name, action ? action->Name.GetValue() : "");
    Show(tip, action != nullptr);
    if (action)
        tip->OnSetMessage(action->Description.GetValue());
}

}

bool MonsterPage::HasRecord(int cardId) const {
    // Looks for the tooltip record only. Fill reads the actor under the same id as well, so a
    // monster listed here needs both.
    return StaticInfoManager::Instance().MonsterTooltipInfos().Exist(cardId);
}

void MonsterPage::Fill(int cardId, int level, bool showsNextLevel) {
    using enum MonsterTooltipParamInfo::ActionType;
    const auto record = StaticInfoManager::Instance().MonsterTooltipInfos()[cardId];
    const auto monster = StaticInfoManager::Instance().ActorInfos()[cardId];
    _monsterId = cardId;
    _monsterTooltipBasicInfo->OnSetInfo(*record);
    // A record without an introduction writes an empty text, which clears that of the last
    // monster.
    SetDescription(record->IntroduceDescription ? record->IntroduceDescription->Description.GetValue() : "");
    // The videos' paths come from the actor, while the names and tips of the same two actions come
    // from the tooltip record.
    _slingVideo->OnSetInfo(monster->SlingActionExplanationVideoPath);
    _comboVideo->OnSetInfo(monster->ComboActionExplanationVideoPath);
    Explain(_slingName, _slingTip, record->SlingActionDescription);
    Explain(_comboName, _comboTip, record->ComboActionDescription);
    // From here on the blocks depend on the level. Each keeps `showsNextLevel`, which is why
    // OnResetInfo doesn't pass it again.
    _monsterTooltipMajorInfoContainer->OnSetInfo(*record, level, showsNextLevel);
    _monsterTooltipDetailBasicInfo->OnSetInfo(cardId, level, showsNextLevel);
    _slingActionInfo->OnSetInfo(cardId, level, SlingAction, *record, showsNextLevel);
    _comboActionInfo->OnSetInfo(cardId, level, ComboAction, *record, showsNextLevel);
}

void MonsterPage::OnResetInfo(int level) {
    _monsterTooltipMajorInfoContainer->OnResetInfo(level);
    // This block doesn't store the monster's id and must be told it; the other three kept it in
    // OnSetInfo.
    _monsterTooltipDetailBasicInfo->OnResetInfo(_monsterId, level);
    _slingActionInfo->OnResetInfo(level);
    _comboActionInfo->OnResetInfo(level);
}

}
