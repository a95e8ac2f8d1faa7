/*
 * Answers questions about cards, words times relative to the clock and edits the children of scene
 * objects. The card functions first choose the skill or the actor table by the id and then read
 * the record. The time functions take the difference to UtcNow, so they expect UTC, and build
 * their text from localized units. The child functions go through ChildrenOf, which turns an
 * absent parent into an empty list.
 */
#include "ui/UIStaticInfo.h"

#include "engine/assets/Template.h"
#include "engine/base/Clock.h"
#include "foundation/core/Debug.h"
#include "foundation/util/FormatText.h"
#include "foundation/util/TimeUtility.h"
#include "services/BundleManager.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2 {

using Common::LocaleType;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::MonsterGrade;
using Engine::DateTime;
using Engine::Ref;
using Engine::SceneObject;
using Engine::TimeSpan;

namespace {

const std::string timeKey = "UI.Social.Tab.Member.Chat.Time";

// The unit is the tail of a key: ".H" is looked up under timeKey + ".H", so 2 gives "2" and that
// text.
std::string WithUnit(int count, const char* unit) {
    return fmt::format("{} {}", count, LocaleType(timeKey + unit).GetValue());
}

// Returned by value, so callers walk a list of their own and may destroy or add objects during the
// loop.
std::vector<Ref<SceneObject>> ChildrenOf(Ref<SceneObject> parent) {
    return parent ? parent->Children() : std::vector<Ref<SceneObject>>();
}

}

MonsterGrade UIStaticInfo::GetCardGrade(int cardId) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    // 10001 is looked up among the skills, 10000 among the actors.
    return IsSkill(cardId) ? tables.SkillInfos()[cardId]->SkillGrade
                           : tables.ActorInfos()[cardId]->MonsterGrade;
}

LocaleType UIStaticInfo::GetCardName(int cardId) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    return IsSkill(cardId) ? tables.SkillInfos()[cardId]->Name : tables.ActorInfos()[cardId]->CharacterName;
}

int UIStaticInfo::TotalCardCount(int cardId) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const MonsterGrade grade = GetCardGrade(cardId);
    // Asks for the level just below the highest, since the last step up starts there: with a top
    // level of 13 it reads the count for 12.
    return tables.LevelUpInfoGetNeedCountByLevel(grade, tables.LevelUpInfoGetMaxLevel(grade) - 1);
}

int UIStaticInfo::GetDisplayCountByCardAmount(int amount) {
    // Each comparison adds 0 or 1: 0 gives 0, 9 gives 1, 10 gives 2, and 100 or 5000 gives 3.
    return (amount >= 1) + (amount >= 10) + (amount >= 100);
}

int UIStaticInfo::GetDefaultLevelByMonsterGrade(MonsterGrade grade) {
    switch (grade) {
    case MonsterGrade::Common:
        return 1;
    case MonsterGrade::Rare:
        return 3;
    case MonsterGrade::Epic:
        return 6;
    case MonsterGrade::Legendary:
        return 10;
    // A value outside the four grades gets 0, which is below the level of a real card.
    default:
        return 0;
    }
}

std::string UIStaticInfo::GetTime(DateTime past) {
    const TimeSpan span = Engine::Clock::UtcNow() - past;
    std::string text;
    // From a full day on, hours and minutes are dropped: 1 day and 5 hours reads as 1 day.
    if (span.Days() >= 1) {
        text = WithUnit(span.Days(), ".D");
    } else {
        if (span.Hours() >= 1)
            text = WithUnit(span.Hours(), ".H");
        if (span.Minutes() >= 1)
            text += (text.empty() ? "" : " ") + WithUnit(span.Minutes(), ".M");
    }
    // Under a minute nothing was added, so the text of the bare key stands alone. Otherwise the
    // ".S" text closes the phrase.
    return text.empty() ? LocaleType(timeKey).GetValue() : text + ' ' + LocaleType(timeKey + ".S").GetValue();
}

std::string UIStaticInfo::GetRemainTime(DateTime end) {
    const TimeSpan span = end - Engine::Clock::UtcNow();
    return span.Days() >= 1 ? WithUnit(span.Days(), ".D") : Foundation::FastFormatter::Format_hh_mm_ss(span);
}

std::string UIStaticInfo::GetSimpleRemainTime(DateTime end) {
    const TimeSpan span = end - Engine::Clock::UtcNow();
    // Days and hours both go to the localized text, which decides their order and units.
    if (span.Days() >= 1)
        return Foundation::FormatText(LocaleType("UI.RemainTime.Day").GetValue(), span.Days(), span.Hours());
    return Foundation::FastFormatter::Format_hh_mm_ss(span);
}

void UIStaticInfo::InstantiateObjectInEachChildren(Ref<SceneObject> parent, const std::string& assetPath,
                                                   const std::string& name) {
    // Loaded once, ahead of the loop, so a missing template leaves all the children untouched.
    const auto original = BundleManager::Load<Engine::Template>(assetPath);
    if (original == nullptr) {
        Debug::LogError("Prefab Doesn't Exist " + assetPath);
        return;
    }
    for (const Ref<SceneObject>& child : ChildrenOf(parent)) {
        const Ref<SceneObject> copy = Engine::Instantiate(original, child);
        copy->SetName(name);
        copy->MoveToBack();
    }
}

void UIStaticInfo::RemoveInChildrenObject(Ref<SceneObject> parent, std::string_view path) {
    for (const Ref<SceneObject>& child : ChildrenOf(parent))
        SceneObject::Destroy(child->Find(path));
}

void UIStaticInfo::RemoveAllChildren(Ref<SceneObject> parent) {
    for (const Ref<SceneObject>& child : ChildrenOf(parent))
        SceneObject::Destroy(child);
}

Ref<SceneObject> UIStaticInfo::FindChildObjectByName(Ref<SceneObject> parent, std::string_view part) {
    // Matches any part of the name, so "Slot" also finds "Slot_2"; the order of the children
    // decides between several.
    for (const Ref<SceneObject>& child : ChildrenOf(parent))
        if (child->Name().contains(part))
            return child;
    return nullptr;
}

}
