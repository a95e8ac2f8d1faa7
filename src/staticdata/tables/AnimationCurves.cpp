/*
 * Describes the shared battle curves and finds one by its id in a named list. The items of
 * ChangeCurves go by ChangeSize, a name that does not follow from the list's own.
 */
#include "staticdata/tables/AnimationCurves.h"

#include "engine/reflect/Describe.h"

#include <algorithm>

DESCRIBE_RECORD(Pool::Info::NamedCurve, (), (Id, Curve))
DESCRIBE_RECORD(Pool::Info::AnimationCurves, (),
                (SummonerSkillLookRotationCurve, PellixFlyToSummonerSpeedCurve, GameStartZoomInCurve,
                 GameEndZoomOutCurve, MotionAnimations, CameraZooms, ParabolicHeights, ChangeCurves),
                Element("MotionAnimations", "MotionAnimation"), Element("CameraZooms", "CameraZoom"),
                Element("ParabolicHeights", "ParabolicHeight"), Element("ChangeCurves", "ChangeSize"))

namespace Pool::Info {

const Engine::Curve* AnimationCurves::Find(const std::vector<NamedCurve>& curves, const std::string& id) {
    const auto found = std::ranges::find(curves, id, &NamedCurve::Id);
    // The pointer leads into the caller's list, so it must not outlive that list or a change to
    // it.
    return found == curves.end() ? nullptr : &found->Curve;
}

}
