/*
 * Runs the popup for a war card: picks the tooltip for the card's kind, fills its page, and adds
 * gauge and buttons when the player's own card is shown. Show goes through OnSetToolTip, which
 * hides these extras, and OnSetMyInfo then brings back what applies. The upgrade button's signals
 * set and clear _onRequestUpgrade, which blocks Close and Use while an upgrade is under way.
 * LevelUp refreshes the open page after a level is gained and leaves the extras to OnLevelUp,
 * which a subclass may replace.
 */
#include "lobby/social/war/cards/ClanWarTooltip.h"

#include "collection/tooltips/CardPage.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/cards/ClanWarSummonerTooltip.h"
#include "lobby/social/war/cards/ClanWarTooltipUseButton.h"
#include "lobby/social/war/cards/ClanWarUpgradeButton.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"
#include "lobby/social/war/deck/ClanWarElementGauge.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarTooltip, (UI2::TooltipPopup), (_gauge, _useButton, _upgradeButton), ())
DESCRIBE_COMPONENT(Social::ClanWarMonsterTooltip, (Social::ClanWarTooltip), (), ())
DESCRIBE_COMPONENT(Social::ClanWarSkillTooltip, (Social::ClanWarTooltip), (), ())

namespace Social {

using namespace Engine;
using UI2::Lobby::Deck::ElementType;

namespace {

template <class Tooltip>
Ref<ClanWarTooltip> Reach(bool mayOpen) {
    // Asked before Instance, which would open a popup that is not there; null means that none of
    // this kind is open.
    if (mayOpen || Tooltip::IsOpen())
        return Tooltip::Instance();
    return nullptr;
}

Ref<ClanWarTooltip> TooltipFor(int cardId, bool mayOpen) {
    switch (ClanWarCardPool::GetElementType(cardId)) {
    case ElementType::Summoner:
        return Reach<ClanWarSummonerTooltip>(mayOpen);
    case ElementType::Monster:
        return Reach<ClanWarMonsterTooltip>(mayOpen);
    default:
        return Reach<ClanWarSkillTooltip>(mayOpen);
    }
}

}

Ref<ClanWarTooltip> ClanWarTooltip::Open(int cardId) {
    return TooltipFor(cardId, true);
}

// Goes by the kind of card and not by the card itself, so the popup found may show another one;
// LevelUp compares the ids.
Ref<ClanWarTooltip> ClanWarTooltip::FindOpen(int cardId) {
    return TooltipFor(cardId, false);
}

void ClanWarTooltip::ShowAtLevel(int cardId, int level) {
    Open(cardId)->Show(ClanWarCardPool::CreateData(cardId), true, false, level);
}

void ClanWarTooltip::Created() {
    TooltipPopup::Created();
    _useButton->onClick.Add({this, &ClanWarTooltip::Use});
    // An upgrade holds the popup open, but a first purchase does not, as IsBought is still false
    // then.
    _upgradeButton->requestUpgrade.Add({this, [this] { _onRequestUpgrade = _data.IsBought; }});
    _upgradeButton->requestUpgradeDone.Add({this, [this] { _onRequestUpgrade = false; }});
}

void ClanWarTooltip::Close() {
    if (_onRequestUpgrade)
        return;
    // Copied before closing, so that the call below does not depend on the popup's members any
    // more.
    const Action<> closed = OnClose;
    TooltipPopup::Close();
    closed();
}

void ClanWarTooltip::Show(const ClanWarCardData& data, bool showDefault, bool showUseButton, int level) {
    if (!OnSetToolTip(data, level == OwnLevel ? data.Level : level, data.IsBought))
        return;
    ShowLevel(_level);
    if (!showDefault)
        OnSetMyInfo(showUseButton);
}

bool ClanWarTooltip::OnSetToolTip(const ClanWarCardData& data, int level, bool showsNextLevel) {
    _data = data;
    _level = level;
    UI2::Show(_gauge, false);
    // Hidden before SetUseButton is called, which looks at both buttons to decide on the room for
    // them.
    UI2::Show(_upgradeButton, false);
    SetUseButton(false);
    return ShowPage(ClanWarCardPool::LevelCardOf(data.Id), level, showsNextLevel);
}

void ClanWarTooltip::OnSetMyInfo(bool showUseButton, const char* upgradeKey) {
    _gauge->SetMine(_data.GaugeData);
    _upgradeButton->OnSetInfo(ClanWarCardPool::LevelCardOf(_data.Id), _level, _data.GaugeData.NeedPoint,
                              UI2::Translate(_data.IsBought ? upgradeKey : "UI.ClanWar.ClanWarDeck.BuyCard"));
    SetUseButton(showUseButton);
}

void ClanWarTooltip::SetUseButton(bool showUseButton) {
    // Kept so that OnLevelUp can ask for the same button again.
    _showUseButton = showUseButton;
    if (showUseButton)
        _useButton->OnSetInfo(_data.Id);
    else
        UI2::Show(_useButton, false);
    MakeRoomForButtons(_useButton->Owner().IsShown() || _upgradeButton->Owner().IsShown());
}

void ClanWarTooltip::LevelUp(const ClanWarCardData& data) {
    if (data.Id != _data.Id)
        return;
    _data = data;
    _level = data.Level;
    _page->OnResetInfo(_level);
    ShowLevel(_level);
    PopLevel();
    OnLevelUp();
}

void ClanWarTooltip::PopLevel() {
    // Ends a pop that is still running, so that two do not scale the field at once; the five steps
    // take 0.4 seconds together.
    _pop.Stop();
    _sound.Play(&Common::StaticData::SoundInfo::UpgradeUseCardSfxPath);
    _pop = Tween::Sequence()
               .Append(Tween::Scale(_levelField, 0.5f, 0.05f))
               .Append(Tween::Scale(_levelField, 3, 0.2f))
               .Append(Tween::Scale(_levelField, 0.8f, 0.05f))
               .Append(Tween::Scale(_levelField, 1.1f, 0.05f))
               .Append(Tween::Scale(_levelField, 1, 0.05f))
               .OnEnd({this, [this] { _sound.Stop(); }});
}

// The tooltip goes first, as the choice of a slot opens under it.
void ClanWarTooltip::Use() {
    if (_onRequestUpgrade)
        return;
    // Callback and id are copied because Close comes first; OnClose is therefore called before the
    // use callback.
    const Action<int> use = OnUseButtonClick;
    const int cardId = _data.Id;
    Close();
    use(cardId);
}

}
