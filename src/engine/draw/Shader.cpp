#include "engine/base/Log.h"
#include "engine/draw/Changes.h"
#include "engine/draw/ShaderLibrary.h"
#include "engine/draw/Texture.h"

#include <algorithm>
#include <map>

namespace Engine {

Property::Property(std::string_view name) {
    static std::map<std::string, int, std::less<>> ids;
    auto found = ids.find(name);
    if (found == ids.end())
        found = ids.emplace(name, int(ids.size())).first;
    _id = found->second;
}

const Shader* Shader::Find(std::string_view name) {
    const Shader* shader = ShaderLibrary::Get().Find(name);
    if (shader == nullptr)
        Log::WarnOnce(fmt::format("There is no shader \"{}\"", name));
    return shader;
}

void Shader::SetGlobal(Property property, float value) {
    ShaderLibrary::Get().FindOrAddGlobal(property).Numbers = glm::vec4(value, 0, 0, 0);
    PictureChanges::Report();
}

void Shader::SetGlobal(Property property, const Colour& value) {
    ShaderLibrary::Get().FindOrAddGlobal(property).Numbers = {value.R, value.G, value.B, value.A};
    PictureChanges::Report();
}

void Shader::SetGlobal(Property property, std::shared_ptr<Texture> texture) {
    ShaderLibrary::Get().FindOrAddGlobal(property).Picture = std::move(texture);
    PictureChanges::Report();
}

float Shader::GlobalFloat(Property property) {
    return GlobalColour(property).R;
}

Colour Shader::GlobalColour(Property property) {
    const ShaderLibrary::Global* global = ShaderLibrary::Get().FindGlobal(property);
    const glm::vec4 v = global != nullptr ? global->Numbers : glm::vec4(0);
    return {v.r, v.g, v.b, v.a};
}

std::shared_ptr<Texture> Shader::GlobalTexture(Property property) {
    const ShaderLibrary::Global* global = ShaderLibrary::Get().FindGlobal(property);
    return global != nullptr ? global->Picture : nullptr;
}

void Shader::SetKeyword(std::string_view keyword, bool on) {
    if (on == HasKeyword(keyword))
        return;
    auto& keywords = ShaderLibrary::Get().Keywords;
    if (on)
        keywords.emplace_back(keyword);
    else
        std::erase(keywords, keyword);
    PictureChanges::Report();
}

bool Shader::HasKeyword(std::string_view keyword) {
    const auto& keywords = ShaderLibrary::Get().Keywords;
    return std::ranges::find(keywords, keyword) != keywords.end();
}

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

ShaderLibrary::Global& ShaderLibrary::FindOrAddGlobal(Property property) {
    const auto found = std::ranges::find(_globals, property, &Global::Name);
    return found != _globals.end() ? *found : _globals.emplace_back(property);
}

}
