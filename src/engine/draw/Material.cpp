/*
 * Keeps a material's values in a short unsorted list and falls back on the shader library's
 * defaults where the list has no entry. Getters only search, so a read leaves the list as it is.
 * The setters for properties go through FindOrAdd, which adds what is missing and reports to
 * PictureChanges, so that a frame loop notices.
 */
#include "engine/draw/Material.h"

#include "engine/draw/PictureChanges.h"
#include "engine/draw/ShaderLibrary.h"
#include "engine/draw/Texture.h"

#include <algorithm>

namespace Engine {

Material::Material() : _shader(Shader::Find("Sprite")) {}
Material::Material(std::string_view shader) : _shader(Shader::Find(shader)) {}
Material::Material(const Shader* shader) : _shader(shader) {}

Property Material::ColourName() {
    static const Property name("_Color");
    return name;
}

Property Material::TextureName() {
    static const Property name("_MainTex");
    return name;
}

void Material::SetShader(const Shader* shader) {
    _shader = shader;
    PictureChanges::Report();
}

const Material::Value* Material::Find(Property property) const {
    const auto found = std::ranges::find(_values, property, &Value::Name);
    return found != _values.end() ? &*found : nullptr;
}

Material::Value& Material::FindOrAdd(Property property) {
    PictureChanges::Report(); // whoever asks is about to change it
    const auto found = std::ranges::find(_values, property, &Value::Name);
    if (found != _values.end())
        return *found;
    // The reference holds only until the next property is added, since the list may then move.
    Value& added = _values.emplace_back(property);
    // Starting from the default keeps the numbers as they read before when only a texture or a
    // scale is set. It is a copy: a later SetShader does not renew it.
    added.Numbers = ShaderLibrary::Get().DefaultOf(_shader, property).value_or(glm::vec4(0));
    return added;
}

float Material::GetFloat(Property property) const {
    return GetColour(property).R;
}

void Material::SetFloat(Property property, float value) {
    // A float is the first of four numbers and clears the others: after 0.5, GetColour reads {0.5,
    // 0, 0, 0}.
    FindOrAdd(property).Numbers = {value, 0, 0, 0};
}

Colour Material::GetColour(Property property) const {
    const Value* value = Find(property);
    const glm::vec4 v = value != nullptr
                            ? value->Numbers
                            : ShaderLibrary::Get().DefaultOf(_shader, property).value_or(glm::vec4(0));
    return {v.r, v.g, v.b, v.a};
}

void Material::SetColour(Property property, const Colour& colour) {
    FindOrAdd(property).Numbers = {colour.R, colour.G, colour.B, colour.A};
}

std::shared_ptr<Texture> Material::GetTexture(Property property) const {
    const Value* value = Find(property);
    return value != nullptr ? value->Picture : nullptr;
}

void Material::SetTexture(Property property, std::shared_ptr<Texture> texture) {
    FindOrAdd(property).Picture = std::move(texture);
}

glm::vec2 Material::GetTextureScale(Property property) const {
    const Value* value = Find(property);
    return value != nullptr ? glm::vec2(value->ScaleAndOffset) : glm::vec2(1);
}

void Material::SetTextureScale(Property property, glm::vec2 scale) {
    Value& value = FindOrAdd(property);
    // Scale lies in x and y, the offset in z and w; each setter keeps the other's half.
    value.ScaleAndOffset = {scale, value.ScaleAndOffset.z, value.ScaleAndOffset.w};
}

void Material::SetTextureOffset(Property property, glm::vec2 offset) {
    Value& value = FindOrAdd(property);
    value.ScaleAndOffset = {value.ScaleAndOffset.x, value.ScaleAndOffset.y, offset};
}

int Material::RenderQueue() const {
    // Any number below 0 means the shader's own queue, so setting -1 goes back to it; 0 is a real
    // queue.
    return _renderQueue >= 0 ? _renderQueue : ShaderLibrary::Get().CodeOf(_shader).Queue;
}

void Material::SetRenderQueue(int queue) {
    _renderQueue = queue;
    PictureChanges::Report();
}

}
