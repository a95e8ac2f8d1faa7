/*
 * Turns a path into a live object under a parent. Preload settles once for each path whether it is
 * a clip, a template with a controller or a template without one, and keeps the answer in
 * _templateTable. Take then instantiates the template, or builds an empty object and wraps the
 * content in a new controller. A path that does not load leaves no entry, so the next request
 * tries it again.
 */
#include "presentation/effects/VaPool.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "presentation/effects/EffectController.h"
#include "presentation/sound/AudioController.h"
#include "services/BundleManager.h"

namespace Presentation {

using namespace Engine;

namespace {

// Also works the template's text through, so that its first play does not have to.
bool HasController(const Template& original) {
    bool found = false;
    for (const Ref<SceneObject>& root : original.BuildHeld()) {
        found = found || root->Get<Effect::IController>();
        SceneObject::Destroy(root);
    }
    return found;
}

}

void VaPool::Preload(const std::string& path) {
    if (path.empty() || _templateTable.contains(path))
        return;
    // A clip is tried only when Assets has no template at this path, and BundleManager only when
    // neither was found or the template was.
    if (!Assets::Load<Template>(path))
        if (auto clip = Assets::Load<SoundClip>(path)) {
            _templateTable[path].Clip = std::move(clip);
            return;
        }
    if (const auto original = BundleManager::Load<Template>(path))
        _templateTable[path] = {original, HasController(*original), nullptr};
}

Ref<SceneObject> VaPool::Take(const std::string& path, Ref<SceneObject> parent) {
    Preload(path);
    const auto found = _templateTable.find(path);
    if (found == _templateTable.end())
        return nullptr;
    const Loaded& loaded = found->second;
    if (loaded.HasController) {
        const Ref<SceneObject> instance = Instantiate(loaded.Template, parent);
        instance->SetShown(true);
        return instance;
    }
    // Without a colon, find gives npos, and npos + 1 wraps to 0, so the whole path becomes the
    // name; "a:Click" gives "Click".
    const Ref<SceneObject> instance = SceneObject::Create(path.substr(path.find(':') + 1), parent);
    if (loaded.Clip)
        instance->Add<AudioController>()->Wrap(loaded.Clip);
    else
        instance->Add<EffectController>()->Wrap(loaded.Template);
    return instance;
}

}
