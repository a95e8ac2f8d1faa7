/*
 * Starts the lobby music and decides whether a summoner's cheer precedes it. PlayLobbySound reads
 * the path of the music, asks CheerPath for the audio of the summoner in the deck's start slot,
 * and plays either the two in sequence or the music alone. A flag on the game manager's UserConfig
 * keeps the cheer from repeating.
 */
#include "lobby/shell/LobbySound.h"

#include "online/player/MyInfo.h"
#include "online/player/UserConfig.h"
#include "online/service/models/DeckModels.h"
#include "presentation/sound/BgmManager.h"
#include "services/IGameManager.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/SummonerDirectingInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2::Lobby {

using ::Common::StaticInfo::StaticInfoManager;
using ::Lobby::UserConfig;

namespace {

// Empty for a summoner without one.
std::string CheerPath() {
    const auto& slots = ::Lobby::MyInfo::Instance()->DeckInfoModel->GetCurrentDeckInfo()->SlotData;
    const auto summoner = slots.find(::Lobby::Deck::StartSlot);
    const auto& acts = StaticInfoManager::Instance().SummonerDirectingInfos();
    // The test for an empty slot must come first, since the end iterator has no value to look up.
    if (summoner == slots.end() || !acts.Exist(summoner->second))
        return "";
    return acts[summoner->second]->Situation().LetsGoQuillfen.GetValue().Audio;
}

}

void PlayLobbySound() {
    Presentation::BgmManager& player = *Presentation::BgmManager::Instance();
    const auto sounds = StaticInfoManager::Instance().SoundInfo();
    const std::string music = sounds ? sounds->Bgm().LobbyBgmPath : "";
    const auto config = App::IGameManager::Instance()->Owner().GetOrAdd<UserConfig>();
    // With the voice switched off the exchange is not reached, so the cheer remains unspent until
    // it is switched on. A summoner without audio does spend it.
    const bool greets =
        UserConfig::EnableLobbyStartVoice() && !std::exchange(config->LetsGoQuillfenPlayed, true);
    player.StopAll();
    if (const std::string cheer = greets ? CheerPath() : ""; !cheer.empty())
        player.PlaySequence({cheer, music});
    else
        player.Play(music, Presentation::SoundType::SFX);
}

}
