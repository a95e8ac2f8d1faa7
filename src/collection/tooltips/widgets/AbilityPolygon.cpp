/*
 * Turns the five scores of a monster or a skill into the corner distances of a polygon. Each
 * OnSetInfo puts its own scores in order and passes them with their maximum to Draw, which draws
 * the same shape as area and outline.
 */
#include "collection/tooltips/widgets/AbilityPolygon.h"

#include "collection/tooltips/widgets/UIPolygon.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::AbilityPolygon, (), (_polygon, _outline, _valueTexts), ())

namespace UI2 {

using namespace Engine;
using Common::StaticData::Skill::SkillTooltipInfo;
using Common::StaticData::Tooltip::MonsterTooltipInfo;

void AbilityPolygon::OnSetInfo(const MonsterTooltipInfo::AbilityInfo& ability) {
    // The order decides which corner a score gets, so a change here moves the scores round the
    // chart.
    Draw({ability.Hp, ability.Utility, ability.Range, ability.ComboActionDamage, ability.SlingActionDamage},
         ability.MaxScore);
}

void AbilityPolygon::OnSetInfo(const SkillTooltipInfo::AbilityInfo& ability) {
    Draw({ability.Mp, ability.Utility, ability.Range, ability.CoolTime, ability.SkillDamage},
         ability.MaxScore);
}

void AbilityPolygon::Draw(const std::array<int, 5>& scores, int maxScore) {
    for (const Ref<Text>& text : _valueTexts)
        SetLabel(text, "");
    std::vector<float> distances;
    for (const int score : scores)
        distances.push_back(std::clamp(ShareOf(score, maxScore), 0.f, 1.f));
    for (const Ref<UIPolygon>& polygon : {_polygon, _outline}) {
        Show(polygon, true);
        if (polygon)
            polygon->DrawPolygon(int(scores.size()), distances, 270);
    }
}

}
