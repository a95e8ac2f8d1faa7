/*
 * Requests and shows the lists of recorded battles. OnShow puts up the loading sign and sends a
 * request; the reply comes back as an event, and OnShowList turns it into rows of the recycling
 * list. The best list also keeps the last page that loaded in the settings store, and both
 * reopening and paging start from it. Each list hands its rows a key postfix, so that what was
 * seen is stored apart for each page.
 */
#include "lobby/battletab/replays/ReplayList.h"

#include "collection/cubes/CubeLooks.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/ReplayEvents.h"
#include "lobby/battletab/replays/ReplayPopupElement.h"
#include "online/requests/families/ReplayRequests.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::ReplayList, (), (_list, _noList, _loading), ())
DESCRIBE_COMPONENT(UI2::Lobby::Battle::ReplayBestList, (UI2::Lobby::Battle::ReplayList), (_titleTextField),
                   (OnListMove))
DESCRIBE_COMPONENT(UI2::Lobby::Battle::ReplayMyList, (UI2::Lobby::Battle::ReplayList), (), ())

namespace UI2::Lobby::Battle {

using Events::EventAttributeType;
using ::Lobby::AbstractLobbyHandler;
using ::Lobby::LobbyErrors;

namespace {

constexpr auto lastTierKey = "ReplayPopupLastOpenLevel";
constexpr int FIRST_VIEW_INDEX = 10, firstPage = 2;

// The page number after the last tier equals the size of the Elo table, so the range of pages
// follows the static data.
int LeaguePage() {
    return int(Common::StaticInfo::StaticInfoManager::Instance().EloInfos()->items.size());
}

int LastPageSeen() {
    // The stored page may exceed the present table: 15 with a table of 12 gives 12. Without a
    // stored page it opens at 10, or at the league page if that is lower.
    return std::min(Engine::SettingsStore::Shared().Get(lastTierKey, FIRST_VIEW_INDEX), LeaguePage());
}

// Both decks need at least one card, because a row reads the summoner from the first entry.
bool CanBeListed(const ::Lobby::ReplayModel& replay) {
    return !replay.user1.Deck.empty() && !replay.user2.Deck.empty() &&
           Engine::DateTime::TryParse(replay.datetime);
}

}

void ReplayList::ShowLoading() {
    Show(_noList, false);
    Show(_loading, true);
}

void ReplayList::OnShowList(const Events::OnGetReplayListParam& replays, const std::string& keyPostfix) {
    Show(_loading, false);
    if (replays.ErrorCode != LobbyErrors::Success) // the old rows stay
        return;
    std::vector<std::shared_ptr<::Lobby::ReplayModel>> rows;
    std::ranges::copy_if(replays.List, std::back_inserter(rows),
                         [](const auto& replay) { return CanBeListed(*replay); });
    // The row count is read here and on the next line, before the lambda below takes the vector by
    // move.
    Show(_noList, rows.empty());
    _list->SetCount(int(rows.size()));
    // The list calls this again as rows are reused, so the lambda owns the replays. They are
    // shared pointers, so a change a row makes to its replay is still there when it is bound
    // again.
    _list->SetSource([rows = std::move(rows), keyPostfix](Engine::SceneObject& row, int index) {
        row.Get<ReplayPopupElement>()->OnSetData(rows.at(size_t(index)), keyPostfix);
    });
    _list->FillFrom(0);
}

const Events::EventHandlers& ReplayBestList::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ReplayBestList::OnGetReplayBestList>(EventAttributeType::OnGetReplayBestList),
    };
    return handlers;
}

void ReplayBestList::OnShow() {
    Request(LastPageSeen());
}

void ReplayBestList::OnListMove(bool next) {
    const int page = std::max(LastPageSeen(), 0) + (next ? 1 : -1);
    // Paging wraps round at both ends. With 20 as the league page, going on from 20 gives 21 and
    // so page 2, and going back from 2 gives 1 and so page 20.
    Request(page > LeaguePage() ? firstPage : page < firstPage ? LeaguePage() : page);
}

void ReplayBestList::Request(int tier) {
    ShowLoading();
    AbstractLobbyHandler::Instance()->Replays().GetReplayBestList(tier);
}

void ReplayBestList::OnGetReplayBestList(const Events::OnGetReplayBestListParam& reply) {
    // A failed reply changes neither the stored page nor the title, so the next move still counts
    // from the last page that loaded.
    if (reply.ErrorCode == LobbyErrors::Success) {
        Engine::SettingsStore::Shared().Set(lastTierKey, reply.Tier);
        SetLabel(_titleTextField, reply.Tier < LeaguePage() ? CubeLooks::LevelText(reply.Tier)
                                                            : Translate("UI.Replay.Tab.League"));
    }
    OnShowList(reply, std::to_string(reply.Tier));
}

const Events::EventHandlers& ReplayMyList::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ReplayMyList::OnGetReplayMyList>(EventAttributeType::OnGetReplayMyList),
    };
    return handlers;
}

void ReplayMyList::OnShow() {
    ShowLoading();
    AbstractLobbyHandler::Instance()->Replays().GetReplayMyList();
}

void ReplayMyList::OnGetReplayMyList(const Events::OnGetReplayListParam& reply) {
    OnShowList(reply, ::Lobby::ReplayRequests::MyPage);
}

}
