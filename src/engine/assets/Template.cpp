/*
 * Turns an authored file into live objects in two steps: the first build reads a blueprint from
 * the file and keeps it, and each build makes new objects from that. Instantiate has them built
 * held and then releases them.
 */
#include "engine/assets/Template.h"

#include "engine/assets/Assets.h"
#include "engine/assets/BlueprintReader.h"
#include "engine/assets/BundleContent.h"
#include "engine/assets/Packaged.h"

namespace Engine {

Template::Template(std::string name, std::shared_ptr<AuthoredFile> file)
    : _name(std::move(name)), _file(std::move(file)) {}

Template::~Template() = default;

std::shared_ptr<const Template> Template::FromText(std::string text, const std::string& bundle) {
    AuthoredFile::Origin origin{.BundleName = bundle};
    // The bundle's own theme goes first; the packaged one is asked only when that gave none.
    for (const std::string& name : {bundle, std::string(Packaged::BundleName)})
        if (origin.Theme == nullptr && !name.empty())
            if (const std::shared_ptr<Bundle> themed = Assets::FindBundle(name))
                origin.Theme = themed->Content().Origin().Theme;
    auto file = AuthoredFile::Parse("(text)", std::move(text), std::move(origin));
    if (file == nullptr || (file->Root().Name() != "Object" && file->Root().Name() != "Use"))
        return nullptr;
    return std::make_shared<Template>("Object", std::move(file));
}

std::vector<Ref<SceneObject>> Template::BuildHeld(Ref<SceneObject> parent) const {
    // Filled in by a const method without a lock, so first builds must not run on two threads at
    // once.
    if (_blueprint == nullptr)
        _blueprint = ReadBlueprint(*this);
    return _blueprint->Build(parent);
}

Ref<SceneObject> Instantiate(const Template& original, Ref<SceneObject> parent) {
    const std::vector<Ref<SceneObject>> roots = original.BuildHeld(parent);
    SceneObject::Release(roots);
    // Of a scene with several roots only the first is returned, though all were released.
    return roots.empty() ? nullptr : roots.front();
}

Ref<SceneObject> Instantiate(const std::shared_ptr<const Template>& original, Ref<SceneObject> parent) {
    if (original == nullptr)
        throw NullReferenceError("The template to make a copy of is missing");
    return Instantiate(*original, parent);
}

}
