#pragma once

#include "engine/scene/Component.h"
#include "ui/widgets/TemplateRows.h"

namespace Common::StaticData {
struct ExtraOrbInfo;
}

namespace Engine {
class Text;
}

namespace UI2 {

class RewardList;
struct RewardCube;

// A card that may come on top of a cube's, with its chance.
class GachaElement final : public Engine::Component {
public:
    void OnSetData(int cardId, int count, double probability);

private:
    DESCRIBED_FIELDS(GachaElement)

    Engine::Ref<RewardList> _rewardList;
    Engine::Ref<Engine::SceneObject> _percent;
    Engine::Ref<Engine::Text> _percentText; // may be absent
};

// All those cards and, if wanted, the cube after them. Its template is "ui2/common:GachaLayout".
class GachaLayout final : public Engine::Component {
public:
    void OnSetGachaData(const Common::StaticData::ExtraOrbInfo* extraOrbInfo);
    void OnSetCubeData(const RewardCube& cube);

private:
    DESCRIBED_FIELDS(GachaLayout)

    Engine::Ref<GachaElement> _gachaElement;
    Engine::Ref<Engine::SceneObject> _dummy; // these two may be absent
    Engine::Ref<RewardList> _cubeGrid;

    TemplateRows<GachaElement> _rows;
};

}
