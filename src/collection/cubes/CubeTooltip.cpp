#include "collection/cubes/CubeTooltip.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/cubes/CubeTooltipGrade.h"
#include "collection/cubes/GachaLayout.h"
#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/lobby/RewardMailListInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(UI2::CubeTooltip, (UI2::PagePopup),
                   (_nameField, _mysticOrbLevelField, _iconContainer, _totalTextField, _goldAmount,
                    _cubeTooltipGrade, _gachaLayout, _clanWarCubeMark, _groupLeagueCubeMark, _indexedGrades,
                    _cubePreviewAnim),
                   ())

namespace UI2 {

using namespace Engine;
using Common::StaticData::OrbInfo;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;
using Common::Types::OrbObtain;
using Foundation::FormatText;

namespace {

constexpr int ownLevelMark = 999;

int OwnLevel() {
    return std::max(::Lobby::MyInfo::Instance()->MysticOrbLevel(), 1);
}

}

void CubeTooltip::Destroyed() {
    _cubePreviewAnim.Release();
    SinglePopup::Destroyed();
}

void CubeTooltip::ShowReward(ConsumeGrade grade, int level, int fixedCubeId, int groupLeagueTier) {
    if (const auto orb = StaticInfoManager::Instance().GetOrbInfoFromFixedCube(fixedCubeId))
        Instance()->Show(fixedCubeId, *orb, groupLeagueTier);
    else
        Instance()->Show(grade, level > 98 ? 0 : level);
}

void CubeTooltip::Show(ConsumeGrade grade, int cubeLevel) {
    const int level = cubeLevel != 0 ? cubeLevel : OwnLevel();
    SetCubeLevel(cubeLevel);
    if (const OrbInfo* orb = CubeLooks::ContentsOf(grade, level))
        SetUI(*orb, 0);
}

void CubeTooltip::Show(int fixedCubeId, const OrbInfo& orbInfo, int groupLeagueTier) {
    SetCubeLevel(orbInfo.Arena);
    SetUI(orbInfo, fixedCubeId);
    if (orbInfo.ObtainType == OrbObtain::GroupLeague)
        ShowSprite(_groupLeagueCubeMark, Marks::GroupLeague(groupLeagueTier));
    else if (const auto league = CubeLooks::ClanWarGradeOf(fixedCubeId);
             league && orbInfo.ObtainType == OrbObtain::ClanWar)
        ShowSprite(_clanWarCubeMark, Marks::ClanLeague(*league));
}

void CubeTooltip::Show(int groupLeagueTier, int groupLeagueRank, int arenaLevel) {
    const auto& tables = StaticInfoManager::Instance();
    const int mailId = tables.GetGroupLeagueRewardMailListInfo()->GetMailTemplateId(
        groupLeagueTier, groupLeagueRank, arenaLevel);
    const auto reward =
        tables.MailTemplateInfo().Exist(mailId) ? tables.MailTemplateInfo()[mailId]->Reward : nullptr;
    if (!reward || reward->CubeList.empty())
        return;
    const int fixedCubeId = reward->CubeList.front().FixedCubeId;
    if (const auto orb = tables.GetOrbInfoFromFixedCube(fixedCubeId))
        Show(fixedCubeId, *orb, groupLeagueTier);
}

void CubeTooltip::SetCubeLevel(int cubeLevel) {
    UI2::Show(_clanWarCubeMark, false);
    UI2::Show(_groupLeagueCubeMark, false);
    const bool isOwn = cubeLevel == 0 || cubeLevel == ownLevelMark;
    SetLabel(_mysticOrbLevelField,
             cubeLevel > ownLevelMark ? "" : CubeLooks::LevelText(isOwn ? OwnLevel() : cubeLevel));
}

void CubeTooltip::SetUI(const OrbInfo& orbInfo, int fixedCubeId) {
    SetLabel(_nameField, CubeLooks::NameOf(orbInfo.ConsumeGrade));
    UI2::Show(_nameField, fixedCubeId == 0);
    SetLabel(_totalTextField, FormatText("×{0}", orbInfo.TotalNumCard));
    SetLabel(_goldAmount, CubeLooks::GoldRange(orbInfo));
    _cubeTooltipGrade->OnSetData(orbInfo);
    ShowExtraCards(orbInfo.ExtraOrbInfoId);
    SetGrade(orbInfo.ConsumeGrade);
    _cubePreviewAnim.Init(orbInfo);
    if (fixedCubeId == 0)
        _cubePreviewAnim.Play();
}

void CubeTooltip::ShowExtraCards(int extraOrbInfoId) {
    UI2::Show(_gachaLayout, false);
    if (!_gachaLayout || extraOrbInfoId <= 0)
        return;
    const auto extra = StaticInfoManager::Instance().ExtraOrbInfo()[extraOrbInfoId];
    UI2::Show(_gachaLayout, extra && !extra->CardList.empty());
    _gachaLayout->OnSetGachaData(extra.get());
}

void CubeTooltip::SetGrade(ConsumeGrade grade) {
    SceneObject::Destroy(_cube);
    _cube = CubeLooks::CreateModel(grade, _iconContainer, 1.3f);
    SetIndexOfAll(_indexedGrades, static_cast<int>(grade));
}

}
