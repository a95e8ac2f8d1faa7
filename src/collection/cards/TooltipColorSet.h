#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

#include <vector>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

// Tints pictures and texts of a layout by a card's grade, each with four colours of its own.
class TooltipColorSet final : public Engine::Component {
public:
    struct GradeColors {
        // Clear for what is none of the four.
        Engine::Colour Of(Common::Types::MonsterGrade grade) const;

        Engine::Colour Common, Rare, Epic, Legendary;
    };
    struct GradeColorImage : GradeColors {
        Engine::Ref<Engine::Picture> TargetImage;
    };
    struct GradeColorText : GradeColors {
        Engine::Ref<Engine::Text> TargetText;
    };

    void OnSetGrade(Common::Types::MonsterGrade grade);

private:
    DESCRIBED_FIELDS(TooltipColorSet)

    std::vector<GradeColorImage> _gradeColorImages;
    std::vector<GradeColorText> _gradeColorTexts;
};

}
