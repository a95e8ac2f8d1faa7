/*
 * Fills one row of a scrolling page, either for a tier or for a league. Both overloads of
 * OnSetData go through ShowHead, which keeps the level and rating, writes the two labels and adds
 * the gift mark. A tier then lays out its cards in lines of four, while a league hides them and
 * shows its badge. Both leave the row's height in _listSizeY, which the page reads afterwards to
 * stack the rows.
 */
#include "lobby/eloroad/orb/LevelInfoElement.h"

#include "collection/cubes/CubeInfoPopup.h"
#include "collection/cubes/CubeLooks.h"
#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Text.h"
#include "lobby/eloroad/RewardRoad.h"
#include "lobby/eloroad/league/TierWidgets.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/mission/NewTierEnterMissionInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Lobby::LevelInfoElement, (),
                   (_levelText, _eloText, _unLock, _card, _leagueGrade, _startX, _spacingX, _spacingY,
                    _listButtomSpacing, _skillElementSize, _monsterElementSize),
                   (OnCubeInfoButtonClick))

namespace Lobby {

using Tiers::ConsumeGrade;

namespace {

constexpr int cardsInALine = 4;
constexpr float firstCardY = -220;
constexpr float giftY = -160;
constexpr float leagueRowHeight = 450;

// Looks for a league's gift first and then for a tier's, which can match only while the league is
// Unknown. Without that test a league row, which carries the highest tier as its level, could also
// find that tier's gift.
std::optional<int> EntryRewardOf(int level, ConsumeGrade league) {
    const auto gifts = Common::StaticInfo::StaticInfoManager::Instance().GetNewTierEnterRewardInfo();
    for (const auto& gift : gifts->TierLeageEnterMissions)
        if (gift.Grade == league)
            return gift.MissionRewardId;
    for (const auto& gift : gifts->MysticOrbLevelEnterMissions)
        if (league == ConsumeGrade::Unknown && gift.Level == level)
            return gift.MissionRewardId;
    return std::nullopt;
}

}

void LevelInfoElement::OnSetData(int level, int elo) {
    ShowHead(level, elo, UI2::CubeLooks::LevelText(level));
    UI2::Show(_unLock, MyInfo::Instance()->MysticOrbLevel() < level);
    const std::vector<Tiers::Card> skills = Tiers::SkillsOf(level), monsters = Tiers::MonstersOf(level);
    float lastY = 0;
    if (!skills.empty())
        lastY = AddCards(skills, _skillElementSize, firstCardY);
    // With the default sizes, five skills end on a second line at -220 - 190 = -410. Monsters then
    // start at -410 - 60 - 130 = -600, and a single line of them gives a height of 600 + 50 + 130
    // = 780.
    if (!monsters.empty())
        lastY = AddCards(monsters, _monsterElementSize,
                         skills.empty() ? firstCardY : lastY - _spacingY - _skillElementSize.y);
    _listSizeY = -lastY + _listButtomSpacing + _monsterElementSize.y;
}

void LevelInfoElement::OnSetData(ConsumeGrade league, int elo) {
    // Set before ShowHead, which looks up the gift with _league; the tier overload leaves it
    // Unknown.
    _league = league;
    ShowHead(Tiers::HighestTier(), elo, UI2::Marks::TierLeagueName(league));
    UI2::Show(_unLock, false);
    UI2::Show(_card->Parent(), false);
    UI2::Show(_leagueGrade, true);
    _leagueGrade->OnSetData(league);
    _listSizeY = leagueRowHeight;
}

void LevelInfoElement::ShowHead(int level, int elo, std::string title) {
    _level = level;
    _arenaPoint = elo;
    UI2::SetLabel(_levelText, std::move(title));
    UI2::SetLabel(_eloText, std::to_string(elo) + "+");
    OnSetTierRewardInfo(giftY, _league);
}

float LevelInfoElement::AddCards(const std::vector<Tiers::Card>& cards, glm::vec2 cardSize,
                                 float firstLineY) {
    glm::vec2 place(0);
    for (int index = 0; const Tiers::Card& card : cards) {
        place = GetPosToIndex(index++, cardSize, firstLineY);
        Tiers::AddCard(_card, card)->Transform.SetAnchoredPosition(place);
    }
    return place.y;
}

glm::vec2 LevelInfoElement::GetPosToIndex(int index, glm::vec2 cardSize, float firstLineY) const {
    const glm::vec2 cell(index % cardsInALine, -(index / cardsInALine));
    return glm::vec2(_startX, firstLineY) + cell * (cardSize + glm::vec2(_spacingX, _spacingY));
}

bool LevelInfoElement::OnSetTierRewardInfo(float y, ConsumeGrade league) {
    const MyInfo& me = *MyInfo::Instance();
    const std::optional<int> gift = EntryRewardOf(_level, league);
    // A rating equal to the row's start counts as reached, so a mark needs a row above both the
    // current rating and the season's best.
    if (std::max(me.BestEloInSeason(), me.Elo()) >= _arenaPoint || !gift || RewardRoad::IsCollected(*gift))
        return false;
    UI2::CreateFromAsset("ui2/common:TierRewardInfo", &Owner())->Transform.SetAnchoredPosition({0, y});
    return true;
}

void LevelInfoElement::OnCubeInfoButtonClick() {
    UI2::CubeInfoPopup::Instance()->OnShow(_level, _arenaPoint, _league);
}

}
