/*
 * Gives names to shaders, their properties and the values they share. A Property turns its name
 * into a number once; the static methods of Shader then read or change the one ShaderLibrary, and
 * the setters tell PictureChanges when they changed something.
 */
#include "engine/draw/Shader.h"

#include "engine/base/Log.h"
#include "engine/draw/PictureChanges.h"
#include "engine/draw/ShaderLibrary.h"
#include "engine/draw/Texture.h"

#include <algorithm>
#include <map>

namespace Engine {

Property::Property(std::string_view name) {
    // Numbers count up from 0 in the order of first use, so they hold for one run only and must
    // not be stored. The transparent comparison lets find take the view without building a string.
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
    // A float and a colour share Numbers, so the later call replaces the earlier one.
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

Colour Shader::GlobalColour(Property property) {
    const ShaderLibrary::Global* global = ShaderLibrary::Get().FindGlobal(property);
    // A global that was never set reads as transparent black; one set as a float comes back in R,
    // with the rest 0.
    const glm::vec4 v = global != nullptr ? global->Numbers : glm::vec4(0);
    return {v.r, v.g, v.b, v.a};
}

void Shader::SetKeyword(std::string_view keyword, bool on) {
    // Keeps each keyword in the list at most once, and reports no change when there is none.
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

}
