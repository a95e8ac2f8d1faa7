#pragma once

#include "engine/draw/Shader.h"

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

#include <memory>
#include <vector>

namespace Engine {

// A shader and the values that it is drawn with. Shared by all who show it; copy it to have one of your own.
// A value that was never set reads as the shader's default, or as 0 or none.
class Material {
public:
    // The plain look of sprites.
    Material();
    // An unknown name is logged and draws as the plain look.
    explicit Material(std::string_view shader);
    explicit Material(const Shader* shader);

    const Shader* GetShader() const { return _shader; } // may be none
    void SetShader(const Shader* shader);

    float GetFloat(Property property) const;
    void SetFloat(Property property, float value);
    Colour GetColour(Property property) const;
    void SetColour(Property property, const Colour& colour);
    std::shared_ptr<Texture> GetTexture(Property property) const;
    void SetTexture(Property property, std::shared_ptr<Texture> texture);
    // How often the texture repeats over the surface, and where it begins.
    glm::vec2 GetTextureScale(Property property) const;
    void SetTextureScale(Property property, glm::vec2 scale);
    void SetTextureOffset(Property property, glm::vec2 offset);

    // "_Color" and "_MainTex".
    Colour MainColour() const { return GetColour(ColourName()); }
    void SetMainColour(const Colour& colour) { SetColour(ColourName(), colour); }
    std::shared_ptr<Texture> MainTexture() const { return GetTexture(TextureName()); }
    void SetMainTexture(std::shared_ptr<Texture> texture) { SetTexture(TextureName(), std::move(texture)); }

    // What is drawn later lies on top: 2000 solid things, 3000 see-through ones, 4000 overlays.
    int RenderQueue() const;
    void SetRenderQueue(int queue);

private:
    friend class Renderer;
    struct Value {
        Property Name;
        glm::vec4 Numbers{0};
        glm::vec4 ScaleAndOffset{1, 1, 0, 0};
        std::shared_ptr<Texture> Picture;
    };
    static Property ColourName();
    static Property TextureName();
    const Value* Find(Property property) const;
    Value& FindOrAdd(Property property);

    const Shader* _shader;
    int _renderQueue = -1; // as the shader has it
    std::vector<Value> _values;
};

}
