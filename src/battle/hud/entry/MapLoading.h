#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <vector>

namespace Engine {
class Picture;
class Text;
}

namespace Hud {

// Covers the arena with its name and picture, and fades away.
class MapLoading final : public Engine::Component {
public:
    void OnShow(float animationDelay);
    void OnShowTutorialTitle();

    // For its animation.
    void OnStartFadeOut();
    void OnFinish();

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(MapLoading)

    Engine::Routine AnimateAfter(float seconds);

    std::vector<Engine::Ref<Engine::Picture>> _images;
    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::Picture> _titleBackGround;
    // In the map's atlas, one for each of the images.
    std::vector<std::string> _spriteNames = {"MapAtlas_cloud", "MapAtlas_cloud", "MapAtlas_floor_blur",
                                             "MapAtlas_Map_blur", "MapAtlas_Map"};

    Engine::Ref<Engine::SceneObject> _startTitle;
};

}
