/*
 * Keeps one monster id per grade in the device's settings and lists the ids that may be chosen. Of
 * and Set share the key made by KeyOf, and Of checks the stored id against the current tables each
 * time it is read.
 */
#include "lobby/expedition/ChosenMonsters.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"

namespace UI2::Lobby::Expedition {

using ::Common::StaticInfo::StaticInfoManager;
using ::Common::Types::MonsterGrade;

namespace {

std::string KeyOf(MonsterGrade grade) {
    // The enumerator's name is part of the stored key, so renaming a grade loses the choice saved
    // under it.
    return "ExpeditionMonsterSlot_" + Engine::EnumName(grade);
}

}

// A monster that has since left the tables counts as any.
int ChosenMonsters::Of(MonsterGrade grade) {
    // A grade with nothing saved yields 0, the same as a choice of any.
    const int id = Engine::SettingsStore::Shared().Get(KeyOf(grade), 0);
    return StaticInfoManager::Instance().ActorInfos().Exist(id) ? id : 0;
}

void ChosenMonsters::Set(MonsterGrade grade, int monsterId) {
    Engine::SettingsStore::Shared().Set(KeyOf(grade), monsterId);
    Engine::SettingsStore::Shared().Save();
}

std::vector<int> ChosenMonsters::Candidates(MonsterGrade grade) {
    std::vector<int> ids;
    for (const auto& actor : StaticInfoManager::Instance().ActorInfos().GetList())
        if (actor->MonsterGrade == grade && !UIStaticInfo::IsSkill(actor->Id) && !actor->IsHide &&
            actor->IsUsable && actor->SummonerActionInfoId == 0)
            ids.push_back(actor->Id);
    return ids;
}

}
