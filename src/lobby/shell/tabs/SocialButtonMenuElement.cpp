/*
 * Keeps the extras of the Social tab's button in step with what the events report: two bubbles, a
 * war mark that replaces the icon, and a chat notice. Each handler updates the flags it knows
 * about and redraws from them, so that clan, war, menu and chat events can arrive separately. It
 * also sends the player on to the war page after a clan war match. What has been seen is kept in
 * the settings store.
 */
#include "lobby/shell/tabs/SocialButtonMenuElement.h"

#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Time.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/social/ClanApplyGuidPopup.h"
#include "lobby/social/SocialManager.h"
#include "lobby/social/war/ranks/ClanWarSeasonEndResult.h"
#include "online/player/BadgeRules.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/MyClan.h"

DESCRIBE_COMPONENT(UI2::Lobby::SocialButtonMenuElement, (),
                   (_icon, _clanWarMark, _clanApplyMessage, _clanWarDayMessage, _chatNotice, _chatNoticeOn,
                    _chatNoticeOff),
                   (OpenChat))

namespace UI2::Lobby {

using namespace Engine;
using namespace ::Lobby::BadgeRules;
using Events::EventAttributeType;
using ::Lobby::MyInfo;
using Social::SocialManager;

namespace {

constexpr auto applyGuideKey = "ClanApplyGuideTime";
constexpr auto warDayGuideKey = "ClanWarDayGuideTime";
constexpr auto chatSeenKey = "ChattingShowTime";

// From the entry on. Whoever has not left the tab by then may be reading something there, or looking for an
// opponent.
constexpr double longestWaitForTheWar = 30;

bool HasClan() {
    return Social::MyClan::IdOnRecord() != 0;
}

void MoveToPage(int page) {
    Events::Send(EventAttributeType::OnMoveMenu, Events::OnMoveMenuParam(SceneName::Social, page));
}

}

const Events::EventHandlers& SocialButtonMenuElement::GetEventHandlers() const {
    using Events::Handler;
    using Self = SocialButtonMenuElement;
    static const Events::EventHandlers handlers = {
        Handler<&Self::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Handler<&Self::OnClanInfo>(EventAttributeType::OnClanInfo),
        Handler<&Self::OnClanWarInfo>(EventAttributeType::OnClanWarInfo),
        Handler<&Self::OnMoveMenu>(EventAttributeType::OnMoveMenu),
        Handler<&Self::OnChangeMenu>(EventAttributeType::OnChangeMenu),
        Handler<&Self::OnChangeClanTab>(EventAttributeType::OnChangeClanTab),
    };
    return handlers;
}

void SocialButtonMenuElement::Created() {
    WithEvents::Created();
    // Chat messages come through the manager's own actions, not the event table, so Destroyed has
    // to withdraw this object there too.
    Social::ParleyChatManager::AddReceivedAction({this, &SocialButtonMenuElement::OnChatMessages});
}

void SocialButtonMenuElement::Destroyed() {
    WithEvents::Destroyed();
    Social::ParleyChatManager::RemoveReceivedAction({this, &SocialButtonMenuElement::OnChatMessages});
}

void SocialButtonMenuElement::OnInitPlayerInfo() {
    const bool isBackFromWar =
        MyInfo::Instance()->PrevMatchType() == Common::Types::ArenaMatchType::ClanWarMatch;
    // After a war match, war info that comes within 30 seconds leads to the war page; 0 turns that
    // off.
    _leadsToWarUntil = isBackFromWar ? Time::RealNow() + longestWaitForTheWar : 0;
    // Has to come before the guide, whose delayed bubble it would stop.
    HideBubbles();
    if (!HasClan())
        OnShowClanApplyGuide();
}

void SocialButtonMenuElement::OnShowClanApplyGuide() {
    const MyInfo& me = *MyInfo::Instance();
    SettingsStore& settings = SettingsStore::Shared();
    // The first time, a best elo of 250 is asked for. Once the key is stored, elo no longer
    // matters: the guide is due when unseen today, or after an orb level-up even if seen.
    const bool isDue = settings.Contains(applyGuideKey)
                           ? IsUnseenToday(applyGuideKey) || me.IsMysticOrbLevelUp
                           : me.BestElo() >= _CLAN_APPLY_MESSAGE_SHOW_ELO;
    if (!isDue)
        return;
    StartRoutine(ShowSoon(_clanApplyMessage));
    NoteSeen(applyGuideKey);
}

Routine SocialButtonMenuElement::ShowSoon(Ref<SceneObject> bubble) {
    co_yield Seconds(0.2f);
    bubble->SetShown(true);
}

void SocialButtonMenuElement::HideBubbles() {
    // Stopped first, or a ShowSoon still in its 0.2 seconds would bring a bubble back after this.
    StopRoutines();
    _clanApplyMessage->SetShown(false);
    _clanWarDayMessage->SetShown(false);
}

void SocialButtonMenuElement::OnClanInfo() {
    if (HasClan())
        _clanApplyMessage->SetShown(false);
    RefreshChatNotice();
}

void SocialButtonMenuElement::OnClanWarInfo() {
    const auto& war = ::Lobby::MyClanWarInfo::Instance();
    HideBubbles();
    _isClanWar = war.IsCanClanWar();
    // Leaves before bubble and mark are set. The deadline is not cleared here but by the next menu
    // change that is not Direct.
    if (_isClanWar && Time::RealNow() < _leadsToWarUntil)
        return MoveToPage(SocialManager::WarPage);
    if (_isClanWar && !_isShowSocial && war.IsInCombatTime() && IsUnseenToday(warDayGuideKey))
        StartRoutine(ShowSoon(_clanWarDayMessage));
    ShowClanWarMark(_isClanWar && !_isShowSocial);
}

void SocialButtonMenuElement::ShowClanWarMark(bool isShown) {
    _clanWarMark->SetShown(isShown);
    _icon->SetShown(!isShown);
}

void SocialButtonMenuElement::OnMoveMenu(const Events::OnMoveMenuParam& move) {
    // A move to another tab leaves the flag, so the last page asked for within Social is
    // remembered.
    if (move.SceneName == SceneName::Social)
        _isShowChattingTab = move.SubPageIndex == SocialManager::ChatPage;
}

void SocialButtonMenuElement::OnChangeMenu(const Events::OnChangeMenuParam& change) {
    // The former value tells an entry from a repeated event, so the popup below opens once per
    // visit.
    const bool wasShown = std::exchange(_isShowSocial, change.SceneName == SceneName::Social);
    if (!change.Direct)
        _leadsToWarUntil = 0;
    // Can only be turned off here, for a player who has left the clan; turning it on is left to
    // OnClanWarInfo.
    _isClanWar = _isClanWar && HasClan();
    ShowClanWarMark(_isClanWar && !_isShowSocial);
    if (_isShowSocial && _isClanWar) {
        NoteSeen(warDayGuideKey);
        HideBubbles();
    } else if (_isShowSocial && !wasShown && !HasClan() &&
               MyInfo::Instance()->BestElo() >= _CLAN_APPLY_MESSAGE_SHOW_ELO) {
        HideBubbles();
        Social::ClanApplyGuidPopup::Instance();
    }
    if (_isShowSocial)
        Social::ClanWarSeasonEndResult::OfferOnce();
    RefreshChatNotice();
}

void SocialButtonMenuElement::OnChangeClanTab(const Events::OnChangeClanTabParam& change) {
    _isShowChattingTab = change.TabIndex == SocialManager::ChatPage;
    RefreshChatNotice();
}

void SocialButtonMenuElement::OnChatMessages(const Social::MessageBatch& batch) {
    // A sender's clock may be ahead, and a time in the future would hide all that follows it.
    const int64_t now = Clock::UtcNow().Ticks();
    // With now at 1000 and 900 noted so far, messages of 950 and 1500 yield 1000. The player's own
    // are passed over.
    for (const auto& message : batch)
        if (message->Sender != MyInfo::Instance()->Pid)
            _lastChattingTimeStemp = std::max(_lastChattingTimeStemp, std::min(message->SendAt, now));
    RefreshChatNotice();
}

void SocialButtonMenuElement::RefreshChatNotice() {
    SettingsStore& settings = SettingsStore::Shared();
    const bool isInView = _isShowSocial && _isShowChattingTab;
    const int64_t seen = std::atoll(settings.Get(chatSeenKey, "0").c_str());
    // A stored time that lies ahead of the clock counts as 0: with seen 1500, now 1000 and a
    // message of 900, the notice still lights up.
    const bool isUnread = _lastChattingTimeStemp > (seen <= Clock::UtcNow().Ticks() ? seen : 0);
    // Written only when something newer is in view, not at every refresh.
    if (isInView && isUnread)
        settings.Set(chatSeenKey, std::to_string(_lastChattingTimeStemp));
    _chatNotice->SetShown(HasClan());
    _chatNoticeOn->SetShown(!isInView && isUnread);
    _chatNoticeOff->SetShown(!isInView && !isUnread);
}

void SocialButtonMenuElement::OpenChat() {
    MoveToPage(SocialManager::ChatPage);
}

}
