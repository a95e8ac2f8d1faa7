/*
 * Adds one clone of a hidden template to the row for each grade, in the given order and with the
 * grade's icon.
 */
#include "lobby/battletab/craft/ProbablityCubeList.h"

#include "collection/cubes/CubeLooks.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::ProbablityCubeList, (), (_cubeElement), ())

namespace UI2::Lobby::Battle {

void ProbablityCubeList::OnSetInfo(const std::vector<Common::Types::ConsumeGrade>& grades) {
    for (const auto& grade : grades) {
        const auto cube = Engine::Clone(_cubeElement, &Owner());
        cube->SetShown(true);
        cube->Child("Icon")->Get<Engine::Picture>()->SetSprite(CubeLooks::IconOf(grade));
        // Compares addresses, not values, so a grade that occurs twice does not lose its arrow
        // before the end.
        cube->Child("Arrow")->SetShown(&grade != &grades.back());
    }
}

}
