/*
 * Answers questions about cubes from the static tables and the loaded assets. It keeps no state of
 * its own, so each call looks its answer up anew. A missing name, record, count or reward comes
 * back as an empty string, null, 0 or nullopt, and callers have to expect that.
 */
#include "collection/cubes/CubeLooks.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "online/player/GetMysticOrbInfo.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/records/lobby/CubeUIInfo.h"
#include "staticdata/records/lobby/FixedCubeInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;

// The enumerator's own name ends the sprite name here and the asset name in CreateModel, so
// renaming one changes what both ask for.
std::shared_ptr<const Sprite> CubeLooks::IconOf(ConsumeGrade grade) {
    return LoadAllSprite::Instance().GetLobbyUIAtlas("LobbyAtlas_Cube_" + std::string(EnumName(grade)));
}

std::string CubeLooks::NameOf(ConsumeGrade grade) {
    const auto info = StaticInfoManager::Instance().CubeUIInfos()[grade];
    return info ? info->Name.GetValue() : "";
}

std::string CubeLooks::LevelText(int level) {
    return Translate("UI.ArenaInfoWindow.ArenaInfo", GetMysticOrbInfo::MysticOrbLevelStr(level));
}

Ref<SceneObject> CubeLooks::CreateModel(ConsumeGrade grade, Ref<SceneObject> parent, float scale) {
    const Ref<SceneObject> model = CreateFromAsset("ui2/craft:" + std::string(EnumName(grade)), parent);
    if (model)
        model->Transform.SetLocalScale(scale);
    return model;
}

// The plain pointer shares no ownership: it is good only as long as the tables keep the record.
const Common::StaticData::OrbInfo* CubeLooks::ContentsOf(ConsumeGrade grade, int level,
                                                         std::optional<Common::Types::OrbObtain> origin) {
    // Without an origin, value_or compares the record's ObtainType with itself, so that test
    // passes and grade and level alone decide.
    for (const auto& orb : StaticInfoManager::Instance().OrbInfos().GetList())
        if (orb->ConsumeGrade == grade && orb->Arena == level &&
            orb->ObtainType == origin.value_or(orb->ObtainType))
            return orb.get();
    return nullptr;
}

// Amounts of 0 and 0 give the dash, while 0 and 50 add up to 50 and give "0 - 50".
std::string CubeLooks::GoldRange(const Common::StaticData::OrbInfo& orb) {
    return orb.MinGold + orb.MaxGold < 1 ? " - "
                                         : Foundation::FormatText("{0} - {1}", orb.MinGold, orb.MaxGold);
}

int CubeLooks::CertainCount(const Common::StaticData::OrbInfo& orb, Common::Types::MonsterGrade grade) {
    const auto found = orb.CertainCounts.find(grade);
    return found != orb.CertainCounts.end() ? found->second : 0;
}

std::optional<CubeLooks::ConsumeGrade> CubeLooks::ClanWarGradeOf(int fixedCubeId) {
    const auto& tables = StaticInfoManager::Instance();
    const auto reward = tables.GetFixedCubeClanWarRewardInfo(fixedCubeId);
    if (!reward)
        return std::nullopt;
    // The reward record names only a tier of the clan war; the clan war's own record turns that
    // into a grade.
    return tables.GetClanWar()->GetClanWarTierGrade(reward->ClanWarTier);
}

}
