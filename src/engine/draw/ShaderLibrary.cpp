/*
 * Turns the table from AllShaders() into Shader objects with their default values, and looks them
 * up by name or index. A shader's index is its place in that table, in _shaders and in _defaults
 * alike, so the three must keep the same order and length. Global values are kept apart and found
 * by property.
 */
#include "engine/draw/ShaderLibrary.h"

#include <algorithm>

namespace Engine {

ShaderLibrary& ShaderLibrary::Get() {
    static ShaderLibrary library;
    return library;
}

ShaderLibrary::ShaderLibrary() {
    for (const Code& code : AllShaders()) {
        std::unique_ptr<Shader> shader(new Shader);
        shader->_name = code.Name;
        shader->_index = int(_shaders.size());
        _shaders.push_back(std::move(shader));
        auto& defaults = _defaults.emplace_back();
        defaults.emplace_back(Property("_Color"), glm::vec4(1));
        for (const auto& [name, value] : code.Defaults)
            defaults.emplace_back(Property(name), value);
    }
}

const Shader* ShaderLibrary::Find(std::string_view name) const {
    const auto found = std::ranges::find(_shaders, name, [](const auto& shader) { return shader->Name(); });
    return found != _shaders.end() ? found->get() : nullptr;
}

// A null shader has index 0, so it gets the code of the table's first entry.
const ShaderLibrary::Code& ShaderLibrary::CodeOf(const Shader* shader) const {
    return AllShaders()[size_t(IndexOf(shader))];
}

std::optional<glm::vec4> ShaderLibrary::DefaultOf(const Shader* shader, Property property) const {
    for (const auto& [name, value] : _defaults[size_t(IndexOf(shader))])
        if (name == property)
            return value;
    return std::nullopt;
}

const ShaderLibrary::Global* ShaderLibrary::FindGlobal(Property property) const {
    const auto found = std::ranges::find(_globals, property, &Global::Name);
    return found != _globals.end() ? &*found : nullptr;
}

// Adding can move the whole vector, so pointers and references taken from it earlier may dangle
// afterwards.
ShaderLibrary::Global& ShaderLibrary::FindOrAddGlobal(Property property) {
    const auto found = std::ranges::find(_globals, property, &Global::Name);
    return found != _globals.end() ? *found : _globals.emplace_back(property);
}

}
