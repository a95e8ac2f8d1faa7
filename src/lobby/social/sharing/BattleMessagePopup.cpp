/*
 * Shows the player's own deck or that of the clan war, and then hosts a friendly battle or answers
 * an invitation with it. Show and OnShow both settle _gameType and go on to ShowDeck, which draws
 * the cards, their levels and the locks. While _token is filled, _invitedTo holds the kind of
 * battle that the host asked for. The kind last shown is kept outside the popup, in LastChoice.
 * SubmitHandler checks the clan war once more, since it can end while the popup is open.
 */
#include "lobby/social/sharing/BattleMessagePopup.h"

#include "collection/tooltips/OpenCardTooltip.h"
#include "collection/tooltips/SummonerTooltip.h"
#include "engine/OfThisRun.h"
#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/sharing/ShareDeckCard.h"
#include "lobby/social/sharing/SharedDeck.h"
#include "lobby/social/sharing/SharedDeckView.h"
#include "lobby/social/war/cards/ClanWarTooltip.h"
#include "online/player/LicenseHelper.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "online/requests/MatchAPI.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/service/models/ClanWarModels.h"
#include "online/service/models/MatchModels.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/lobby/LevelCalibrateInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(Social::BattleMessagePopup, (Social::AbstractPopup),
                   (_deckView, _slotAnimator, _infoBox, _infoMessage, _defaultDeckButton, _clanWarDeckButton,
                    _defaultLock, _clanWarLock, _icons, _deckLayouts),
                   (ChooseDefaultDeck, ChooseClanWarDeck, InfoHandler, SubmitHandler))

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using Common::Types::ArenaMatchType;
using Lobby::MyClanWarInfo;
using Lobby::MyInfo;

namespace {

constexpr float secondsOfTheIconsPop = 0.5f;

// Held by Engine::OfThisRun and not by the popup, so the choice outlasts the popup in which it was
// made.
struct LastChoice {
    bool ShowClanWarDeck = false;
};

// ShowDeck reads the clan war's deck without a check of its own. Whatever sets _gameType to
// ClanWar must therefore ask here first, as Show and ChooseClanWarDeck do.
bool CanUseClanWarDeck() {
    return MyClanWarInfo::Instance().IsCanClanWar() && MyClanWarInfo::Instance().Deck != nullptr;
}

// In a friendly battle all cards of a grade have one level.
int CalibratedLevel(int cardId) {
    const auto& tables = StaticInfoManager::Instance();
    // The first entry of the card's grade decides; a grade that the table lacks gives level 0.
    for (const auto& entry : tables.GetCardLevelCalibrateInfo()->CardLevels)
        if (entry.Grade == tables.GetCardGrade(cardId))
            return entry.Level;
    return 0;
}

}

void BattleMessagePopup::Show() {
    // The remembered kind is only a wish. Without a usable clan war deck the popup falls back to
    // ELO, even for an invitation to a clan war battle, which SubmitHandler then refuses.
    const bool isClanWar = Engine::OfThisRun<LastChoice>().ShowClanWarDeck && CanUseClanWarDeck();
    _gameType = isClanWar ? GameType::ClanWar : GameType::ELO;
    _infoBox->SetShown(false);
    ShowDeck();
}

void BattleMessagePopup::OnShow(const std::string& token, GameType gameType) {
    _token = token;
    _invitedTo = gameType;
    // Show takes the kind from here, so this has to be written before it runs.
    Engine::OfThisRun<LastChoice>().ShowClanWarDeck = gameType == GameType::ClanWar;
    Show();
}

void BattleMessagePopup::Close() {
    // Listeners hear of a cancellation at every close, unless SubmitHandler has emptied the signal
    // beforehand.
    onCancel();
    AbstractPopup::Close();
}

void BattleMessagePopup::ChooseDefaultDeck() {
    // The exchange sets the new kind and gives the old one, so a second press on the same button
    // neither redraws the deck nor replays the animation.
    if (std::exchange(_gameType, GameType::ELO) != GameType::ELO)
        ShowDeck();
}

void BattleMessagePopup::ChooseClanWarDeck() {
    // The deck is tested first: the exchange must not run without it, or ShowDeck would read a
    // deck that is not there.
    if (CanUseClanWarDeck() && std::exchange(_gameType, GameType::ClanWar) != GameType::ClanWar)
        ShowDeck();
}

void BattleMessagePopup::ShowDeck() {
    // The kind really shown is written back, so a fallback to ELO is remembered as well.
    const bool isClanWar = Engine::OfThisRun<LastChoice>().ShowClanWarDeck = _gameType == GameType::ClanWar;
    const std::vector<int> deck =
        SharedDeck::From(isClanWar ? MyClanWarInfo::Instance().Deck->SlotData
                                   : MyInfo::Instance()->DeckInfoModel->GetCurrentDeckInfo()->SlotData);
    _deckView->SetDeck(deck);
    // The levels come after SetDeck, which resets each card. The summoner's id is passed along
    // because the card in its slot carries the id of its skill instead.
    ShowLevels(deck.front());
    _slotAnimator->Play("Slot");
    _slotAnimator->Replay();
    Refresh();
}

