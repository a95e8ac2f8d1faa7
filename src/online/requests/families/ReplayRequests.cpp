/*
 * Fetches lists of replays, marks each entry from what the settings remember, and passes the list
 * on by an event. Starting a replay adds its key to one of those settings, so the next list shows
 * it as seen. The address of its file is put together from the player's replay URL, the date and
 * the key.
 */
#include "online/requests/families/ReplayRequests.h"

#include "engine/base/Contains.h"
#include "engine/device/Files.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ReplayEvents.h"
#include "foundation/util/StoredJson.h"
#include "online/requests/Openers.h"
#include "services/Constants.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using Events::EventAttributeType;
namespace StoredJson = Foundation::StoredJson;

namespace {

using Keys = std::vector<std::string>;
using Replays = std::vector<std::shared_ptr<ReplayModel>>;

constexpr std::ptrdiff_t mostRemembered = 50;

// A setting that was never written reads as an empty list, so nothing counts as seen.
Keys StoredKeys(const std::string& setting) {
    return StoredJson::Get<Keys>(setting).value_or(Keys());
}

// Marks the models in place: the returned list holds the same objects as the reply, not copies of
// them.
Replays Marked(const Replays& replays, const std::string& sawKey) {
    const Keys watched = StoredKeys(sawKey);
    for (const auto& replay : replays) {
        replay->IsSaw = Engine::Contains(watched, replay->uniqueKey);
        replay->CanView = App::ConstantsExtension::Equals(replay->version);
    }
    return replays;
}

// Whatever it holds, it names a file in its folder and nothing else.
std::string AsPathSegment(std::string_view text) {
    std::string segment;
    // The letter is unsigned because isalnum is undefined for negative values, which bytes above
    // 0x7F could otherwise become. Each other byte is escaped singly: "a b/c" becomes "a%20b%2Fc".
    for (const unsigned char letter : text)
        if ((letter < 0x80 && std::isalnum(letter)) || std::string_view("-._~").contains(char(letter)))
            segment += char(letter);
        else
            segment += fmt::format("%{:02X}", letter);
    return segment;
}

}

const HttpMessageHandlers& ReplayRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&ReplayRequests::OnGetReplayBestList>(Path::ReplayBestList),
        HttpMessage<&ReplayRequests::OnGetReplayMyList>(Path::ReplayMyList),
    };
    return handlers;
}

void ReplayRequests::GetReplayBestList(int tier) {
    Debug::Log("GetReplayBestList");
    Send(Path::ReplayBestList, Gate::None, MessageData::Data("Tier", tier));
}

// The event goes out for a failure too, so listeners must look at ErrorCode.
void ReplayRequests::OnGetReplayBestList(const ReplayBestListModel& reply) {
    // The page comes from the reply and not from the request: tier 3 reads ReplaySaw_3 and
    // ReplaySawResult_3.
    const std::string page = std::to_string(reply.Tier);
    Events::OnGetReplayBestListParam list;
    list.ErrorCode = reply.ErrorCode;
    list.List = Marked(reply.ReplayList, SawKey(page));
    list.Tier = reply.Tier;
    const Keys resultsSeen = StoredKeys(SawResultKey(page));
    for (const auto& replay : list.List)
        replay->IsSawResult = Engine::Contains(resultsSeen, replay->uniqueKey);
    Events::Send(EventAttributeType::OnGetReplayBestList, &list);
}

void ReplayRequests::GetReplayMyList() {
    Debug::Log("GetReplayMyList");
    Send(Path::ReplayMyList, Gate::None);
}

void ReplayRequests::OnGetReplayMyList(const ReplayMyListModel& reply) {
    Events::OnGetReplayListParam list;
    list.ErrorCode = reply.ErrorCode;
    list.List = Marked(reply.ReplayList, SawKey(MyPage));
    // For the player's own battles no setting is asked; their results count as seen.
    for (const auto& replay : list.List)
        replay->IsSawResult = true;
    Events::Send(EventAttributeType::OnGetReplayMyList, &list);
}

void ReplayRequests::ShowReplay(const std::shared_ptr<ReplayModel>& model, const std::string& sawKey) {
    // The date names the folder of the file. Without it the replay cannot be found, so this
    // returns before the replay is noted as watched.
    const auto played = Engine::DateTime::TryParse(model->datetime, Engine::DateTime::Zone::Local);
    if (!played)
        return Debug::LogErrorFormat("The replay {} has no date", model->uniqueKey);
    Keys watched = StoredKeys(sawKey);
    watched.push_back(model->uniqueKey);
    // Drops the oldest keys from the front: of 51 keys the last 50 stay, and of 7 none is erased.
    // A replay watched twice takes two places.
    watched.erase(watched.begin(), watched.end() - std::min(std::ssize(watched), mostRemembered));
    StoredJson::Set(sawKey, watched);

    using Engine::Files::Join;
    // A replay of 5 March 2024 lies under 2024/03/05/ below the replay URL.
    std::string url = Join(Join(Me().ReplayUrl, played->Format("yyyy'/'MM'/'dd")),
                           AsPathSegment(model->uniqueKey) + ".bin");
    // Join is made for file paths and may put backslashes, which a URL does not take. The escaped
    // key holds none of its own.
    std::ranges::replace(url, '\\', '/');
    Openers::Instance().Replay(model, url);
}

}
