#include "lobby/social/war/cards/ClanWarTooltip.h"

#include "collection/tooltips/CardPage.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "lobby/social/war/cards/ClanWarSummonerTooltip.h"
#include "lobby/social/war/cards/ClanWarTooltipUseButton.h"
#include "lobby/social/war/cards/ClanWarUpgradeButton.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"
#include "lobby/social/war/deck/ClanWarElementGauge.h"
#include "presentation/effects/EffectManager.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarTooltip, (UI2::ClosablePopup),
                   (_page, _scrollRect, _levelField, _gauge, _useButton, _upgradeButton), ())
DESCRIBE_COMPONENT(Social::ClanWarMonsterTooltip, (Social::ClanWarTooltip), (), ())
DESCRIBE_COMPONENT(Social::ClanWarSkillTooltip, (Social::ClanWarTooltip), (), ())

namespace Social {

using namespace Engine;
using UI2::Lobby::Deck::ElementType;

namespace {

constexpr float buttonsHeight = 100;

template <class Tooltip>
Ref<ClanWarTooltip> Reach(bool mayOpen) {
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

Ref<ClanWarTooltip> ClanWarTooltip::FindOpen(int cardId) {
    return TooltipFor(cardId, false);
}

void ClanWarTooltip::ShowAtLevel(int cardId, int level) {
    Open(cardId)->Show(ClanWarCardPool::CreateData(cardId), true, false, level);
}

ClanWarTooltip::Manners ClanWarTooltip::GetManners() const {
    return {.HideSound =
                Common::StaticInfo::StaticInfoManager::Instance().SoundInfo()->CommonPopupHideSfxPath};
}

void ClanWarTooltip::Created() {
    ClosablePopup::Created();
    _scrollHeight = _scrollRect->Transform.Size().y;
    _useButton->onClick.Add({this, &ClanWarTooltip::Use});
    _upgradeButton->requestUpgrade.Add({this, [this] { _onRequestUpgrade = _data.IsBought; }});
    _upgradeButton->requestUpgradeDone.Add({this, [this] { _onRequestUpgrade = false; }});
}

void ClanWarTooltip::Destroyed() {
    StopSound();
    ClosablePopup::Destroyed();
}

void ClanWarTooltip::Close() {
    if (_onRequestUpgrade)
        return;
    const Action<> closed = OnClose;
    ClosablePopup::Close();
    Events::Send(Events::EventAttributeType::OnCloseMonsterTooltip);
    closed();
}

void ClanWarTooltip::Show(const ClanWarCardData& data, bool showDefault, bool showUseButton, int level) {
    if (!OnSetToolTip(data, level == OwnLevel ? data.Level : level, data.IsBought))
        return;
    ShowLevel("Lv.{0}", _level);
    if (!showDefault)
        OnSetMyInfo(showUseButton);
}

bool ClanWarTooltip::OnSetToolTip(const ClanWarCardData& data, int level, bool showsNextLevel) {
    _data = data;
    _level = level;
    UI2::Show(_gauge, false);
    UI2::Show(_upgradeButton, false);
    SetUseButton(false);
    if (_page->OnSetToolTip(ClanWarCardPool::LevelCardOf(data.Id), level, showsNextLevel))
        return true;
    Close();
    return false;
}

void ClanWarTooltip::ShowLevel(const char* pattern, int level) {
    UI2::SetLabel(_levelField, Foundation::FormatText(pattern, level));
}

void ClanWarTooltip::OnSetMyInfo(bool showUseButton, const char* upgradeKey) {
    _gauge->SetMine(_data.GaugeData);
    _upgradeButton->OnSetInfo(ClanWarCardPool::LevelCardOf(_data.Id), _level, _data.GaugeData.NeedPoint,
                              UI2::Translate(_data.IsBought ? upgradeKey : "UI.ClanWar.ClanWarDeck.BuyCard"));
    SetUseButton(showUseButton);
}

// Without buttons the page takes their room.
void ClanWarTooltip::SetUseButton(bool showUseButton) {
    _showUseButton = showUseButton;
    if (showUseButton)
        _useButton->OnSetInfo(_data.Id);
    else
        UI2::Show(_useButton, false);
    const bool hasButtons = _useButton->Owner().IsShown() || _upgradeButton->Owner().IsShown();
    _scrollRect->Transform.SetHeight(_scrollHeight + (hasButtons ? 0 : buttonsHeight));
}

void ClanWarTooltip::LevelUp(const ClanWarCardData& data) {
    if (data.Id != _data.Id)
        return;
    _data = data;
    _level = data.Level;
    _page->OnResetInfo(_level);
    ShowLevel("LV.{0}", _level);
    PopLevel();
    OnLevelUp();
}

void ClanWarTooltip::PopLevel() {
    _pop.Stop();
    StopSound();
    _soundSerial = UI2::PlaySound(&Common::StaticData::SoundInfo::UpgradeUseCardSfxPath);
    _pop = Tween::Sequence()
               .Append(Tween::Scale(_levelField, 0.5f, 0.05f))
               .Append(Tween::Scale(_levelField, 3, 0.2f))
               .Append(Tween::Scale(_levelField, 0.8f, 0.05f))
               .Append(Tween::Scale(_levelField, 1.1f, 0.05f))
               .Append(Tween::Scale(_levelField, 1, 0.05f))
               .OnEnd({this, &ClanWarTooltip::StopSound});
}

void ClanWarTooltip::StopSound() {
    if (const int serial = std::exchange(_soundSerial, 0))
        if (const auto effects = Presentation::EffectManager::Instance())
            effects->Detach(serial);
}

// The tooltip goes first, as the choice of a slot opens under it.
void ClanWarTooltip::Use() {
    if (_onRequestUpgrade)
        return;
    const Action<int> use = OnUseButtonClick;
    const int cardId = _data.Id;
    Close();
    use(cardId);
}

}
