/*
 * Sends changes of decks and card levels and keeps the decks in MyInfo in step with the answers. A
 * change of one slot, a swap or a switch of the deck in use is sent first, then counted, applied
 * and usually shown; its answer ends the count and takes the change back if it was refused. A
 * whole new set of cards is written only after it is accepted. The count of changes on their way
 * feeds the flag that holds back further single changes. Level-ups stay outside that count and end
 * in one common method.
 */
#include "online/requests/families/DeckRequests.h"

#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/DeckEvents.h"
#include "online/player/LobbyModel.h"
#include "online/requests/Belongings.h"
#include "online/service/web/WebClient.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using Events::EventAttributeType;

namespace {

DeckInfoListModel& MyDecks() {
    // Dereferenced without a check: the deck list has to be in MyInfo before this family is used,
    // and Release needs it too.
    return *MyInfo::Instance()->DeckInfoModel;
}

// A null deck is passed over, so callers may hand on what they looked up.
void Show(const std::shared_ptr<DeckInfo>& deck) {
    if (deck != nullptr)
        Events::Send(EventAttributeType::OnChangeDeckOk, Events::OnChangeDeckOkParam(deck));
}

}

const HttpMessageHandlers& DeckRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&DeckRequests::OnUpdateDeck>(Path::UpdateDeck),
        HttpMessage<&DeckRequests::OnUpdateAllDeck>(Path::UpdateAllDeck),
        HttpMessage<&DeckRequests::OnUpdateCurrentDeck>(Path::UpdateCurrentDeck),
        HttpMessage<&DeckRequests::OnSwapDeck>(Path::SwapDeck),
        HttpMessage<&DeckRequests::OnDeleteDeck>(Path::DeleteDeck),
        HttpMessage<&DeckRequests::OnMonsterLevelUp>(Path::MonsterLevelUp),
        HttpMessage<&DeckRequests::OnSummonerSkillLevelUp>(Path::SummonerSkillLevelUp),
    };
    return handlers;
}

void DeckRequests::Release() {
    // The count and the flag have to be reset together. A change whose answer no longer comes
    // would otherwise keep the flag up and block later ones.
    _changesOut = 0;
    MyDecks().IsRequestUpdateDeck = false;
}

// The flag is up before anybody hears of the change, and down before they hear of its end: who listens may
// send the next.
void DeckRequests::BeginChange() {
    // A count is kept because UpdateDeckAll does not look at the flag, so two changes may be out
    // at once. The first answer takes 2 to 1 and the flag stays up; the second takes 1 to 0 and it
    // goes down.
    ++_changesOut;
    MyDecks().IsRequestUpdateDeck = true;
}

std::shared_ptr<DeckInfo> DeckRequests::EndChange(const DefaultResponseModel& reply, const char* operation) {
    Debug::LogFormat("{} {}", operation, Succeeded(reply) ? "Update done." : "Failed to update deck.");
    MyDecks().IsRequestUpdateDeck = --_changesOut > 0;
    // The deck is found by the id that the request was sent with, so the answer need not name it.
    return MyDecks().GetDeckInfo(int(AskedId()));
}

void DeckRequests::UpdateDeck(int deckNo, int slot, int monsterId, bool waitResponse) {
    if (MyDecks().IsRequestUpdateDeck)
        return;
    const auto deck = MyDecks().GetDeckInfo(deckNo);
    Debug::LogFormat("UpdateDeck : {}, {}, {}", deckNo, slot, monsterId);
    // Nothing is changed until the request has really gone out; without an answer to come, nobody
    // would undo it. `waitResponse` travels along because the answer's handler decides by it.
    if (!Send(Path::UpdateDeck, Gate::None,
              MessageData::Data("SlotIndex", slot, "MonsterId", monsterId, "WaitResponse", waitResponse),
              deckNo))
        return;
    BeginChange();
    // The whole of the slots is copied before the new card goes in, as this copy is what a refusal
    // brings back.
    deck->PrevSlotData = deck->SlotData;
    deck->SlotData[slot] = monsterId;
    if (!waitResponse)
        Show(deck);
}

void DeckRequests::OnUpdateDeck(const UpdateDeckModel& reply) {
    const auto deck = EndChange(reply, "DeckUpdateOK");
    if (!Succeeded(reply))
        deck->ApplyPrevSlotData();
    // Three cases: a refusal shows the restored deck, an acceptance with WaitResponse shows the
    // change for the first time, and one without it shows nothing, as the change is on screen
    // already.
    if (!Succeeded(reply) || reply.WaitResponse)
        Show(deck);
}

void DeckRequests::UpdateDeckAll(int deckNo, const std::vector<int>& cards) {
    // No copy of the slots is needed, since the deck stays untouched until the answer.
    if (Send(Path::UpdateAllDeck, Gate::Wait, MessageData::Data("Cards", cards), deckNo))
        BeginChange();
}

void DeckRequests::OnUpdateAllDeck(const UpdateAllDeckModel& reply) {
    const auto deck = EndChange(reply, "UpdateDeckAll");
    // The old cards are still in place, so there is nothing to restore.
    if (!Succeeded(reply))
        return Events::Send(EventAttributeType::OnChangeDeckFail);
    // The cards come from the request itself and fill the slots from StartSlot on: {11, 12, 13} go
    // to StartSlot, StartSlot + 1 and StartSlot + 2. Clearing first removes slots that a shorter
    // list would leave behind.
    deck->SlotData.clear();
    for (int slot = Deck::StartSlot; const int card : AskedList("Cards"))
        deck->SlotData[slot++] = card;
    Show(deck);
}

