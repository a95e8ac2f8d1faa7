#include "lobby/battletab/slots/CubeSlotsView.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/rewards/BuyMessageBox.h"
#include "collection/rewards/NotEnoughJewels.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "foundation/events/lobby/TutorialEvents.h"
#include "lobby/battletab/craft/MakeCubeMotion.h"
#include "lobby/battletab/lessons/CraftTutorial.h"
#include "lobby/battletab/slots/CubeSlot.h"
#include "lobby/battletab/slots/CubeSlotInfoPopup.h"
#include "online/player/LobbyModel.h"
#include "online/player/Places.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "ui/Widgets.h"
#include "ui/badges/GroupBadge.h"
#include "ui/tips/SystemMessage.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::CubeSlotsView, (),
                   (_cubeSlots, _stockText, _badge, _changeGradeCubeBase, _elixirGaugeRt), ())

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

constexpr float tick = 0.3f;
constexpr Engine::RealSeconds longestWaitForContents{12}; // past a request's own time-out

bool IsCraftLesson(const Common::StaticData::Mission::LobbyMissionInfo& lesson) {
    return lesson.CompleteConditionInfo.Type == Common::Types::LobbyCompleteConditionType::Craft;
}

void ShowError(LobbyErrors code) {
    SystemMessage::Show(fmt::format("{}({})", Translate("UI.RunErrors.NetworkError"), int(code)));
}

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
        Events::Handler<&CubeSlotsView::OnActiveCubeSlot>(EventAttributeType::OnActiveCubeSlot),
        Events::Handler<&CubeSlotsView::OnOpenCubeSlot>(EventAttributeType::OnOpenCubeSlot),
        Events::Handler<&CubeSlotsView::EndWaiting>(EventAttributeType::OnOpenCube),
        Events::Handler<&CubeSlotsView::OnActiveTutorial>(EventAttributeType::OnActiveTutorial),
        Events::Handler<&CubeSlotsView::OnCompleteTutorial>(EventAttributeType::OnCompleteTutorial),
    });
    return handlers;
}

