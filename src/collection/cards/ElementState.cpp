/*
 * Works out which marks lie over a card and shows or hides the objects for them. OnSetState
 * settles the lock, the not-found and the coming-soon mark together, at most one of them at a
 * time, and keeps the element type. The upgrade marks test that type, so OnSetState has to run
 * before they are asked for.
 */
#include "collection/cards/ElementState.h"

#include "collection/cards/CardLevels.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "online/player/GetMysticOrbInfo.h"
#include "online/player/MyInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::ElementState, (),
                   (_lock, _notFind, _upgradeMark, _upgradeIcon, _newMarkEffect, _newMark, _comingSoon), ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;
using ::Lobby::MyInfo;

void ElementState::OnSetState(int minimumTier, int count, int level, bool isUsable, ElementType type) {
    const bool isSummoner = type == ElementType::Summoner;
    _elementType = type;
    // A level above 0 counts as found even with no copies left, except for a summoner, where the
    // count alone decides.
    _isNotFind = count <= 0 && (isSummoner || level <= 0);
    _isComingSoon = !isUsable;

    // With count 0 and level 0, a monster of minimumTier 5 is locked for a player at level 3 and
    // merely not found at level 5.
    const bool isLocked = _isNotFind && (isSummoner || MyInfo::Instance()->MysticOrbLevel() < minimumTier);
    Show(_lock, isUsable && isLocked);
    Show(_notFind, isUsable && _isNotFind && !isLocked);
    OnShowComingSoon(_isComingSoon);
    if (isLocked)
        SetLabel(_lock->Find("TextField")->Get<Text>(),
                 isSummoner ? ""
                            : Translate("UI.Deck.FindableList.UnlockCondition",
                                        GetMysticOrbInfo::MysticOrbLevelStr(minimumTier)));
}

void ElementState::Clear() {
    _isNotFind = _isComingSoon = false;
    OnSetGrade();
    OnShowComingSoon(false);
    OnShowUpgradeMark(false);
}

void ElementState::OnSetGrade() {
    Show(_lock, false);
    Show(_notFind, false);
}

bool ElementState::MayUpgrade() const {
    return _elementType != ElementType::Summoner || CardLevels::CanUseSummonerSkill();
}

void ElementState::OnShowUpgradeMark(bool show) {
    Show(_upgradeMark, show && MayUpgrade());
}

void ElementState::OnShowUpgradeIcon(bool show) {
    Show(_upgradeIcon, show && MayUpgrade());
}

void ElementState::OnShowNewMark() {
    Show(_newMark, true);
    Show(_newMarkEffect, true);
}

void ElementState::OnHideNewMark() {
    Show(_newMark, false);
    Show(_newMarkEffect, false);
}

void ElementState::OnShowComingSoon(bool show) {
    Show(_comingSoon, show);
}

}
