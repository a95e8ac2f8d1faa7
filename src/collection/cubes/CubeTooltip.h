#pragma once

#include "collection/cubes/CubePreviewAnim.h"
#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}

namespace UI2 {

class CubeTooltipGrade;
class GachaLayout;
class IndexedComponent;

// Tells what a cube holds.
//
//     CubeTooltip::Instance()->Show(ConsumeGrade::Gold, 3);
class CubeTooltip final : public SinglePopup<CubeTooltip, PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/common:CubeTooltip";

    // Opens it for a cube as rewards name one: a fixed cube, or else a grade and a level.
    static void ShowReward(Common::Types::ConsumeGrade grade, int level, int fixedCubeId,
                           int groupLeagueTier);

    // Level 0 is the player's own.
    void Show(Common::Types::ConsumeGrade grade, int cubeLevel);
    // `fixedCubeId` is 0 for a random cube of that record.
    void Show(int fixedCubeId, const Common::StaticData::OrbInfo& orbInfo, int groupLeagueTier);
    // The cube that a rank of the group league wins.
    void Show(int groupLeagueTier, int groupLeagueRank, int arenaLevel);

protected:
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(CubeTooltip)

    void SetCubeLevel(int cubeLevel);
    void SetUI(const Common::StaticData::OrbInfo& orbInfo, int fixedCubeId);
    void ShowExtraCards(int extraOrbInfoId);
    void SetGrade(Common::Types::ConsumeGrade grade);

    Engine::Ref<Engine::Text> _nameField;
    Engine::Ref<Engine::Text> _mysticOrbLevelField;
    Engine::Ref<Engine::SceneObject> _iconContainer;
    Engine::Ref<Engine::Text> _totalTextField;
    Engine::Ref<Engine::Text> _goldAmount; // may be absent
    Engine::Ref<CubeTooltipGrade> _cubeTooltipGrade;
    Engine::Ref<GachaLayout> _gachaLayout; // may be absent
    Engine::Ref<Engine::Picture> _clanWarCubeMark;
    Engine::Ref<Engine::Picture> _groupLeagueCubeMark;
    std::vector<Engine::Ref<IndexedComponent>> _indexedGrades;
    CubePreviewAnim _cubePreviewAnim;

    Engine::Ref<Engine::SceneObject> _cube;
};

}
