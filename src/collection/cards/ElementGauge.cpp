/*
 * Shows a card's level and its progress to the next one. OnSetData stores the given numbers, lets
 * ReadCard or ReadSummonerSkill correct them from the tables and the player's cards, then has Draw
 * and Write put them on screen. ShowBar comes last, since it cuts down the upgrade flag that Write
 * has set.
 */
#include "collection/cards/ElementGauge.h"

#include "collection/cards/CardLevels.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/requests/Belongings.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::ElementGauge, (),
                   (_levelText, _CountText, _progressBar, _progressBarBackground, _progressBarBg,
                    _progressBarGradation, _maxLevel, _upgradable),
                   ())

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Foundation::FormatText;

void ElementGauge::OnSetData(int id) {
    // A card that the player lacks is drawn as level 1 with no copies.
    const auto card = ::Lobby::Belongings::FindCard(id);
    OnSetData(id, card ? card->Count : 0, card ? card->Level : 1, false);
}

void ElementGauge::OnSetData(int id, int count, int level, bool isOtherPlayer) {
    Owner().SetShown(true);
    _count = count;
    _level = level;
    _isMax = false;
    // At level 0 nothing is read or drawn; ShowBar then hides the bar and both signs.
    if (level != 0) {
        const int skillId =
            UIStaticInfo::IsSkill(id) ? 0 : StaticInfoManager::Instance().ActorInfos()[id]->SummonerSkillId;
        // Skills and actors without a summoner's skill rise by copies. Another player's summoner
        // keeps the level passed in, because the skill cards looked up here are the player's own.
        if (skillId == 0)
            ReadCard(id);
        else if (!isOtherPlayer)
            ReadSummonerSkill(skillId);
        Draw();
    }
    ShowBar(level != 0 && !isOtherPlayer);
}

void ElementGauge::OnHide() {
    Owner().SetShown(false);
}

void ElementGauge::ReadCard(int id) {
    // The level is brought into range before it is used for the lookup below. At the top level
    // _needCount keeps its old value, which does no harm, as Write then leaves out count and
    // share.
    _level = CardLevels::Nearest(id, _level);
    _isMax = CardLevels::IsMaxLevel(id, _level);
    if (!_isMax)
        _needCount =
            StaticInfoManager::Instance().LevelUpInfo(UIStaticInfo::GetCardGrade(id), _level).MonsterCount;
}

void ElementGauge::ReadSummonerSkill(int skillId) {
    const auto card = ::Lobby::Belongings::FindCard(skillId);
    // The level must be settled first, since the lines below look up their rows by it. With 250
    // gold in, 500 needed and 100 a put, the label reads 2 / 5.
    _level = card ? card->Level : 1;
    _isMax = !StaticInfoManager::Instance().SummonerSkillLevelUpInfos().Exist(_level);
    _count = CardLevels::PutsIn(card ? card->Count : 0, _level);
    _needCount = CardLevels::PutsNeeded(_level);
}

void ElementGauge::Draw() {
    Write(FormatText("LV.{0}", _level), FormatText("{0} / {1}", _count, _needCount),
          ShareOf(_count, _needCount), !_isMax && _count >= _needCount, _isMax);
}

void ElementGauge::Write(std::string level, std::string count, float share, bool isUpgradable, bool isMax) {
    _isUpgradable = isUpgradable;
    _isMax = isMax;
    SetLabel(_levelText, std::move(level));
    // At the top level the count is blank and the bar full, whatever was passed in.
    SetLabel(_CountText, _isMax ? "" : std::move(count));
    _progressBar->SetFillAmount(_isMax ? 1 : share);
    Tint(_progressBarBg, _isUpgradable ? Colour::FromBytes(100, 252, 111) : Colour::FromBytes(43, 184, 224));
    Tint(_progressBarGradation,
         _isUpgradable ? Colour::FromBytes(18, 240, 169) : Colour::FromBytes(83, 17, 211));
}

void ElementGauge::ShowBar(bool isShown) {
    // The upgrade sign goes with the bar, so another player's card does not show it. The sign of
    // the top level does not depend on the bar.
    _isUpgradable = _isUpgradable && isShown;
    Show(_progressBarBackground, isShown);
    Show(_progressBar, isShown);
    Show(_CountText, isShown);
    Show(_upgradable, _isUpgradable);
    Show(_maxLevel, _isMax);
}

}
