/*
 * Runs the war deck popup: Refresh takes one snapshot of the deck and hands it to the deck view
 * and the header, and war events call it again whenever something changed. Level-ups and resets
 * have handlers of their own, since they also touch an open tooltip or the boards. The buttons
 * lead to message boxes, to the training mission and to the next level's popup.
 */
#include "lobby/social/war/deck/ClanWarDeckPopView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Canvas.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/war/cards/ClanWarLevelInfoPopup.h"
#include "lobby/social/war/cards/ClanWarTooltip.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"
#include "lobby/social/war/deck/ClanWarDeckTopInfoView.h"
#include "lobby/social/war/deck/ClanWarDeckView.h"
#include "lobby/social/war/deck/ClanWarResetMessageBox.h"
#include "online/player/Missions.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/service/models/ClanWarModels.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"

DESCRIBE_COMPONENT(Social::ClanWarDeckPopView, (Social::AbstractPopup), (_topInfoView, _clanWarDeckView),
                   (OpenResetPopup, OpenTraining, OpenNextLevel))

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;
using Lobby::LobbyErrors;
using UI2::Translate;

namespace {

// The action may be null, as it is for the plain OK after a failed reset.
void OpenBox(const char* titleKey, const char* textKey, const char* buttonKey, Engine::Action<> action) {
    const auto box = UI2::MessageBox::Instance();
    box->AddButton(Translate(buttonKey), std::move(action), UI2::UIButton::ColorType::Blue);
    box->Open(Translate(titleKey), Translate(textKey));
    box->FloatOnTop();
}

// Takes the first mission in the list that is an AI match, is not hidden and is meant for the clan
// war. The list mixes kinds of mission, and the cast gives null for the others. Without a match
// the result is -1.
int GetAIMissionId() {
    for (const auto& mission : StaticInfoManager::Instance().MissionInfos().GetList())
        if (const auto* match =
                dynamic_cast<const Common::StaticData::Mission::AIMatchMissionInfo*>(mission.get()))
            if (!match->IsHide && match->MissionType == Common::Types::ArenaMissionType::AIClanWarMatch)
                return match->Id;
    return -1;
}

void StartTraining() {
    Lobby::Missions::Start(GetAIMissionId(), Common::Types::ArenaMatchType::AIMatch);
}

}

// Deck and point changes need no more than a redraw, so both go straight to Refresh. The table is
// static and holds methods, not objects, so one serves every instance.
const Events::EventHandlers& ClanWarDeckPopView::GetEventHandlers() const {
    using Events::Handler;
    static const Events::EventHandlers handlers = {
        Handler<&ClanWarDeckPopView::OnLevelUp>(EventAttributeType::OnClanWarMonsterLevelUp),
        Handler<&ClanWarDeckPopView::Refresh>(EventAttributeType::OnChangeClanWarDeckOk),
        Handler<&ClanWarDeckPopView::Refresh>(EventAttributeType::OnChangeClanWarPreparePoint),
        Handler<&ClanWarDeckPopView::OnResetDone>(EventAttributeType::OnClanWarDeckReset),
    };
    return handlers;
}

void ClanWarDeckPopView::Refresh() {
    // Read again at each refresh, so that the boards follow the popup's canvas if its order has
    // changed.
    _clanWarDeckView->SetSortingOrder(Get<Engine::Canvas>()->Order());
    _clanWarDeckView->SetData(ClanWarDeckData::OfNow());
    // Read back from the deck view, which now owns the snapshot, so that both parts show the same
    // moment.
    _topInfoView->SetData(_clanWarDeckView->GetData());
}

// Serves both buying and levelling, told apart by whether the card was bought in the old snapshot.
// An open tooltip plays the level-up for a card already owned, and closes after a first purchase.
void ClanWarDeckPopView::OnLevelUp(const Events::OnClanWarMonsterLevelUpParam& levelUp) {
    const int cardId = ClanWarCardPool::DeckCardOf(levelUp.Response->MonsterId);
    const ClanWarCardData* before = _clanWarDeckView->GetData().Find(cardId);
    // This has to be read before Refresh, which replaces the snapshot that the pointer came from.
    // The card is looked up again afterwards for the same reason.
    const bool wasBought = before != nullptr && before->IsBought;
    Refresh();
    const ClanWarCardData* card = _clanWarDeckView->GetData().Find(cardId);
    const auto tooltip = ClanWarTooltip::FindOpen(cardId);
    if (card == nullptr || !tooltip)
        return;
    if (wasBought)
        tooltip->LevelUp(*card);
    else
        tooltip->Close();
}

void ClanWarDeckPopView::OpenResetPopup() {
    const auto& member = Lobby::MyClanWarInfo::Instance().MyInfo;
    const auto rest =
        Engine::TimeSpan::FromSeconds(StaticInfoManager::Instance().GetClanWar()->DeckResetIntervalSeconds);
    // The box gets the moment from which a reset is allowed: a last reset at 12:00 with an
    // interval of 3600 seconds gives 13:00. Without a member record no box opens.
    if (member)
        ClanWarResetMessageBox::OnShow(member->DeckResetTime + rest)->OnClickOk = [] {
            ClanHandler::Instance()->War().ResetAllMonster();
        };
}

// Any failure leaves the deck and boards as they are and opens a box, where InvalidRequest has a
// text of its own.
void ClanWarDeckPopView::OnResetDone(const Events::LobbyErrorParam& result) {
    if (result.ErrorCode != LobbyErrors::Success)
        return OpenBox("UI.Errors.ClanWarDeck.Reset",
                       result.ErrorCode == LobbyErrors::InvalidRequest
                           ? "UI.Errors.ClanWarDeck.ResetFail.Desc"
                           : "UI.Errors.ClanWarDeck.Reset.Desc",
                       "UI.MessageBox.OK", nullptr);
    SystemMessagePopup::Add("UI.System.Sucess.ClanWarDeck.Reset");
    // Closed before the redraw, since an open board could still offer what suited its card before
    // the reset.
    _clanWarDeckView->CloseBoards();
    Refresh();
}

void ClanWarDeckPopView::OpenTraining() {
    OpenBox("UI.Contents.Trainning", "UI.Contents.Trainning.ClanWar",
            "UI.Battle.MissionInfo.MissionSelectWindow.Start", StartTraining);
}

void ClanWarDeckPopView::OpenNextLevel() {
    // The level is asked of the pool at the press, not taken from the snapshot on show.
    ClanWarLevelInfoPopup::Instance()->OnShow(ClanWarCardPool::GetNextPresetLevel());
}

}
