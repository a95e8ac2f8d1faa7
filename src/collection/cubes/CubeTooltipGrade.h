#pragma once

#include "engine/scene/Component.h"

namespace Common::StaticData {
struct OrbInfo;
}

namespace UI2 {

// For each grade above Common: how many such cards a cube is sure to hold, or else how likely one is. Its
// template is "ui2/common:CubeTooltipGrade".
class CubeTooltipGrade final : public Engine::Component {
public:
    void OnSetData(const Common::StaticData::OrbInfo& orbInfo);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(CubeTooltipGrade)

    void HideAll();

    // Every line has a label "Number".
    Engine::Ref<Engine::SceneObject> _decidedParent;
    Engine::Ref<Engine::SceneObject> _decidedRareNumber;
    Engine::Ref<Engine::SceneObject> _decidedEpicNumber;
    Engine::Ref<Engine::SceneObject> _decidedLegendNumber;
    Engine::Ref<Engine::SceneObject> _probabilityParent;
    Engine::Ref<Engine::SceneObject> _probabitityRareNumber;
    Engine::Ref<Engine::SceneObject> _probabitityEpicNumber;
    Engine::Ref<Engine::SceneObject> _probabitityLegendNumber;

    bool _isFilled = false;
};

}
