/*
 * Introduces a summoner with its name, model, skill text, video and greeting, and offers a way to
 * the deck. Instance creates a new popup with each call, so OnShow adds the model without clearing
 * the container first. GoToDeck closes whichever reward lists are open, asks for the deck's menu
 * page by an event, and then closes this popup too.
 */
#include "lobby/eloroad/notices/GetSummonerPopup.h"

#include "collection/tooltips/widgets/TooltipVideo.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/eloroad/rewards/EloAchievementPopup.h"
#include "lobby/eloroad/road/EloInfoPopup.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

#include <array>

DESCRIBE_COMPONENT(Lobby::GetSummonerPopup, (UI2::ClosablePopup),
                   (_summonerContainer, _summonerName, _descText, _videoSummonerName, _video,
                    _videoThumbnail),
                   (GoToDeck))

namespace Lobby {

using Common::StaticData::SoundInfo;
using Foundation::FormatText;

constexpr int summonersPage = 2; // of the deck tab
// By the summoner's id, from 1.
constexpr std::array greetings{&SoundInfo::UIGainLightningManSfxPath, &SoundInfo::UIGainAlchemistSfxPath,
                               &SoundInfo::UIGainPiratesSfxPath, &SoundInfo::UIGainVampireSfxPath};

// Not a getter for a shared object: calling it twice creates two popups, so keep the result if it
// is needed again.
Engine::Ref<GetSummonerPopup> GetSummonerPopup::Instance() {
    return UI2::CreateFromAsset<GetSummonerPopup>("ui2/common:GetSummonerPopup");
}

void GetSummonerPopup::OnShow(int summonerId) {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    const auto summoner = tables.ActorInfos()[summonerId];
    // The skill stays null when the summoner is unknown, so the one check below covers a missing
    // summoner as well as a missing skill.
    const auto skill = summoner != nullptr ? tables.SkillInfos()[summoner->SummonerSkillId] : nullptr;
    // Leaves before any label is set, so a popup without its data closes instead of showing half
    // of it.
    if (skill == nullptr)
        return Close();
    UI2::SetLabel(_summonerName, summoner->CharacterName.GetValue());
    UI2::SetLabel(_videoSummonerName, summoner->CharacterName.GetValue());
    UI2::SetLabel(_descText, UI2::WithLineBreaks(skill->DescText.GetValue()));
    _video->OnSetInfo(skill->ExplanationVideoPath);
    _videoThumbnail->SetSprite(
        LoadAllSprite::Instance().GetCardAtlas(FormatText("CardAtlas_{0}_2", summonerId)));
    UI2::CreateFromAsset(FormatText("ui2/common:Summoner{0}", summonerId), _summonerContainer);
    // Ids count from 1 and the array from 0: id 1 plays greetings[0] and id 4 the last one. A
    // summoner with id 5 is shown without a greeting until one is added to the array. std::ssize
    // is signed, so it compares cleanly with an int.
    if (summonerId >= 1 && summonerId <= std::ssize(greetings))
        UI2::PlaySound(greetings[summonerId - 1]);
}

// Either list of rewards would cover the deck.
void GetSummonerPopup::GoToDeck() {
    // IsOpen comes first, so that Instance is asked only for a popup that is already there.
    if (EloInfoPopup::IsOpen())
        EloInfoPopup::Instance()->Close();
    if (EloAchievementPopup::IsOpen())
        EloAchievementPopup::Instance()->Close();
    // The second argument picks the page within the deck tab; the scene name alone would not say
    // which one.
    Events::Send(Events::EventAttributeType::OnMoveMenu,
                 Events::OnMoveMenuParam(UI2::Lobby::SceneName::Deck, summonersPage));
    Close();
}

}
