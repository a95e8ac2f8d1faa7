#pragma once

#include "engine/scene/SceneObject.h"

#include <memory>
#include <string>

namespace Engine {

class AuthoredFile;
struct Blueprint;

// An authored object with all below it, or the objects of a scene. Its text is worked through once, when the
// first copy is made; mistakes in it are logged with file and line, and the rest is built.
class Template {
public:
    Template(std::string name, std::shared_ptr<AuthoredFile> file);
    ~Template();

    // From XML that lies in no bundle; `bundle` is where its bare asset names lead, and whose theme it has.
    // None when the text is no template.
    static std::shared_ptr<const Template> FromText(std::string text, const std::string& bundle = {});

    const std::string& Name() const { return _name; }

    // Its objects with all fields set, still held (SceneObject::CreateHeld): one, or the roots of a scene.
    std::vector<Ref<SceneObject>> BuildHeld(Ref<SceneObject> parent = nullptr) const;

    const std::shared_ptr<AuthoredFile>& File() const { return _file; }

private:
    std::string _name;
    std::shared_ptr<AuthoredFile> _file;
    mutable std::unique_ptr<Blueprint> _blueprint;
};

// A live copy: the parent's last child, or a root of the active scene, at its authored local place. Its
// created steps have run when this returns, unless it is hidden. NullReferenceError for a missing template.
Ref<SceneObject> Instantiate(const Template& original, Ref<SceneObject> parent = nullptr);
Ref<SceneObject> Instantiate(const std::shared_ptr<const Template>& original,
                             Ref<SceneObject> parent = nullptr);

}
