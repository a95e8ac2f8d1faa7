/*
 * Fills cube slots from pieces, starts their countdown, opens them and shows the rewards cube by
 * cube. A slot request is first tested against what MyInfo holds, and a refusal is sent as the
 * same event that the reply would bring. A successful reply updates MyInfo before that event goes
 * out. Opening is a chain: an opened slot asks for OpenCube, and closing the popup asks for the
 * next one while RemainCubes is above 0.
 */
#include "online/requests/families/CubeRequests.h"

#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "online/platform/NotificationManager.h"
#include "online/player/CubeSlotRules.h"
#include "online/requests/Belongings.h"
#include "online/requests/Openers.h"
#include "online/requests/families/ShopRequests.h"
#include "online/service/web/WebClient.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/lobby/RewardInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;

namespace {

using Slot = std::shared_ptr<CubeSlotModel>;

// Stands in both Begin and End of a slot whose countdown has not begun.
constexpr Engine::DateTime notStarted = Engine::DateTime::UnixEpoch;
constexpr int mailTab = 1;

// Compares SlotIndex and not the position in the list; none if no slot has that index.
Slot FindSlot(int index) {
    const auto& slots = MyInfo::Instance()->CubeSlots;
    const auto found = std::ranges::find(slots, index, &CubeSlotModel::SlotIndex);
    return found != slots.end() ? *found : nullptr;
}

void ReplaceSlot(const Slot& slot) {
    // Puts in the new pointer, so whoever still holds the old slot keeps the old values. A slot
    // with an unknown index is ignored, not added.
    if (const Slot old = FindSlot(slot->SlotIndex))
        std::ranges::replace(MyInfo::Instance()->CubeSlots, old, slot);
}

// The first failed test gives the code: with too few pieces and a full slot the answer is
// NotEnoughCubePiece.
LobbyErrors RefusalToCraft(const Slot& slot) {
    if (slot == nullptr)
        return LobbyErrors::NotExistsCube;
    if (MyInfo::Instance()->CubePiece() < CubeSlotRules::PiecesOfACube())
        return LobbyErrors::NotEnoughCubePiece;
    return CubeSlotRules::HasCube(*slot) ? LobbyErrors::AlreadyFull : LobbyErrors::Success;
}

// Only the first slot that was started is looked at; the service knows of the others.
LobbyErrors RefusalToStart(const Slot& slot) {
    if (slot == nullptr)
        return LobbyErrors::NotExistsCube;
    const auto& slots = MyInfo::Instance()->CubeSlots;
    const auto started =
        std::ranges::find_if(slots, [](const Slot& any) { return CubeSlotRules::IsStarted(*any); });
    // A slot that was started but has finished counting does not stand in the way of the next.
    return started != slots.end() && CubeSlotRules::IsCountingDown(**started) ? LobbyErrors::ProcessedAlready
                                                                              : LobbyErrors::Success;
}

// Jewels are the service's to count.
LobbyErrors RefusalToOpen(const Slot& slot, bool useElixir) {
    if (slot == nullptr)
        return LobbyErrors::InvalidRequest;
    // UseJewel is read as the sign that the elixir at hand does not cover the price. It refuses
    // only a caller who wanted to pay with elixir.
    const bool isShort = CubeSlotRules::PriceOf(*slot, MyInfo::Instance()->TimeElixir->Count).UseJewel;
    return useElixir && isShort ? LobbyErrors::NotEnoughElixir : LobbyErrors::Success;
}

}

const HttpMessageHandlers& CubeRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&CubeRequests::OnMakeCubeSlot>(Path::MakeCubeSlot),
        HttpMessage<&CubeRequests::OnActiveCubeSlot>(Path::ActiveCubeSlot),
        HttpMessage<&CubeRequests::OnOpenCubeSlot>(Path::OpenCubeSlot),
        HttpMessage<&CubeRequests::OnRefreshTimeElixir>(Path::RefreshTimeElixir),
        HttpMessage<&CubeRequests::OnOpenCube>(Path::OpenCube),
    };
    return handlers;
}

void CubeRequests::Release() {
    // Otherwise a failure from before the release would still count as missing elixir in
    // RefreshIfDue.
    _isElixirMissing = false;
}

void CubeRequests::SetMyInfoCubeSlot(const std::vector<std::shared_ptr<CubeSlotModel>>& slots) {
    auto& mine = Me().CubeSlots;
    // An empty list leaves the slots already known. Only if there are none are default slots made:
    // a maximum of 4 gives the indexes 0 to 3.
    if (!slots.empty())
        mine = slots;
    if (mine.empty())
        for (int index = 0; index < StaticInfoManager::Instance().GameLogicInfo()->Numerics->CubeSlotMaxCount;
             ++index)
            mine.push_back(std::make_shared<CubeSlotModel>(GetNewDefaultCubeSlot(index)));
    std::ranges::sort(mine, {}, &CubeSlotModel::SlotIndex);
}

