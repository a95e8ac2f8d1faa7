/*
 * Writes a summoner's portrait, name, health and attack damage into the head of its tooltip.
 * Health is read by `summonerLevel` and damage by `actionLevel`, so a caller may give the two
 * different levels.
 */
#include "collection/tooltips/SummonerTooltipBasicInfo.h"

#include "collection/tooltips/monster/MonsterTooltipParamInfo.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/player/MyInfo.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"
#include "staticdata/tables/Parameters.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::SummonerTooltipBasicInfo, (), (_nameText, _hpText, _damageText, _portrait), ())

namespace UI2 {

using Common::StaticInfo::Parameters;
using Foundation::FormatNumber;
using Foundation::FormatText;
using ::Lobby::MyInfo;

void SummonerTooltipBasicInfo::OnSetInfo(int summonerId, int summonerLevel, int actionLevel, int extraHp) {
    // The stage flag picks the tables for damage here, and GetActorTable makes the same choice for
    // health, so both numbers belong to the same set.
    const auto& actions = Parameters(MyInfo::Instance()->IsMonoStage()).SummonerActionParamTable();
    _portrait->SetTexture(
        LoadAllSprite::Instance().GetSummonerTexture(FormatText("Summoner_{0}", summonerId)));
    SetLabel(_nameText, UIStaticInfo::GetCardName(summonerId).GetValue());
    // `extraHp` is added before formatting: 1200 from the table and 300 extra are written as
    // 1,500.
    SetLabel(
        _hpText,
        FormatNumber(MonsterTooltipParamInfo::GetActorTable(summonerId, summonerLevel).Hp + extraHp, "#,#"));
    SetLabel(_damageText, FormatNumber(actions.Get({summonerId, actionLevel})->Damage, ""));
}

}
