#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"

#include <map>

namespace Engine {
class WorldGraphic;
}

namespace Battle {

class Actor;

// The show with which a summoner brings its monsters back: a ball lights up for each, by its starting slot.
class ReviveController final : public Engine::Object {
public:
    enum class RevivePellixIndex { None, Ball_LF, Ball_RF, Ball_LB, Ball_RB };

    explicit ReviveController(Engine::Ref<Actor> ownerSummoner);

    // Revives them, too.
    Engine::Routine ReviveSummonerAnimation(std::vector<Engine::Ref<Actor>> monsters);

private:
    Engine::Ref<Engine::WorldGraphic> BallOf(Engine::Ref<Actor> monster) const;
    void ShowBalls(const std::vector<Engine::Ref<Actor>>& monsters, bool shown);

    Engine::Ref<Actor> _ownerSummoner;
    Engine::Ref<Engine::SceneObject> _revivePellixModel;
    std::map<RevivePellixIndex, Engine::Ref<Engine::WorldGraphic>> _revivePellixRenderers;
};

}
