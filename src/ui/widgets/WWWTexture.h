#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

#include <string>

namespace Engine {
class RawPicture;
class SceneObject;
}

namespace UI2::WWWTexture {

// Fetches a picture from the web and shows it at its own size, or at the width and height that are not 0; one
// of them alone keeps its proportions. Then `rectTransform`, if there is one, is laid out anew. When no
// picture comes, that is logged and the image stays as it was.
Engine::Routine GetTexture(std::string url, Engine::Ref<Engine::RawPicture> image,
                           Engine::Ref<Engine::SceneObject> rectTransform = nullptr, float fiexibleWidth = 0,
                           float fiexibleHeight = 0);

}
