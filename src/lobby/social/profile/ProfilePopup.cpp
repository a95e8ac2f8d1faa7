/*
 * Shows the profile of any player, given an account id. Show clears the view and starts Ask, which
 * waits for its turn and sends the request; the answer comes as an event to OnPlayerProfile, which
 * fills the parts. The same popup can be pointed at another player while a request is under way,
 * so _oidAccount says who is wanted and _isAsked whether the request for them has gone out. Both
 * are checked before a reply is shown.
 */
#include "lobby/social/profile/ProfilePopup.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/marks/Marks.h"
#include "collection/tooltips/widgets/TooltipElement.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/util/NumberObfuscator.h"
#include "lobby/eloroad/league/LeagueInfoPopup.h"
#include "lobby/social/profile/PlayerInfo.h"
#include "lobby/social/profile/ProfileClanView.h"
#include "lobby/social/profile/ProfileDeck.h"
#include "lobby/social/profile/RenameMessgeBox.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/requests/families/AccountRequests.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ProfilePopup, (Social::AbstractPopup),
                   (_content, _loading, _playerInfo, _nickName, _oid, _renameButton, _tier, _leagueMark,
                    _bestElo, _seasonLeagueMark, _groupLeagueText, _groupLeagueIcon, _playerLevel, _hp,
                    _countrAttack, _deck, _clan),
                   (OpenRenameBox))

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;
using Events::EventAttributeType;
using Lobby::LobbyErrors;
using Lobby::MyInfo;
using UI2::SetLabel;
using UI2::Translate;

const Events::EventHandlers& ProfilePopup::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ProfilePopup::OnPlayerProfile>(EventAttributeType::OnPlayerProfile),
        Events::Handler<&ProfilePopup::OnChangeNickName>(EventAttributeType::OnChangeNickName),
        // The rename box may send the player to the shop.
        Events::Handler<&ProfilePopup::Close>(EventAttributeType::OnMoveMenu),
    };
    return handlers;
}

void ProfilePopup::Show(int64_t oidAccount) {
    // The id is 0 only until the first call, so OnSetOrder runs from the second one on.
    if (std::exchange(_oidAccount, oidAccount) != 0)
        OnSetOrder();
    _content->SetShown(false);
    _loading->SetShown(true);
    SetLabel(_oid, Foundation::NumberObfuscator::Obfuscate(static_cast<uint64_t>(oidAccount)));
    ShowRenameButton();
    // An Ask still waiting for an earlier player reads _oidAccount only when it sends, so left
    // running it would request the new player a second time.
    StopRoutines();
    _isAsked = false;
    StartRoutine(Ask());
}

// The gate lets one a second through, and players look at one after another faster than that. It logs whom it
// stops, so it is not asked again before it must let this one through.
Engine::Routine ProfilePopup::Ask() {
    // The gate is tried before the first wait, so a profile opens without delay when it is free.
    while (!Lobby::AccountRequests::CanAskForProfile())
        co_yield Engine::RealSeconds{1};
    // Set before the call, so that even a reply arriving during it would be accepted.
    _isAsked = true;
    Lobby::AbstractLobbyHandler::Instance()->Account().PlayerProfile(_oidAccount);
}

void ProfilePopup::ShowRenameButton() {
    const MyInfo& me = *MyInfo::Instance();
    // Only the player's own profile has the button, and only while the name begins with "Summoner"
    // in exactly that case: "Summoner42" shows it, "summoner42" does not.
    _renameButton->SetShown(_oidAccount == me.Pid && me.Playerinfo->Nickname.starts_with("Summoner"));
}

