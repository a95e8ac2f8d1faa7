#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {

// A loaded scene: it owns its objects and takes them along when it is unloaded.
class Scene final : public Object {
public:
    explicit Scene(std::string name) : _name(std::move(name)) {}
    ~Scene() override;

    const std::string& Name() const { return _name; }
    const std::vector<std::unique_ptr<SceneObject>>& Roots() const { return _roots; }
    Ref<SceneObject> Find(std::string_view path) const; // "Main Canvas/Layout/Text", hidden ones too

private:
    friend class SceneObject;

    std::string _name;
    std::vector<std::unique_ptr<SceneObject>> _roots;
};

}
