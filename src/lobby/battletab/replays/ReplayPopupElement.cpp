/*
 * Shows one recorded battle as two decks and controls when its winner is revealed. OnSetData binds
 * the row to a replay and decides from its flags what to show. ShowResult records the reveal in
 * the settings and on the shared replay, while Play hands over the replay with the key for watched
 * ones.
 */
#include "lobby/battletab/replays/ReplayPopupElement.h"

#include "engine/reflect/Describe.h"
#include "foundation/util/StoredJson.h"
#include "lobby/battletab/replays/ReplayDeckInfo.h"
#include "online/requests/families/ReplayRequests.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::ReplayPopupElement, (),
                   (_blueDeckInfo, _redDeckInfo, _playButton, _showResultButton, _watched, _doNotReplay),
                   (Play, ShowResult))

namespace UI2::Lobby::Battle {

using ::Lobby::ReplayRequests;
namespace StoredJson = Foundation::StoredJson;

void ReplayPopupElement::OnSetData(std::shared_ptr<::Lobby::ReplayModel> replay, std::string keyPostfix) {
    _replay = std::move(replay);
    _keyPostfix = std::move(keyPostfix);
    // Both decks hide their winner's mark here, so the winner can be shown only after these two
    // calls.
    _blueDeckInfo->OnSetData(_replay->user1);
    _redDeckInfo->OnSetData(_replay->user2);

    // A replay that can no longer be viewed has no secret to keep: with all three flags false, the
    // winner appears at once and the result button stays hidden.
    const bool isSecret = !_replay->IsSaw && !_replay->IsSawResult && _replay->CanView;
    Show(_showResultButton, isSecret);
    if (!isSecret)
        OnShowWinner(_replay->IsBlackWin(), false);
    Show(_watched, _replay->IsSaw);
    Show(_playButton, _replay->CanView);
    Show(_doNotReplay, !_replay->CanView);
}

// Black is the first player, whose deck is the blue one.
void ReplayPopupElement::OnShowWinner(bool isBlackWin, bool animate) {
    (isBlackWin ? _blueDeckInfo : _redDeckInfo)->OnShowWinner(animate);
}

void ReplayPopupElement::Play() {
    ReplayRequests::ShowReplay(_replay, ReplayRequests::SawKey(_keyPostfix));
}

void ReplayPopupElement::ShowResult() {
    using Keys = std::vector<std::string>;
    const std::string setting = ReplayRequests::SawResultKey(_keyPostfix);
    // The setting holds the keys of the whole page, so the list is read, extended and written
    // back. A setting not yet written counts as an empty list.
    Keys revealed = StoredJson::Get<Keys>(setting).value_or(Keys());
    revealed.push_back(_replay->uniqueKey);
    StoredJson::Set(setting, revealed);
    _replay->IsSawResult = true; // for when the row scrolls back into view
    OnShowWinner(_replay->IsBlackWin(), true);
    Show(_showResultButton, false);
}

}
