/*
 * Fills in one player's side of a recorded battle: name, flag, clan, summoner and cards.
 * ReplayDeckInfo::OnSetData takes the first deck entry as the summoner, and ShowCards deals the
 * others into separate monster and skill slots, each drawn by a ReplayCard. Since rows are reused
 * for other replays, parts that may not apply are shown or hidden anew on every fill. The winner's
 * mark is hidden at that point too, so OnShowWinner has to be called after OnSetData.
 */
#include "lobby/battletab/replays/ReplayDeckInfo.h"

#include "collection/cards/CardLevels.h"
#include "collection/tooltips/OpenCardTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "online/service/models/ReplayModels.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/GradeInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::ReplayCard, (), (_icon, _gradeOutLine, _levelText, _max, _outLine),
                   (OpenTooltip))
DESCRIBE_COMPONENT(UI2::Lobby::Battle::ReplayDeckInfo, (),
                   (_monsterElements, _skillElements, _winner, _flag, _clanMark, _nickName, _clanName,
                    _character),
                   ())

namespace UI2::Lobby::Battle {

using Common::StaticInfo::StaticInfoManager;

namespace {

bool IsSkill(int id) {
    return StaticInfoManager::Instance().SkillInfos().Exist(id);
}

// The lookup in ActorInfos comes first, so the type is asked of known actors alone.
bool IsMonster(int id) {
    const auto& data = StaticInfoManager::Instance();
    return data.ActorInfos().Exist(id) && data.GetPellixType(id) == Common::Types::PellixType::Monster;
}

}

void ReplayCard::OnSetData(int id, int level) {
    const auto& data = StaticInfoManager::Instance();
    _id = id;
    _level = level;
    Owner().SetShown(true);
    _icon->SetSprite(LoadAllSprite::Instance().GetMonsterOrSkillAtlas(id));
    SetLabel(_levelText, "LV." + std::to_string(level));

    // A skill with an owning actor belongs to a summoner. It gets its own outline instead of one
    // tinted by grade.
    const bool isSummonersOwn = IsSkill(id) && data.SkillInfos()[id]->OwnerActorId != 0;
    Show(_outLine, isSummonersOwn);
    Show(_gradeOutLine, !isSummonersOwn);
    // A summoner's skill is at its maximum when no level-up row exists for its level: with rows
    // for 1 to 9, level 10 shows the mark.
    Show(_max,
         isSummonersOwn ? !data.SummonerSkillLevelUpInfos().Exist(level) : CardLevels::IsMaxLevel(id, level));
    if (!isSummonersOwn)
        Tint(_gradeOutLine, GradeInfo::GetInfo(data.GetCardGrade(id)).Color);
}

void ReplayCard::OpenTooltip() {
    OpenCardTooltip(_id, _level);
}

void ReplayDeckInfo::OnSetData(const ::Lobby::UserModel& user) {
    LoadAllSprite& sprites = LoadAllSprite::Instance();
    Show(_winner, false);
    SetLabel(_nickName, user.Id);
    _flag->SetSprite(sprites.GetFlagAtlas("FlagAtlas_" + user.Country));
    // There is no default flag here: a country without a sprite leaves the flag hidden.
    Show(_flag, _flag->GetSprite() != nullptr);
    // at(0) throws on an empty deck, which is why ReplayList drops such replays before they reach
    // a row.
    _character->SetTexture(sprites.GetSummonerTexture("Summoner_" + std::to_string(user.Deck.at(0).Id)));
    Show(_character, _character->GetTexture() != nullptr);

    Show(_clanName, !user.Clan.empty());
    Show(_clanMark, !user.Clan.empty());
    if (!user.Clan.empty()) {
        SetLabel(_clanName, user.Clan);
        _clanMark->SetSprite(sprites.GetClanMark(user.ClanMarkIndex));
    }
    ShowCards(user);
}

void ReplayDeckInfo::ShowCards(const ::Lobby::UserModel& user) {
    // Hides all slots first, so a shorter deck does not keep cards of the row's last replay.
    // ReplayCard::OnSetData shows each slot that is filled.
    for (const auto* slots : {&_monsterElements, &_skillElements})
        for (const auto& slot : *slots)
            Show(slot, false);
    size_t monsters = 0, skills = 0;
    // Starts at 1 to pass over the summoner. Each kind has its own counter, so the deck order
    // skill, monster, skill fills skill slots 0 and 1 and monster slot 0.
    for (size_t i = 1; i < user.Deck.size(); ++i) {
        const auto [id, level] = user.Deck[i];
        if (IsSkill(id) && skills < _skillElements.size())
            _skillElements[skills++]->OnSetData(id, level);
        else if (IsMonster(id) && monsters < _monsterElements.size())
            _monsterElements[monsters++]->OnSetData(id, level);
    }
}

void ReplayDeckInfo::OnShowWinner(bool animate) {
    Show(_winner, true);
    if (!animate)
        return;
    // The mark starts at scale 3 and shrinks to 2, dipping slightly below 2 before it settles
    // because of the OutBack ease.
    _winner->Transform.SetLocalScale(3);
    Engine::Tween::Scale(_winner, 2, 0.2f).SetEase(Engine::Ease::OutBack);
}

}
