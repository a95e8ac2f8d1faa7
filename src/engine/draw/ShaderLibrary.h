#pragma once

#include "engine/draw/Shader.h"

#include <glm/vec4.hpp>

#include <memory>
#include <optional>
#include <span>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

// The shaders of the program and the values that all of them share.
class ShaderLibrary {
public:
    // What a shader is made of. Its code defines `vec4 Shade()`, which gives the colour of one pixel,
    // multiplied by its opacity. Uniforms whose names begin with an underscore are material properties.
    struct Code {
        enum class Surface {
            Flat,  // sprites, texts, lines, particles
            Lit,   // meshes in the light, solid
            Screen // one texture over a whole target
        };
        std::string_view Name;
        Surface Kind = Surface::Flat;
        std::vector<std::string_view> Passes;
        std::vector<std::pair<std::string_view, glm::vec4>> Defaults;
        int Queue = 3000;
        bool HasFrame = false; // draws an outline of "_FrameWidth" in "_FrameColor" around it
        std::vector<std::string_view> Keywords;
    };

    static ShaderLibrary& Get();

    const Shader* Find(std::string_view name) const;
    const Code& CodeOf(const Shader* shader) const; // none: the plain look
    int IndexOf(const Shader* shader) const { return shader != nullptr ? shader->_index : 0; }

    std::optional<glm::vec4> DefaultOf(const Shader* shader, Property property) const;

    struct Global {
        Property Name;
        glm::vec4 Numbers{0};
        std::shared_ptr<Texture> Picture;
    };
    const Global* FindGlobal(Property property) const;
    Global& FindOrAddGlobal(Property property);

    std::vector<std::string> Keywords; // switched on

private:
    ShaderLibrary();

    std::vector<std::unique_ptr<Shader>> _shaders; // as in AllShaders
    std::vector<std::vector<std::pair<Property, glm::vec4>>> _defaults;
    std::vector<Global> _globals;
};

// Written out in ShaderCode.cpp; the first is the plain look.
std::span<const ShaderLibrary::Code> AllShaders();
// What stands before each shader's own code.
std::string_view VertexCode();
std::string_view PixelCode();

}
