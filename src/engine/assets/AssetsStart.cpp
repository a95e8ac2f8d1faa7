#include "engine/assets/Assets.h"
#include "engine/assets/ComponentClasses.h"
#include "engine/assets/Packaged.h"
#include "engine/assets/Template.h"
#include "engine/scene/Scenes.h"

// In a file of its own: only the programs that call it need a list of their rooms.
void Engine::Assets::Start() {
    ComponentClasses::AddLinkedRooms();
    Scenes::SetSource([](const std::string& name, bool fill) {
        auto scene = std::static_pointer_cast<const Template>(Packaged::Load(AssetKind::Scene, name));
        if (scene == nullptr)
            scene = Bundle::FindScene(name);
        if (scene == nullptr && fill)
            throw KeyNotFoundError("Its bundle was unloaded meanwhile");
        if (fill)
            scene->BuildHeld();
        return scene != nullptr;
    });
}