void DeckRequests::UpdateCurrentDeck(int deckNo) {
    DeckInfoListModel& decks = MyDecks();
    if (decks.IsRequestUpdateDeck || deckNo == decks.CurrentUsingDeck)
        return;
    const auto deck = decks.GetDeckInfo(deckNo);
    Debug::LogFormat("UpdateCurrentDeck deckNo : {}", deckNo);
    if (!Send(Path::UpdateCurrentDeck, Gate::None, {}, deckNo))
        return;
    BeginChange();
    // Has to come before the assignment below, or the number to go back to would be lost.
    decks.SetPrevUsingDeckNo();
    decks.CurrentUsingDeck = deckNo;
    Show(deck);
}

void DeckRequests::OnUpdateCurrentDeck(const DefaultResponseModel& reply) {
    EndChange(reply, "UpdateCurrentDeck");
    // The deck is shown again only if the former number was really put back; a success was shown
    // when it was sent.
    if (!Succeeded(reply) && MyDecks().ApplyPrevUsingDeckNo())
        Show(MyDecks().GetCurrentDeckInfo());
}

void DeckRequests::SwapDeck(int deckNo, int slot1, int slot2) {
    DeckInfoListModel& decks = MyDecks();
    if (decks.IsRequestUpdateDeck)
        return;
    const auto deck = decks.GetCurrentDeckInfo();
    // The slots are checked against the deck in use, whatever `deckNo` says. The next check makes
    // sure that the deck sent is that same one.
    if (!Deck::CanSwap(deck->SlotData, slot1, slot2))
        return Debug::LogFormat("SwapDeck slot error : {} {} {}", deckNo, slot1, slot2);
    if (deckNo != decks.CurrentUsingDeck)
        return Debug::LogFormat("SwapDeck deck error : {} {}", deckNo, decks.CurrentUsingDeck);
    if (!Send(Path::SwapDeck, Gate::None, MessageData::Data("slot1", slot1, "slot2", slot2), deckNo))
        return;
    BeginChange();
    deck->PrevSlotData = deck->SlotData;
    std::swap(deck->SlotData[slot1], deck->SlotData[slot2]);
    Show(deck);
}

void DeckRequests::OnSwapDeck(const DefaultResponseModel& reply) {
    const auto deck = EndChange(reply, "_OnSwapDeck");
    if (Succeeded(reply))
        return;
    // Puts back the copy made before the swap, rather than swapping a second time.
    deck->ApplyPrevSlotData();
    Show(deck);
}

void DeckRequests::DeleteDeck(int64_t pid, int deckNo) {
    // Goes through Handler with both ids given, because the pid comes from the caller and not from
    // MyInfo.
    Handler.Send(Path::DeleteDeck, Gate::None, {}, {std::to_string(pid), std::to_string(deckNo)});
}

void DeckRequests::OnDeleteDeck(const DefaultResponseModel& reply) {
    Debug::Log(Succeeded(reply) ? "Delete Deck Done" : "DeleteDeck Failed.");
}

void DeckRequests::LevelUpMonster(int monsterId, bool isUseJewel) {
    Debug::LogFormat("LevelUpMonster _playerId : {} / monsterId : {}", Me().Pid, monsterId);
    // BeginChange is not called, so a level-up on its way does not hold back changes of decks.
    Send(Path::MonsterLevelUp, Gate::Wait, MessageData::Data("isUseJewel", isUseJewel), monsterId);
}

void DeckRequests::LevelUpSummonerSkill(int skillId, bool isUseJewel) {
    Debug::LogFormat("SummonerSkill _playerId : {} / skillId : {}", Me().Pid, skillId);
    Send(Path::SummonerSkillLevelUp, Gate::Wait, MessageData::Data("isUseJewel", isUseJewel), skillId);
}

void DeckRequests::OnMonsterLevelUp(const std::shared_ptr<MonsterLevelUpResponse>& reply) {
    TakeLevelUp(reply);
}

void DeckRequests::OnSummonerSkillLevelUp(const std::shared_ptr<MonsterLevelUpResponse>& reply) {
    TakeLevelUp(reply);
}

void DeckRequests::TakeLevelUp(const std::shared_ptr<MonsterLevelUpResponse>& reply) {
    Debug::Log("LevelUp Done");
    if (Succeeded(*reply)) {
        Belongings::ResetMonsterPellix({reply->MonsterId, reply->MonsterLevel, reply->MonsterCount});
        // Both levels must be compared before TakeNumbers takes over the new ones. From 9 to 10
        // the flag becomes true, from 10 to 10 false, which also clears an earlier true. If either
        // side is missing, it stays as it was.
        const auto &now = reply->NumericPlayerInfo, &before = Me().NumericPlayerInfo();
        if (now != nullptr && before != nullptr)
            LobbyModel::Instance().IsPlayerLevelUp = now->Level != before->Level;
        Belongings::TakeNumbers(reply->NumericPlayerInfo);
        Me().Progresses.Apply(reply->ProgressChanges);
    }
    // Sent after the belongings are up to date, so that listeners to a success can read the new
    // state.
    Events::Send(EventAttributeType::OnMonsterLevelUp, Events::OnMonsterLevelUpParam(reply));
    Belongings::TakePrivateCDP(reply->PrivateCDP);
}

}
