/*
 * Shows one cube's possible contents and keeps its timer, price and buttons current. Show looks up
 * the record by grade, level and obtain type, fills in what stays fixed, then calls Refresh, which
 * FrameStep repeats every frame. A tap goes through Activate or Open, which close the popup first
 * and then call the action that the opener set. A borrowed elixir gauge sits in the popup's dock
 * until Close hands it back.
 */
#include "lobby/battletab/slots/CubeSlotInfoPopup.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/cubes/CubeTooltipGrade.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/battletab/slots/CubeSlot.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::CubeSlotInfoPopup, (UI2::PagePopup),
                   (_iconContainer, _nameField, _mysticOrbLevel, _goldAmount, _totalTextField,
                    _cubeTooltipGrade, _indexedGrades, _cubePreviewAnim, _activeButton, _openButton, _timer,
                    _warningText, _timeToOpenText, _timerText, _costText, _timeToOpenTextBadge,
                    _costTextBadge, _elixirDock, _elixirDescriptionObj),
                   (Activate, Open))

namespace UI2::Lobby::Battle {

using namespace ::Lobby::CubeSlotRules;
using Common::StaticData::OrbInfo;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;
using Engine::SceneObject;
using ::Lobby::MyInfo;

namespace {

constexpr Engine::Colour payableText{0.22f, 0.22f, 0.22f, 1}, tooDearText{1, 0, 0, 1};
// Inclusive: a best Elo of exactly 900 still gets the advice badges.
constexpr int bestEloOfANewPlayer = 900;

// The last that fits.
const OrbInfo* FindOrb(const ::Lobby::CubeSlotModel& slot) {
    const OrbInfo* found = nullptr;
    for (const auto& orb : StaticInfoManager::Instance().OrbInfos().GetList())
        if (orb->ConsumeGrade == ConsumeGrade(slot.NumGrade) && orb->Arena == slot.NumLevel &&
            orb->ObtainType == Common::Types::OrbObtain::Craft)
            found = orb.get();
    return found;
}

}

void CubeSlotInfoPopup::Show(const ::Lobby::CubeSlotModel& slot) {
    const OrbInfo* orb = FindOrb(slot);
    if (orb == nullptr) {
        Debug::Log("OrbInfo Doesn't Exist !");
        return Close();
    }
    // Comes before ShowContents and Refresh, which both read _slot. It is a copy, so later changes
    // to the caller's model do not reach the popup.
    _slot = slot;
    ShowContents(*orb);
    SetLabel(_timeToOpenText, CubeSlot::TimeToOpenText(slot));
    Refresh();
}

void CubeSlotInfoPopup::ShowContents(const OrbInfo& orb) {
    // A slot with a fixed cube gets an empty name, and its preview is set up but not played.
    const bool isRandom = _slot.FixedCubeId == 0;
    CubeLooks::CreateModel(orb.ConsumeGrade, _iconContainer, 1.3f);
    for (const auto& look : _indexedGrades)
        look->SetIndex(_slot.NumGrade);
    SetLabel(_nameField, isRandom ? CubeLooks::NameOf(orb.ConsumeGrade) : "");
    SetLabel(_mysticOrbLevel, CubeLooks::LevelText(_slot.NumLevel));
    SetLabel(_goldAmount, CubeLooks::GoldRange(orb));
    SetLabel(_totalTextField, fmt::format("×{}", orb.TotalNumCard));
    _cubeTooltipGrade->OnSetData(orb);
    _cubePreviewAnim.Init(orb);
    if (isRandom)
        _cubePreviewAnim.Play();
}

void CubeSlotInfoPopup::Refresh() {
    const MyInfo& me = *MyInfo::Instance();
    const bool isStarted = IsStarted(_slot);
    // Exactly one of these three is visible: the timer once the cube is started, the warning while
    // another cube counts down, the start button otherwise. The qualified name is needed because
    // the member Show hides the free function.
    UI2::Show(_timer, isStarted);
    UI2::Show(_warningText, !isStarted && IsAnyCountingDown());
    UI2::Show(_activeButton, !isStarted && !IsAnyCountingDown());
    SetLabel(_timerText, Foundation::FastFormatter::Format_hh_mm_ss(TimeLeft(_slot)));

    const Price price = PriceOf(_slot, me.TimeElixir->Count);
    SetLabel(_costText, price.Elixir > 0 ? std::to_string(price.Elixir) : " 0 ");
    Tint(_costText, price.UseJewel ? tooDearText : payableText);
    const bool isAdvised = me.BestElo() <= bestEloOfANewPlayer;
    // For a new player exactly one badge shows: on the opening time when the price would take
    // jewels, on the cost when it would not.
    UI2::Show(_timeToOpenTextBadge, isAdvised && price.UseJewel);
    UI2::Show(_costTextBadge, isAdvised && !price.UseJewel);
}

void CubeSlotInfoPopup::BorrowElixirGauge(Engine::Ref<SceneObject> gauge) {
    // A second call must change nothing: it would record the dock as the gauge's home, and Close
    // would then leave the gauge in the popup.
    if (_elixirGaugeRt || !gauge)
        return;
    _elixirGaugeRt = gauge;
    _homeOfTheGauge = gauge->Parent();
    gauge->SetParent(_elixirDock, SceneObject::Keep::Local);
    UI2::Show(_elixirDescriptionObj, true);
}

// The lesson ends with an open cube.
void CubeSlotInfoPopup::ShowTutorialHand() {
    if (!_hand)
        _hand = CreateFromAsset("ui2/tutorial:LobbyTutorialHand", _openButton);
}

void CubeSlotInfoPopup::Activate() {
    // The action is copied out first, so that nothing after Close depends on the popup's members.
    const Engine::Action<> activate = OnClickActive;
    Close();
    activate();
}

void CubeSlotInfoPopup::Open() {
    const Engine::Action<Price> open = OnClickOpen;
    // Worked out at the tap from the elixir held now, and before Close for the same reason as the
    // copied action.
    const Price price = PriceOf(_slot, MyInfo::Instance()->TimeElixir->Count);
    Close();
    open(price);
}

void CubeSlotInfoPopup::Close() {
    // The gauge goes home before the base class closes the popup, or it would still be a child of
    // the dock by then.
    if (_elixirGaugeRt && _homeOfTheGauge)
        _elixirGaugeRt->SetParent(_homeOfTheGauge, SceneObject::Keep::Local);
    ClosablePopup::Close();
}

void CubeSlotInfoPopup::Destroyed() {
    _cubePreviewAnim.Release();
    SinglePopup::Destroyed();
}

}
