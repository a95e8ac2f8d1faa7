/*
 * Feeds the row of slots and runs crafting. SetCubePieceCount pairs the player's slot models with
 * the slot views by index and gives each its share of pieces; FrameStep then ticks the views and
 * moves the badge when another slot needs the player more. A tap either starts Craft or is passed
 * on through OnClickCube. Craft sends the request, plays the slot's animation and waits for
 * OnMakeCubeSlot to leave the grade in _craftedGrade; a grade above Bronze then goes through
 * RevealGrade and FlyIntoSlot.
 */
#include "lobby/battletab/slots/CubeSlotsView.h"

#include "collection/cubes/CubeLooks.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "lobby/battletab/craft/MakeCubeMotion.h"
#include "lobby/battletab/slots/CubeSlot.h"
#include "online/player/CubeSlotRules.h"
#include "online/player/LobbyModel.h"
#include "online/player/Places.h"
#include "online/requests/families/CubeRequests.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/badges/GroupBadge.h"
#include "ui/tips/SystemMessage.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::CubeSlotsView, (),
                   (_cubeSlots, _stockText, _badge, _changeGradeCubeBase), ())

namespace UI2::Lobby::Battle {

using namespace ::Lobby::CubeSlotRules;
using Common::StaticData::SoundInfo;
using Engine::Ref;
using Engine::Tween;
using Events::EventAttributeType;
using ::Lobby::AbstractLobbyHandler;
using ::Lobby::LobbyErrors;
using ::Lobby::MyInfo;

namespace {

// In seconds. A timer that runs out shows in the row up to about this much later.
constexpr float tick = 0.3f;

// The lobby holds its cube popups back meanwhile.
void SetGradeChanging(bool isChanging) {
    ::Lobby::LobbyModel::Instance().IsChangeCraftCube = isChanging;
    ::Lobby::LobbyModel::Instance().IsCompleteCraftMotion = !isChanging;
}

}

const Events::EventHandlers& CubeSlotsView::GetEventHandlers() const {
    static const auto handlers = ::Lobby::Places::AtEachChange<&CubeSlotsView::Refresh>({
        Events::Handler<&CubeSlotsView::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&CubeSlotsView::OnMakeCubeSlot>(EventAttributeType::OnMakeCubeSlot),
    });
    return handlers;
}

void CubeSlotsView::Created() {
    Events::EventComponent::Created();
    // The slot is captured by value: the handler runs long after this loop variable is gone.
    for (const Ref<CubeSlot> slot : _cubeSlots)
        slot->OnClick.Add({this, [this, slot] { OnClickSlot(slot); }});
}

void CubeSlotsView::Destroyed() {
    ::Lobby::LobbyModel::Instance().IsChangeCraftCube = false;
    Events::EventComponent::Destroyed();
}

void CubeSlotsView::OnInitPlayerInfo() {
    _init = true;
}

void CubeSlotsView::Refresh() {
    Reveal(Owner(), ::Lobby::Places::IsOpen(::Lobby::Place::Home));
}

void CubeSlotsView::FrameStep() {
    // Until the player's data has come there are no models worth ticking, and the time is not even
    // counted.
    if (!_init || (pollTimer += Engine::Time::FrameSeconds()) < tick)
        return;
    pollTimer = 0;
    for (const auto& slot : _cubeSlots)
        slot->Tick();
    // Compared first, so that the badge is not hidden and shown again at every tick.
    if (const int slot = SlotThatNeedsThePlayer(); slot != _badgeSlot)
        ShowBadge(slot);
}

// Deals from the left, and slots with a cube get nothing. If a cube took 4 pieces, a count of 6
// over empty, cube, empty would give shares of 4, 0 and 2. Pieces beyond what the slots take
// appear only in the stock label, and a negative count is treated as 0.
void CubeSlotsView::SetCubePieceCount(int count) {
    _cubePieceCount = std::max(count, 0);
    SetLabel(_stockText, _cubePieceCount);
    const auto& models = MyInfo::Instance()->CubeSlots;
    int left = _cubePieceCount;
    for (size_t i = 0; i < std::min(models.size(), _cubeSlots.size()); ++i) {
        const int share = HasCube(*models[i]) ? 0 : std::min(left, PiecesOfACube());
        left -= share;
        _cubeSlots[i]->Set(*models[i], share);
    }
    ShowBadge(SlotThatNeedsThePlayer());
}

void CubeSlotsView::Reload() {
    SetCubePieceCount(MyInfo::Instance()->CubePiece());
}

void CubeSlotsView::ShowError(LobbyErrors code) {
    SystemMessage::Show(fmt::format("{}({})", Translate("UI.RunErrors.NetworkError"), int(code)));
}

int CubeSlotsView::SlotThatNeedsThePlayer() const {
    using enum CubeSlot::State;
    // The states are tried in order of urgency, so a finished cube beats a better one that still
    // waits. Within Done and PendingActivating the highest grade wins and a tie keeps the
    // leftmost: finished grades 1, 3, 3 give index 1. For the other two states the leftmost slot
    // is taken.
    for (const CubeSlot::State need :
         {Done, PendingMaking, PendingActivating, PendingActivating_OtherSlotActivated_CanActivateCost}) {
        const bool prefersTheBest = need == Done || need == PendingActivating;
        int found = -1;
        for (int i = 0; i < std::ssize(_cubeSlots); ++i)
            if (_cubeSlots[i]->CurrentState() == need &&
                (found < 0 ||
                 (prefersTheBest && _cubeSlots[i]->Model().NumGrade > _cubeSlots[found]->Model().NumGrade)))
                found = i;
        if (found >= 0)
            return found;
    }
    return -1;
}

void CubeSlotsView::ShowBadge(int slot) {
    _badgeSlot = slot;
    _badge->Hide(true);
    _badge->ShowAt(slot, true);
}

void CubeSlotsView::OnClickSlot(Ref<CubeSlot> slot) {
    const bool isForCrafting = slot->CurrentState() == CubeSlot::State::PendingMaking;
    // During a craft no second one may start. The slot being crafted ignores taps too, since the
    // reply can put a cube into it while its animation still plays. Cubes in other slots stay
    // usable.
    if (_slotInCrafting && (isForCrafting || slot == _slotInCrafting))
        return;
    if (isForCrafting)
        StartRoutine(Craft(slot));
    else if (HasCube(slot->Model()))
        OnClickCube(slot);
}

// The request and the first half of the motion run side by side.
Engine::Routine CubeSlotsView::Craft(Ref<CubeSlot> slot) {
    PlaySound(&SoundInfo::ChangeCubeSfxPath);
    _slotInCrafting = slot;
    // Cleared before the request goes out, so that the wait below cannot take the grade of an
    // earlier craft for this one's answer.
    _craftedGrade.reset();
    SetGradeChanging(true);
    AbstractLobbyHandler::Instance()->Cubes().MakeCubeSlot(slot->Model().SlotIndex);
    co_yield slot->ChangeGradeToBronze();
    // The animation may end before the reply comes; the light stays on meanwhile. If the reply
    // came first, this loop is skipped.
    while (!_craftedGrade)
        co_yield Engine::NextFrame{};
    _slotInCrafting = nullptr;
    slot->DoneChangeGrade();
    RevealGrade(slot, *_craftedGrade);
}

void CubeSlotsView::OnMakeCubeSlot(const Events::OnMakeCubeSlotParam& reply) {
    const bool isMade = reply.ErrorCode == LobbyErrors::Success;
    // A refusal must store a grade as well, or Craft would wait on. The model in the reply is read
    // only on success.
    _craftedGrade = isMade ? ConsumeGrade(reply.CubeSlotModel->NumGrade) : ConsumeGrade::Unknown;
    if (!isMade)
        ShowError(reply.ErrorCode);
    Reload();
}

void CubeSlotsView::RevealGrade(Ref<CubeSlot> slot, ConsumeGrade grade) {
    const bool isBetter = grade != ConsumeGrade::Bronze && grade != ConsumeGrade::Unknown;
    const auto motion = isBetter ? CreateFromAsset<MakeCubeMotion>("ui2/craft:MakeCubeMotion") : nullptr;
    // Stays set while the motion plays, and FlyIntoSlot clears it. With no motion, for Bronze, a
    // refusal or an asset that could not be created, it is cleared here.
    SetGradeChanging(bool(motion));
    if (!motion)
        return;
    slot->EnableCubeImage(false);
    motion->OnComplete.Add({this, [this, slot, grade] { FlyIntoSlot(slot, grade); }});
    motion->Show(ConsumeGrade::Bronze, grade);
}

void CubeSlotsView::FlyIntoSlot(Ref<CubeSlot> slot, ConsumeGrade grade) {
    SetGradeChanging(false);
    const Ref<Engine::SceneObject> cube = CubeLooks::CreateModel(grade, _changeGradeCubeBase);
    // Without a model there is no flight whose end would bring the picture back, so it is shown at
    // once.
    if (!cube)
        return slot->EnableCubeImage(true);
    // The model shrinks and travels for one second towards where the slot's picture is now; then
    // the real picture replaces it.
    Tween::Sequence()
        .Append(Tween::Scale(cube, 0.45f, 1))
        .Join(Tween::WorldPosition(cube, slot->CubeImage()->Transform.WorldPosition(), 1))
        .OnEnd({this, [slot, cube] {
                    slot->EnableCubeImage(true);
                    Engine::SceneObject::Destroy(cube);
                }});
}

}
