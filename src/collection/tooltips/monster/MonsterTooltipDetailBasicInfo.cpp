/*
 * Writes the first rows of a monster's details. OnSetInfo fills the rows and tips that stay the
 * same at each level, stores whether to look ahead, and leaves health and the two damages to
 * OnResetInfo. After that, OnResetInfo can be called alone to show another level.
 */
#include "collection/tooltips/monster/MonsterTooltipDetailBasicInfo.h"

#include "collection/cards/CardLevels.h"
#include "collection/tooltips/monster/MonsterTooltipParamInfo.h"
#include "collection/tooltips/widgets/MonsterTooltipDetailParams.h"
#include "collection/tooltips/widgets/NextValue.h"
#include "engine/reflect/Describe.h"
#include "foundation/util/FormatText.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/tips/Tip.h"

DESCRIBE_COMPONENT(UI2::MonsterTooltipDetailBasicInfo, (),
                   (_size, _pickShotTurn, _reviveTurn, _hp, _monsterDamage, _summonerDamage, _sizeTip,
                    _pickShotTurnTip, _reviveTurnTip),
                   ())

namespace UI2 {

using Common::StaticInfo::StaticInfoManager;
using Foundation::FormatText;

using namespace MonsterTooltipParamInfo;

void MonsterTooltipDetailBasicInfo::OnSetInfo(int cardId, int level, bool showsNextLevel) {
    const auto monster = StaticInfoManager::Instance().ActorInfos()[cardId];
    SetLabel(_size->ValueText, SizeText(cardId, "Name"));
    SetLabel(_pickShotTurn->ValueText, monster->PickShotTurn);
    SetLabel(_reviveTurn->ValueText, monster->ReviveTurn);
    _sizeTip->OnSetMessage(SizeText(cardId, "Desc"));
    _pickShotTurnTip->OnSetMessage(Translate("UI.Tooltip.Monster.PickShotTurn.Desc"));
    _reviveTurnTip->OnSetMessage(Translate("UI.Tooltip.Monster.ReviveTurn.Desc"));
    // Must be stored before the call below, which reads it.
    _isShowNextLevel = showsNextLevel;
    OnResetInfo(cardId, level);
}

// With a top level of 10, level 8 still shows the numbers of 9, but level 9 shows no next numbers.
void MonsterTooltipDetailBasicInfo::OnResetInfo(int cardId, int level) {
    // These rows stop looking ahead one level before the other blocks do.
    const bool hasNext = _isShowNextLevel && !CardLevels::IsMaxLevel(cardId, level + 1);
    const auto& now = GetActorTable(cardId, level);
    // Without a next level both names refer to the same row, so the values compare equal and the
    // next texts come out empty.
    const auto& next = hasNext ? GetActorTable(cardId, level + 1) : now;
    const auto write = [&](const MonsterTooltipDetailParams& row, int value, int nextValue) {
        SetLabel(row.ValueText, value);
        // Only a number that changes gets an arrow: 120 followed by 135 writes 135 behind it, 120
        // followed by 120 writes nothing. The flag is true only when there is a next level and
        // CardLevels calls the card upgradable.
        row.NextValueText->Set(nextValue == value ? "" : FormatText("<size=20>▶</size>{0}", nextValue),
                               hasNext && CardLevels::IsUpgradable(cardId));
    };
    write(*_hp, now.Hp, next.Hp);
    write(*_monsterDamage, now.HitDamage, next.HitDamage);
    write(*_summonerDamage, now.SummonerHitDamage, next.SummonerHitDamage);
}

}