void ProfilePopup::OnPlayerProfile(const Events::OnPlayerProfileParam& reply) {
    if (!_isAsked) // it answers for whoever was looked at before
        return;
    const Lobby::PlayerProfileModel& profile = *reply.ProfileModel;
    // A failure removes the popup, whichever account the reply names.
    if (profile.ErrorCode != LobbyErrors::Success)
        return Engine::SceneObject::Destroy(&Owner());
    // If A was asked for and then B, A's late reply can arrive once B's request is out. It is
    // dropped here, and the loading sign stays until B's comes.
    if (profile.OidAccount != _oidAccount)
        return;
    _loading->SetShown(false);
    _content->SetShown(true);
    OnShowAnimation();
    _playerInfo->OnSetData(profile.Nickname, profile.Country, profile.Elo);
    ShowTier(profile.Elo);
    ShowSeasonBest(profile.BestElo);
    ShowGroupLeague(profile.GroupLeagueTier);
    // The clan view gets the model itself and not a copy, since it writes grade and clan changes
    // into it.
    _clan->SetProfile(reply.ProfileModel);
    OnSetPlayerInfo(profile.AccountLevel);
    // A player without a deck gets an empty one, which clears the cards of the profile shown
    // before.
    _deck->OnSetDeckList(profile.CurrentDeck ? *profile.CurrentDeck : Lobby::ProfileDeckInfo());
}

void ProfilePopup::ShowTier(int elo) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const ConsumeGrade league = tables.GetTierLeagueGrade(elo);
    const int tier = tables.GetTier(elo);
    UI2::ShowSprite(_leagueMark, UI2::Marks::Rating(elo));
    // A league's name comes first, then the text for a tier above 0; a tier of 0 is written as a
    // plain "0".
    SetLabel(_tier, league != ConsumeGrade::Unknown ? UI2::Marks::TierLeagueName(league)
                    : tier > 0                      ? UI2::CubeLooks::LevelText(tier)
                                                    : std::to_string(tier));
}

void ProfilePopup::ShowSeasonBest(int bestElo) {
    const ConsumeGrade league = StaticInfoManager::Instance().GetTierLeagueGrade(bestElo);
    // The parent is hidden as a whole, and the button that opens the league's popup goes with it.
    _bestElo->Owner().Parent()->SetShown(league != ConsumeGrade::Unknown);
    if (league == ConsumeGrade::Unknown)
        return;
    SetLabel(_bestElo, bestElo);
    _seasonLeagueMark->SetSprite(UI2::Marks::TierLeague(league));
    auto& clicked = _bestElo->Owner().Parent()->Get<Engine::Button>()->Clicked;
    // The button outlives each profile. Without this, a click would also run the handlers added
    // for players seen earlier.
    clicked.Clear();
    clicked.Add([league] { Lobby::LeagueInfoPopup::Instance()->OnShow(league); });
}

void ProfilePopup::ShowGroupLeague(int grade) {
    // Group league grades start at 1, so 0 hides the block.
    _groupLeagueText->Owner().Parent()->SetShown(grade >= 1);
    if (grade < 1)
        return;
    _groupLeagueIcon->SetSprite(UI2::Marks::GroupLeague(grade));
    SetLabel(_groupLeagueText, Lobby::GroupLeagueHelper::GetLeagueName(grade));
}

void ProfilePopup::OnSetPlayerInfo(int accountLevel) {
    constexpr int firstSummoner = 1;
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    // Health and counter damage are those of one fixed summoner at the account's level, not of the
    // summoner in the deck. A level that a table does not have gives "-".
    const auto body = tables.ActorTable().TryGet({firstSummoner, accountLevel});
    const auto counter = tables.SummonerActionParamTable().TryGet({firstSummoner, accountLevel});
    SetLabel(_playerLevel, accountLevel);
    _hp->OnSetData(Translate("UI.Tooltip.SommonerSkill.SommonerHP"),
                   body ? Foundation::FormatNumber(body->Hp, "#,#") : "-", "CardAtlas_Tooltip_HP");
    _countrAttack->OnSetData(Translate("UI.Tooltip.SommonerSkill.SommonerAction"),
                             counter ? Foundation::FormatNumber(counter->Damage, "") : "-",
                             "CardAtlas_Tooltip_SummonerDamage");
}

void ProfilePopup::OnChangeNickName(const Events::OnChangeNickNameParam& change) {
    // A rename concerns the player themselves, so the name on someone else's profile is left
    // alone.
    if (change.Result->ErrorCode != LobbyErrors::Success || _oidAccount != MyInfo::Instance()->Pid)
        return;
    SetLabel(_nickName, change.Result->Nick);
    // The new name may no longer begin with "Summoner", which takes the button away. The test
    // reads MyInfo and not the event.
    ShowRenameButton();
}

void ProfilePopup::OpenRenameBox() {
    UI2::RenameMessgeBox::Instance()->OnShow();
}

}
