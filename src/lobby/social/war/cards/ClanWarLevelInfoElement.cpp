/*
 * Fills the rows that describe one deck level. The base writes the level, the points it needs and
 * the mark for a level already reached, then passes the step on to OnSetReward, where the derived
 * rows add their part: one lists the cards, the other the summoner's health and attack. The level
 * and its step are given together by the caller and must match, as neither is checked against the
 * other here.
 */
#include "lobby/social/war/cards/ClanWarLevelInfoElement.h"

#include "collection/tooltips/monster/MonsterTooltipParamInfo.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/ClanWarCardReward.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/cards/ClanWarCardInfoPopup.h"
#include "lobby/social/war/cards/ClanWarCardTile.h"
#include "online/player/MyClanWarInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/GradeInfo.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/tips/Tip.h"

#include <algorithm>

DESCRIBE_COMPONENT(Social::ClanWarLevelInfoElement, (), (_levelField, _pointField, _reached), (OpenCards))
DESCRIBE_COMPONENT(Social::ClanWarLevelInfoElementCard, (Social::ClanWarLevelInfoElement),
                   (_desc, _rewardList, _monster, _skill, _unlocked), ())
DESCRIBE_COMPONENT(Social::ClanWarLevelInfoElementSummonerHp, (Social::ClanWarLevelInfoElement),
                   (_descField, _hpParent, _hpField, _hpTip, _actionParent, _actionField, _actionTip), ())

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using Foundation::FormatText;
using UI2::SetLabel;
using UI2::Translate;

namespace {

// Includes the current level: at deck level 3, levels 2 and 3 are reached and 4 is not.
bool IsReached(int level) {
    return Lobby::MyClanWarInfo::Instance().GetDeckLevel() >= level;
}

}

// The reward comes last and through a virtual call, so a derived row only has to override
// OnSetReward.
void ClanWarLevelInfoElement::OnSetData(int level, const Step& step) {
    SetLabel(_levelField, Translate("UI.ClanWar.DeckLevel.Row", level));
    SetLabel(_pointField, FormatText("{0}+", step.UnlockPoint));
    UI2::Show(_reached, IsReached(level));
    OnSetReward(step, level);
}

void ClanWarLevelInfoElement::OpenCards() {
    ClanWarCardInfoPopup::Instance()->OnShow();
}

// Works on a sorted copy of the step's ids. The description takes the name and colour of the last
// card's grade, the one with the highest id: for 30, 10 and 20 that is the grade of 30. With no
// ids the grade would stay at its default, but ClanWarLevelInfoPopup adds this row only for a step
// that has cards.
void ClanWarLevelInfoElementCard::OnSetReward(const Step& step, int level) {
    std::vector<int> ids = step.MonsterIds;
    std::ranges::sort(ids);
    UI2::GradeModel grade;
    for (const int id : ids) {
        grade = UI2::GradeInfo::GetInfo(UI2::UIStaticInfo::GetCardGrade(id));
        // A reached level shows its cards face up, in their bought look, whether or not the player
        // has bought them. Otherwise only a back is shown, one kind for skills and another for
        // monsters.
        if (IsReached(level))
            _unlocked->CopyInto(_rewardList, id, false);
        else
            (UI2::UIStaticInfo::IsSkill(id) ? _skill : _monster)->CopyInto(_rewardList, id);
    }
    SetLabel(_desc,
             Translate("UI.ClanWar.DeckLevel.Reward.Unlock.Grade", grade.Name, static_cast<int>(ids.size())));
    UI2::Tint(_desc, grade.Color);
}

// Either half can be missing, and is then hidden and left unfilled. The description joins the
// names of those present, with a comma only when there are both.
void ClanWarLevelInfoElementSummonerHp::OnSetReward(const Step& step, int level) {
    const bool hasHp = step.AdditionalSummonerHP > 0, hasAction = step.SummonerActionLevel > 0;
    UI2::Show(_hpParent, hasHp);
    UI2::Show(_actionParent, hasAction);
    std::string description;
    if (hasHp) {
        OnSetHp(step, level);
        description = Translate("UI.Tooltip.SommonerSkill.SommonerHP");
    }
    if (hasAction) {
        OnSetAction(step, level);
        description += (hasHp ? ", " : "") + Translate("UI.Tooltip.SommonerSkill.SommonerAction");
    }
    SetLabel(_descField, std::move(description));
}

// The label tells what this step alone adds, while the tooltip tells the whole: the summoner's
// health at the war's fixed level plus the preset's total for this step. With 1000 at the base, a
// total of 300 and a step of 100, the label reads +100 and the tooltip gets 1300.
void ClanWarLevelInfoElementSummonerHp::OnSetHp(const Step& step, int level) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const int total = UI2::MonsterTooltipParamInfo::GetActorTable(ClanWarRules::AnySummoner,
                                                                  tables.GetClanWar()->SummonerLevel)
                          .Hp +
                      tables.GetClanWarUnlockPresetListInfo()->TotalSummonerHp(step.Id, step.UnlockPoint);
    _hpTip->OnSetMessage(Translate("UI.ClanWar.DeckLevel.Reward.AddHP.Tooltip", level, total));
    SetLabel(_hpField, FormatText("+{0}", step.AdditionalSummonerHP));
}

// Divided in the same way: the tooltip gives the full damage at this attack level, the label the
// gain over the one before. With 50 damage before and 65 now, they give 65 and +15.
void ClanWarLevelInfoElementSummonerHp::OnSetAction(const Step& step, int level) {
    _actionTip->OnSetMessage(Translate("UI.ClanWar.DeckLevel.Reward.Action.Tooltip", level,
                                       ClanWarRules::GetActionDamage(step.SummonerActionLevel)));
    SetLabel(_actionField, FormatText("+{0}", ClanWarRules::GetDeltaActionDamage(step.SummonerActionLevel)));
}

}