void BattleMessagePopup::ShowLevels(int summonerId) {
    for (int slot = Lobby::Deck::StartSlot; slot <= Lobby::Deck::MaxSlot; ++slot) {
        ShareDeckCard& card = _deckView->CardAt(slot);
        const int id = card.Id(), level = CalibratedLevel(id);
        if (id == 0)
            continue;
        const bool isSummoner = slot == Lobby::Deck::StartSlot;
        // Without the licence the summoner's skill stays as SetCard left it, with no level and no
        // click.
        if (isSummoner && !Lobby::LicenseHelper::CanUseSummonerSkill(MyInfo::Instance()->Licenses))
            continue;
        // The click comes long after this loop, so everything is captured by value, the kind of
        // deck included. For the first slot the tooltips get the summoner's id, not that of the
        // skill on the card.
        card.SetLevel(level, false, [=, isClanWar = _gameType == GameType::ClanWar] {
            if (isClanWar)
                ClanWarTooltip::ShowAtLevel(isSummoner ? summonerId : id, level);
            else if (isSummoner)
                UI2::SummonerTooltip::Instance()->OnShowLevelInfo(summonerId, level);
            else
                UI2::OpenCardTooltip(id, level);
        });
    }
}

void BattleMessagePopup::Refresh() {
    const auto& tables = StaticInfoManager::Instance();
    _infoMessage->SetText(
        UI2::Translate("UI.FriendMatch.PvPDeck.Tooltip",
                       tables.GetAdditionalSummonerHp(tables.GetCardLevelCalibrateInfo()->ArenaPoint)));
    UI2::SetIndexOfAll(_deckLayouts, _gameType == GameType::ClanWar);

    const bool isInvitedToWar = !_token.empty() && _invitedTo == GameType::ClanWar;
    // When hosting, only a missing clan war deck locks that button. An invitation to ELO locks it
    // too, and one to the clan war locks the default deck instead, so a guest cannot answer with
    // the wrong kind.
    const bool isClanWarLocked = !CanUseClanWarDeck() || (!_token.empty() && !isInvitedToWar);
    _defaultDeckButton->SetInteractable(!isInvitedToWar);
    _defaultLock->SetShown(isInvitedToWar);
    _clanWarDeckButton->SetInteractable(!isClanWarLocked);
    _clanWarLock->SetShown(isClanWarLocked);

    for (const auto& icon : _icons) {
        // A quick change of decks can find the last pop still running; it is stopped so that two
        // tweens don't pull at one scale. OutBack goes a little past 1 before it settles there.
        Engine::Tween::StopAll(icon);
        icon->Transform.SetLocalScale(0.5f);
        Engine::Tween::Scale(icon, 1, secondsOfTheIconsPop).SetEase(Engine::Ease::OutBack);
    }
}

void BattleMessagePopup::InfoHandler() {
    _infoBox->SetShown(!_infoBox->IsShown());
}

void BattleMessagePopup::SubmitHandler() {
    const GameType wanted = _token.empty() ? _gameType : _invitedTo;
    // For a guest this also catches the fallback in Show: invited to ClanWar but left with ELO,
    // the two kinds differ. The popup then closes with onCancel still filled, so its listeners
    // learn that no battle follows.
    if (wanted == GameType::ClanWar && (_gameType != wanted || !CanUseClanWarDeck())) {
        SystemMessagePopup::Add("UI.System.FriendMatch.ClanwarEnd");
        return Close();
    }
    if (_token.empty() && !IsChatReady())
        return; // nobody would hear of the invitation
    MyInfo::Instance()->PrepareFriendlyMatch(_gameType, _token);
    if (_token.empty())
        Host();
    else
        Answer();
    // Close raises onCancel, so it is emptied first; otherwise a battle that was just requested
    // would be reported as cancelled.
    onCancel.Clear();
    Close();
}

// An invitation whose host has gone is taken out of everybody's chat.
void BattleMessagePopup::Answer() const {
    // The popup closes right after this call, so the reply gets its own copy of the token and
    // doesn't touch the popup.
    Lobby::MatchAPI::EnqueuePlayer(_token, _gameType,
                                   [token = _token](const Lobby::EnqueuePlayerResult& reply) {
                                       if (reply.ErrorCode == Lobby::LobbyErrors::InvalidBounds)
                                           ParleyChatManager::SendFriendlyBattleCancel(token);
                                   });
}

void BattleMessagePopup::Host() const {
    UI2::PlaySound(&Common::StaticData::SoundInfo::StartButtonSfxPath);
    // The kind is sent by the name of its enumerator, so renaming one changes the message.
    Lobby::MatchAPI::Enqueue(ArenaMatchType::FriendlyMatch,
                             Lobby::MessageData::Data("FriendlyMatchGameType", Engine::EnumName(_gameType)));
}

}
