/*
 * Shows the result of levelling up a war card, for monsters and skills through one shared
 * template. It lists the gains, sets the gauge to the state before the payment, and then plays the
 * motion up to the new level.
 */
#include "lobby/social/war/cards/ClanWarLevelUpPopups.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"
#include "lobby/social/war/deck/ClanWarElementGauge.h"

DESCRIBE_COMPONENT(Social::ClanWarMonsterLevelUpPopup, (UI2::MonsterGainsPopup), (_pointGauge), ())
DESCRIBE_COMPONENT(Social::ClanWarSkillLevelUpPopup, (UI2::SkillGainsPopup), (_pointGauge), ())

namespace Social {

// The data already carries the new level, and remainPoint is what is left after paying. Below the
// top level, with 30 left and a price of 20, the gauge starts at 50 points against 20, one level
// lower, and the motion ends with the price of the next level.
template <class T, class Gains>
void ClanWarLevelUpPopup<T, Gains>::OnShow(const ClanWarCardData& data, int remainPoint) {
    const int paid =
        data.GaugeData.IsMaxLevel ? 0 : ClanWarCardPool::GetNeedPoint(data.Id, data.Level - 1, true);
    this->ShowGains(ClanWarCardPool::LevelCardOf(data.Id), data.Level);
    _pointGauge->SetMine({.CanUpgrade = true,
                          .CurrentPoint = remainPoint + paid,
                          .NeedPoint = paid,
                          .Level = data.Level - 1,
                          .IsBought = true});
    this->PlayMotion(data.Level, remainPoint + paid, paid, data.GaugeData.NeedPoint);
}

// The template's body is in this source file, so both kinds must be instantiated here for other
// files to link to them.
template class ClanWarLevelUpPopup<ClanWarMonsterLevelUpPopup, UI2::MonsterGainsPopup>;
template class ClanWarLevelUpPopup<ClanWarSkillLevelUpPopup, UI2::SkillGainsPopup>;

}
