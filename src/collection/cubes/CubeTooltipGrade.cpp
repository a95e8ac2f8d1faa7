#include "collection/cubes/CubeTooltipGrade.h"

#include "collection/cubes/CubeLooks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::CubeTooltipGrade, (),
                   (_decidedParent, _decidedRareNumber, _decidedEpicNumber, _decidedLegendNumber,
                    _probabilityParent, _probabitityRareNumber, _probabitityEpicNumber,
                    _probabitityLegendNumber),
                   ())

namespace UI2 {

using namespace Engine;
using Common::Types::MonsterGrade;
using Foundation::FormatText;

namespace {

void ShowLine(Ref<SceneObject> group, Ref<SceneObject> line, std::string number) {
    Show(group, true);
    Show(line, true);
    SetLabel(line->Find("Number")->Get<Text>(), std::move(number));
}

}

void CubeTooltipGrade::Created() {
    if (!_isFilled)
        HideAll();
}

void CubeTooltipGrade::HideAll() {
    for (const auto& part :
         {_decidedParent, _decidedRareNumber, _decidedEpicNumber, _decidedLegendNumber, _probabilityParent,
          _probabitityRareNumber, _probabitityEpicNumber, _probabitityLegendNumber})
        Show(part, false);
}

void CubeTooltipGrade::OnSetData(const Common::StaticData::OrbInfo& orbInfo) {
    _isFilled = true;
    HideAll();
    for (const auto& [grade, decided, probable] :
         {std::tuple(MonsterGrade::Rare, _decidedRareNumber, _probabitityRareNumber),
          std::tuple(MonsterGrade::Epic, _decidedEpicNumber, _probabitityEpicNumber),
          std::tuple(MonsterGrade::Legendary, _decidedLegendNumber, _probabitityLegendNumber)}) {
        const int count = CubeLooks::CertainCount(orbInfo, grade);
        const float rate = orbInfo.FinalRates.contains(grade) ? orbInfo.FinalRates.at(grade) : 0;
        if (count >= 1)
            ShowLine(_decidedParent, decided, FormatText("×{0}", count));
        else if (rate >= 0.01f)
            ShowLine(_probabilityParent, probable, FormatText(rate < 0.1f ? "{0:P1}" : "{0:P0}", rate));
    }
}

}