void CubeSlotsView::Created() {
    Events::EventComponent::Created();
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

void CubeSlotsView::OnActiveTutorial(const Events::OnActiveTutorialParam& lesson) {
    if (!IsCraftLesson(*lesson.MissionInfo))
        return;
    _tutorialId = lesson.MissionInfo->Id;
    if (!Get<CraftTutorial>())
        Owner().Add<CraftTutorial>(lesson.MissionInfo);
}

void CubeSlotsView::OnCompleteTutorial(const Events::OnCompleteTutorialParam& lesson) {
    if (IsCraftLesson(*lesson.MissionInfo))
        _tutorialId.reset();
}

void CubeSlotsView::FrameStep() {
    if (!_init || (pollTimer += Engine::Time::FrameSeconds()) < tick)
        return;
    pollTimer = 0;
    for (const auto& slot : _cubeSlots)
        slot->Tick();
    if (const int slot = SlotThatNeedsThePlayer(); slot != _badgeSlot)
        ShowBadge(slot);
}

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

int CubeSlotsView::SlotThatNeedsThePlayer() const {
    using enum CubeSlot::State;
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
    const ::Lobby::CubeSlotModel model = slot->Model();
    const bool isForCrafting = slot->CurrentState() == CubeSlot::State::PendingMaking;
    if (_slotInCrafting && (isForCrafting || slot == _slotInCrafting))
        return;
    if (isForCrafting)
        StartRoutine(Craft(slot));
    else if (HasCube(model) && IsOver(model))
        Open(model.SlotIndex, {});
    else if (HasCube(model))
        ShowInfo(model);
}

// The request and the first half of the motion run side by side.
Engine::Routine CubeSlotsView::Craft(Ref<CubeSlot> slot) {
    PlaySound(&SoundInfo::ChangeCubeSfxPath);
    _slotInCrafting = slot;
    _craftedGrade.reset();
    SetGradeChanging(true);
    AbstractLobbyHandler::Instance()->Cubes().MakeCubeSlot(slot->Model().SlotIndex);
    co_yield slot->ChangeGradeToBronze();
    while (!_craftedGrade)
        co_yield Engine::NextFrame{};
    _slotInCrafting = nullptr;
    slot->DoneChangeGrade();
    RevealGrade(slot, *_craftedGrade);
}

void CubeSlotsView::OnMakeCubeSlot(const Events::OnMakeCubeSlotParam& reply) {
    const bool isMade = reply.ErrorCode == LobbyErrors::Success;
    _craftedGrade = isMade ? ConsumeGrade(reply.CubeSlotModel->NumGrade) : ConsumeGrade::Unknown;
    if (!isMade)
        ShowError(reply.ErrorCode);
    Reload();
}

void CubeSlotsView::RevealGrade(Ref<CubeSlot> slot, ConsumeGrade grade) {
    const bool isBetter = grade != ConsumeGrade::Bronze && grade != ConsumeGrade::Unknown;
    const auto motion = isBetter ? CreateFromAsset<MakeCubeMotion>("ui2/craft:MakeCubeMotion") : nullptr;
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
    if (!cube)
        return slot->EnableCubeImage(true);
    Tween::Sequence()
        .Append(Tween::Scale(cube, 0.45f, 1))
        .Join(Tween::WorldPosition(cube, slot->CubeImage()->Transform.WorldPosition(), 1))
        .OnEnd({this, [slot, cube] {
                    slot->EnableCubeImage(true);
                    Engine::SceneObject::Destroy(cube);
                }});
}

void CubeSlotsView::ShowInfo(const ::Lobby::CubeSlotModel& slot) {
    const auto popup = CubeSlotInfoPopup::Instance();
    const int index = slot.SlotIndex;
    popup->OnClickActive = {this, [index] {
                                PlaySound(&SoundInfo::CommonButtonSfxPath);
                                AbstractLobbyHandler::Instance()->Cubes().ActiveCubeSlot(index);
                            }};
    popup->OnClickOpen = {this, [this, index](Price price) { Open(index, price); }};
    popup->Show(slot);
    if (!popup)
        return;
    popup->BorrowElixirGauge(_elixirGaugeRt);
    if (_tutorialId)
        popup->ShowTutorialHand();
}

void CubeSlotsView::OnActiveCubeSlot(const Events::OnActiveCubeSlotParam& reply) {
    if (reply.ErrorCode == LobbyErrors::Success)
        Reload();
    else
        ShowError(reply.ErrorCode);
}

void CubeSlotsView::Open(int slotIndex, const Price& price) {
    if (price.UseJewel)
        AskForJewels(slotIndex, price);
    else
        SendOpen(slotIndex, false, price.UseElixir);
}

void CubeSlotsView::AskForJewels(int slotIndex, const Price& price) {
    const auto box = BuyMessageBox::OnShow();
    box->OnSetMessage(Translate("UI.ElixirMatchErrors.NotEnoughJemWindow.Title"),
                      Translate("UI.LobbyErrors.NotEnoughCraftCoin.Description",
                                Translate("CraftInfo.TimeElixir"),
                                price.Elixir - MyInfo::Instance()->TimeElixir->Count));
    const auto pay = [this, box, slotIndex, jewels = price.Jewels] {
        box->Close();
        if (MyInfo::Instance()->NumericPlayerInfo()->Jewel < jewels)
            ShowNotEnoughJewels();
        else
            SendOpen(slotIndex, true, false);
    };
    box->AddButton(std::to_string(price.Jewels), Common::Types::PaymentType::Jewel)->Clicked.Add({this, pay});
}

void CubeSlotsView::SendOpen(int slotIndex, bool useJewel, bool useElixir) {
    PlaySound(&SoundInfo::CommonButtonSfxPath);
    _busy.Show();
    AbstractLobbyHandler::Instance()->Cubes().OpenCubeSlot(slotIndex, useJewel, useElixir);
}

void CubeSlotsView::OnOpenCubeSlot(const Events::OnOpenCubeSlotParam& reply) {
    if (reply.ErrorCode == LobbyErrors::Success) {
        if (_tutorialId)
            AbstractLobbyHandler::Instance()->Missions().CompleteMission({*_tutorialId});
        Reload();
        _patience = StartRoutine(GiveUpOnTheContents());
        return;
    }
    EndWaiting();
    if (reply.ErrorCode == LobbyErrors::NotEnoughJewel) {
        ShowNotEnoughJewels();
    } else if (reply.ErrorCode == LobbyErrors::NotDone && reply.CubeSlotModel != nullptr) {
        SystemMessage::Show(Translate("UI.Craft.NotUnlockedYet"));
        ShowInfo(*reply.CubeSlotModel); // with the price of opening it now
    } else {
        ShowError(reply.ErrorCode);
    }
}

// Nobody tells when the request for them fails. The cube is the player's, and opens at the next entry.
Engine::Routine CubeSlotsView::GiveUpOnTheContents() {
    co_yield longestWaitForContents;
    EndWaiting();
}

void CubeSlotsView::EndWaiting() {
    Engine::Routines::Stop(_patience);
    _busy.Hide();
}

}
