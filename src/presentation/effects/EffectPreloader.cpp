/*
 * Gathers the effect headers that the battle's records lead to and loads them over several frames.
 * PreloadRoutine walks both teams and the general battle record into one list and hands it to
 * Preload, the coroutine that does the loading through EffectManager.
 */
#include "presentation/effects/EffectPreloader.h"

#include "engine/scene/Time.h"
#include "presentation/effects/EffectManager.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/EffectInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/EffectKeys.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Presentation::EffectPreloader {
namespace {

using Common::StaticInfo::StaticInfoManager;
using EffectList = std::vector<Common::StaticData::VAHeader>;

template <class Record>
void AddKeysOf(const std::shared_ptr<Record>& record, EffectList& effects) {
    if (record)
        Common::StaticInfo::AddEffectListRecursive(Common::Utility::SomeRecord::Of(record), effects);
}

// Gives the record; none for the id 0, or one that the table lacks.
template <class Table>
auto AddKeysOf(const Table& table, int id, EffectList& effects) {
    typename Table::Pointer record = id != 0 && table.Exist(id) ? table[id] : nullptr;
    AddKeysOf(record, effects);
    return record;
}

// A monster's actor record leads on to its combo and sling actions, the summoner's to its action
// and skill; a missing actor skips these.
template <class Team>
void AddTeam(const Team& team, EffectList& effects) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    for (const auto& monster : team.monsters())
        if (const auto actor = AddKeysOf(tables.ActorInfos(), monster.id(), effects)) {
            AddKeysOf(tables.ComboActionInfos(), actor->ComboActionInfoId, effects);
            AddKeysOf(tables.SlingActionInfos(), actor->SlingActionInfoId, effects);
        }
    if (const auto summoner = AddKeysOf(tables.ActorInfos(), team.summoner().id(), effects)) {
        AddKeysOf(tables.SummonerActionInfos(), summoner->SummonerActionInfoId, effects);
        AddKeysOf(tables.SkillInfos(), summoner->SummonerSkillId, effects);
    }
    for (const auto& skill : team.skills())
        AddKeysOf(tables.SkillInfos(), skill.id(), effects);
}

}

// Not a coroutine itself, so the message is read during the call. With a co_yield in here, reading
// could go on after the caller's message is gone.
Engine::Routine PreloadRoutine(const Common::Protocol::Battle::ArenaInfo& info) {
    EffectList effects;
    AddTeam(info.team_black(), effects);
    AddTeam(info.team_white(), effects);
    AddKeysOf(StaticInfoManager::Instance().EffectInfo(), effects);
    return Preload(std::move(effects));
}

// Takes the list by value, because the coroutine's own copy must last across its yields.
Engine::Routine Preload(EffectList effects) {
    const double start = Engine::Time::Now();
    int prevLoadedCount = 0;
    for (const auto& effect : effects) {
        const int count = EffectManager::Instance()->Preload(effect.GetValue());
        // The count is of all loaded templates, so headers that load nothing new leave it alone.
        // Going from 9 to 10 yields a frame; the next header, if the count stays at 10, does not
        // yield again.
        if (count != prevLoadedCount && count % LoadCountPerFrame == 0) {
            Debug::LogFormat("Effect Preload Count : {}", count);
            co_yield Engine::NextFrame{};
        }
        prevLoadedCount = count;
    }
    Debug::LogFormat("Preload end, LoadedCount : {}, ElaspsedSeconds : {}", prevLoadedCount,
                     Engine::Time::Now() - start);
}

}
