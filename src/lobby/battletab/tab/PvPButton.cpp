/*
 * Drives the look of the rated match button from events. Refresh shows or hides the button, and
 * when it sees the lock fall it notes that the unlocking is still to be shown. OnChangeMenu plays
 * that show at the next change to the battle menu and stores a key on the device, so that it is
 * not repeated. The winning streak and the hint of the clan war follow events of their own.
 */
#include "lobby/battletab/tab/PvPButton.h"

#include "collection/levelup/PvPButtonEffect.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/Places.h"
#include "online/requests/families/DailyRequests.h"
#include "services/IGameManager.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/badges/Badge.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::PvPButton, (), (_badge, _clanWarInfo, _winningStreakText), ())

namespace UI2::Lobby::Battle {

using Engine::Tween;
using Events::EventAttributeType;
using ::Lobby::MyInfo;

constexpr auto unlockShownKey = "OpenPvpButtonEffect";

const Events::EventHandlers& PvPButton::GetEventHandlers() const {
    static const auto handlers = ::Lobby::Places::AtEachChange<&PvPButton::Refresh>({
        Events::Handler<&PvPButton::OnChangeClanWarStep>(EventAttributeType::OnClanWarStepChange),
        Events::Handler<&PvPButton::OnChangeMenu>(EventAttributeType::OnChangeMenu),
        Events::Handler<&PvPButton::OnProgressChanged>(EventAttributeType::OnProgressChanged),
    });
    return handlers;
}

void PvPButton::Created() {
    Events::EventComponent::Created();
    _badge->AddBadge(BadgeType::PvpModeButton);
    _badge->AlwaysShow = false;
    Show(_clanWarInfo, false);
}

void PvPButton::Refresh() {
    // The exchange stores the new state and yields the old one, so that a real unlocking can be
    // told from a button that was open before. As _isLocked starts as false, a place that is open
    // at the first Refresh brings no show.
    const bool wasLocked = std::exchange(_isLocked, !::Lobby::Places::IsOpen(::Lobby::Place::RatedBattles));
    Reveal(Owner(), !_isLocked);
    if (wasLocked && !_isLocked)
        _isTutorialActive = !Engine::SettingsStore::Shared().Contains(unlockShownKey);
}

void PvPButton::OnChangeMenu(const Events::OnChangeMenuParam& menu) {
    // The order of the tests matters: another menu returns before the exchange, so the pending
    // show is kept until the battle menu comes. There the flag is cleared as it is read.
    if (menu.SceneName != SceneName::Battle || !std::exchange(_isTutorialActive, false))
        return;
    ::Lobby::AbstractLobbyHandler::Instance()->Daily().RefreshAttendanceEvent();
    // Stored when the show starts, not when it ends, so an interrupted show does not come back.
    Engine::SettingsStore::Shared().Set(unlockShownKey, true);
    CreateFromAsset<PvPButtonEffect>("ui2/battle:PvPButtonEffect")->OnShowAni(&Owner());
    Events::Send(EventAttributeType::OnOpenPvpButton, nullptr);
}

void PvPButton::OnChangeClanWarStep() {
    const auto& war = ::Lobby::MyClanWarInfo::Instance();
    Show(_clanWarInfo, war.IsCanClanWar() && war.IsInPrepareTime());
}

void PvPButton::OnProgressChanged(const Events::OnProgressChangedParam& progress) {
    if (progress.Key != Common::Constants::ProgressKey::PVPWinningStreak)
        return;
    SetLabel(_winningStreakText, Translate("UI.PVPButton.WinningStreak", progress.Value));
    // A streak of 1 is written to the label but stays hidden; it appears from 2 on.
    Show(_winningStreakText, progress.Value > 1);
    const bool isBackFromRatedMatch =
        App::IGameManager::Instance()->PrevContextType() == App::GameContextType::MatchGame &&
        MyInfo::Instance()->PrevMatchType() == Common::Types::ArenaMatchType::ELO;
    // Only a player back from a rated match sees the text swell to five times its size and shrink
    // again, in half a second. Other updates change it without motion.
    if (progress.Value > 1 && isBackFromRatedMatch)
        Tween::Sequence()
            .Append(Tween::Scale(_winningStreakText, 5, 0.2f))
            .Append(Tween::Scale(_winningStreakText, 1, 0.3f).SetEase(Engine::Ease::InExpo));
}

}