CubeSlotModel CubeRequests::GetNewDefaultCubeSlot(int slotIndex) {
    return {.SlotIndex = slotIndex, .Begin = notStarted, .End = notStarted};
}

void CubeRequests::MakeCubeSlot(int slotIndex) {
    // If the request cannot go out now, or the slots have not come yet, the call ends without an
    // event.
    if (!CanSend(Path::MakeCubeSlot) || Me().CubeSlots.empty())
        return;
    const auto slot = FindSlot(slotIndex);
    if (const LobbyErrors refusal = RefusalToCraft(slot); refusal != LobbyErrors::Success)
        Events::Send(EventAttributeType::OnMakeCubeSlot,
                     Events::OnMakeCubeSlotParam(refusal, Me().NumericPlayerInfo(), slot));
    else
        Send(Path::MakeCubeSlot, Gate::Lock, MessageData::Data("slotIndex", slotIndex));
}

void CubeRequests::OnMakeCubeSlot(const MakeCubeSlotResultModel& reply) {
    // A success that brings no slot must count as an error, because ReplaceSlot reads the slot
    // without a test.
    const LobbyErrors error = ErrorOf(reply, reply.CubeSlot != nullptr);
    if (error == LobbyErrors::Success) {
        Belongings::TakeNumbers(reply.NumericPlayerInfo);
        Me().SetCubePiece(reply.CubePieceCount);
        ReplaceSlot(reply.CubeSlot);
    }
    Events::Send(EventAttributeType::OnMakeCubeSlot,
                 Events::OnMakeCubeSlotParam(error, reply.NumericPlayerInfo, reply.CubeSlot));
}

void CubeRequests::ActiveCubeSlot(int slotIndex) {
    if (!CanSend(Path::ActiveCubeSlot) || Me().CubeSlots.empty())
        return;
    const auto slot = FindSlot(slotIndex);
    if (const LobbyErrors refusal = RefusalToStart(slot); refusal != LobbyErrors::Success)
        Events::Send(EventAttributeType::OnActiveCubeSlot,
                     Events::OnActiveCubeSlotParam(refusal, Me().NumericPlayerInfo(), slot));
    else
        Send(Path::ActiveCubeSlot, Gate::Lock, MessageData::Data("slotIndex", slotIndex));
}

void CubeRequests::OnActiveCubeSlot(const ActiveCubeSlotResultModel& reply) {
    const LobbyErrors error = ErrorOf(reply, reply.CubeSlot != nullptr);
    if (error == LobbyErrors::Success) {
        Belongings::TakeNumbers(reply.NumericPlayerInfo);
        ReplaceSlot(reply.CubeSlot);
    }
    Events::Send(EventAttributeType::OnActiveCubeSlot,
                 Events::OnActiveCubeSlotParam(error, reply.NumericPlayerInfo, reply.CubeSlot));
    // Takes no slot, so it has to come after ReplaceSlot has put the new one in place. It is
    // called after a refusal too.
    Notification::Manager::RefreshCanOpenCubeSlot();
}

void CubeRequests::OpenCubeSlot(int slotIndex, bool useJewel, bool useElixir) {
    if (!CanSend(Path::OpenCubeSlot) || Me().CubeSlots.empty())
        return;
    const auto slot = FindSlot(slotIndex);
    if (const LobbyErrors refusal = RefusalToOpen(slot, useElixir); refusal != LobbyErrors::Success)
        return Events::Send(EventAttributeType::OnOpenCubeSlot,
                            Events::OnOpenCubeSlotParam(refusal, Me().NumericPlayerInfo(), slot));
    // OnOpenCubeSlot reads slotIndex back from the request, so the key must be the same in both.
    Send(Path::OpenCubeSlot, Gate::Lock,
         MessageData::Data("slotIndex", slotIndex, "useElixir", useElixir, "useJewel", useJewel));
}

void CubeRequests::OnOpenCubeSlot(const OpenCubeSlotResultModel& reply) {
    // The reply is not asked which slot it is about. If that slot is no longer in the list,
    // nothing is taken in and no event is sent.
    const auto slot = FindSlot(int(Asked("slotIndex")));
    if (slot == nullptr)
        return;
    // The slot is emptied in place, so the event below carries it with its default values.
    if (Succeeded(reply)) {
        Belongings::TakeNumbers(reply.NumericPlayerInfo);
        *slot = GetNewDefaultCubeSlot(slot->SlotIndex);
        // The wait is set up only when the request has really gone out.
        if (Send(Path::OpenCube, Gate::Interval)) // the slot's cube is now one that the player holds
            WebClient::Instance()->WaitFor(Path::OpenCube);
        // RefreshTimeElixir goes through the interval gate, so without the reset a recent refresh
        // could hold this one back and the count would stay at its value from before the opening.
        WebClient::Instance()->IntervalChecker.Reset(Path::RefreshTimeElixir); // that was for more of it
        RefreshTimeElixir();
        Notification::Manager::RefreshCanOpenCubeSlot();
    }
    Events::Send(EventAttributeType::OnOpenCubeSlot,
                 Events::OnOpenCubeSlotParam(reply.ErrorCode, reply.NumericPlayerInfo, slot));
}

void CubeRequests::RefreshTimeElixir() {
    Send(Path::RefreshTimeElixir, Gate::Interval);
}

void CubeRequests::RefreshIfDue() {
    // Uses another gate than RefreshTimeElixir, so this retry does not go by the interval.
    if (_forTheElixir.IsDue(_isElixirMissing))
        Send(Path::RefreshTimeElixir, Gate::Lock);
}

void CubeRequests::OnRefreshTimeElixir(const RefreshTimeElixirModel& reply) {
    // A success without elixir counts as a failure as well. The old value stays, and the flag lets
    // RefreshIfDue ask again.
    _isElixirMissing = !Succeeded(reply) || reply.TimeElixir == nullptr;
    if (_isElixirMissing)
        return Debug::LogFormat("RefreshTimeElixir failed. {} : {}", CodeOf(reply), reply.ErrorText);
    // Stores the new elixir and keeps the old one for the event: 3 before and 5 now give PrevValue
    // 3 and Value 5. The first reply has nothing before it and gives PrevValue 0.
    const auto before = std::exchange(Me().TimeElixir, reply.TimeElixir);
    Events::OnRefreshTimeElixirParam change;
    change.PrevValue = before != nullptr ? before->Count : 0;
    change.Value = reply.TimeElixir->Count;
    Events::Send(EventAttributeType::OnRefreshTimeElixir, &change);
    Notification::Manager::RefreshTimeElixir(reply.TimeElixir);
}

void CubeRequests::OpenCube() {
    Send(Path::OpenCube, Gate::Interval);
}

void CubeRequests::OnOpenCube(const OpenCubeResultModel& reply) {
    if (!Succeeded(reply))
        return Debug::LogFormat("failed to openCube: {} {}", CodeOf(reply), reply.ErrorText);
    // Without this the interval could hold back the next cube when the popup closes soon after.
    WebClient::Instance()->IntervalChecker.Reset(Path::OpenCube);
    // OnCubeOpenPopupClosed decides by this number, so it must be set before the event that shows
    // the cube.
    Me().RemainCubes = reply.RemainCubeCount;
    Me().Progresses.Apply(reply.ProgressChanges);
    ShowOpenedCube(reply);
    Belongings::TakePrivateCDP(reply.PrivateCDP);
}

void CubeRequests::ShowOpenedCube(const OpenCubeResultModel& cube) {
    Belongings::AddRewardMonsterPellix(cube.RewardList);
    Belongings::AddUnseenGold(cube.CubeGold, cube.RewardList);
    const auto& rewards = StaticInfoManager::Instance().MissionRewardInfos();
    // An id that is not in the table gives display 0 instead of a lookup that cannot succeed.
    const int displayId =
        rewards.Exist(cube.MissionRewardId) ? rewards[cube.MissionRewardId]->CubeDisplayId : 0;
    Events::Send(EventAttributeType::OnOpenCube, Events::OnOpenCubeParam(cube, false, displayId));
}

void CubeRequests::OnCubeOpenPopupClosed() {
    // Cubes go before the mail. With 2 left the next one is asked for and the wish for the mailbox
    // stays; at 0 the wish is taken and cleared, so the mailbox opens once.
    if (Me().RemainCubes > 0)
        OpenCube();
    else if (std::exchange(Me().RequestOpenMailBox, false))
        Openers::Instance().Mail(mailTab);
    Events::Send(EventAttributeType::OnShowPrivateCDP);
}

void CubeRequests::OpenUnReward() {
    const auto& rewards = StaticInfoManager::Instance().RewardInfo();
    while (!Me().RemainUnreward.empty()) {
        // Copied out, because the entry is removed before the id is used again.
        const int id = Me().RemainUnreward.front().RewardId;
        Me().RemoveUnReward(id); // if it stays owed, the next entry brings it again
        // One claim at most goes out in a call. With 4, 7 and 9 owed and 4 unknown, 4 is logged, 7
        // is claimed and 9 stays in the list.
        if (rewards.Exist(id) && Handler.Shop().ClaimCards(*rewards[id]))
            return; // its answer goes on
        Debug::LogFormat("Reward {} has no cards to claim", id);
    }
    // Reached only when no claim has gone out, so owed rewards come before cubes.
    if (Me().RemainCubes > 0)
        OpenCube();
}

void CubeRequests::OpenAtTheEntry() {
    const WebClient& answers = *WebClient::Instance();
    // A lost answer to OpenCube holds back rewards and cubes alike. A lost answer to
    // ReceiveProductReward holds back only the owed rewards, and the cubes go on.
    if (answers.HasLost(Path::OpenCube))
        return;
    if (!answers.HasLost(Path::ReceiveProductReward))
        OpenUnReward();
    else if (Me().RemainCubes > 0)
        OpenCube();
}

}
