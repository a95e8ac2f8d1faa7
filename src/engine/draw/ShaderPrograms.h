#pragma once

#include "engine/draw/Gpu.h"
#include "engine/draw/Shader.h"

#include <array>
#include <map>
#include <vector>

namespace Engine::Detail {

// One variant of a shader, ready to draw with: where its uniforms lie.
struct ShaderProgram {
    struct Input {
        Property Name{"_MainTex"};
        GLint Location = -1;
        GLenum Type = 0;
        int TextureUnit = -1;
    };
    GLuint Id = 0;
    std::vector<Input> Inputs; // material properties
    GLint TexturePlace = -1;   // scale and offset on the main texture
    GLint ViewProjection = -1, Placement = -1, NormalPlacement = -1, WholeTint = -1;
    GLint SunDirection = -1, SunColour = -1, SkyColour = -1, Eye = -1;
    GLint MaskPicture = -1, MaskPlacement = -1, MaskPart = -1; // the picture is unit 0
};

// The shaders on the graphics card. Each variant is compiled when it is first drawn with.
class ShaderPrograms {
public:
    // From here on all is drawn with this one. No shader is the plain look; the keywords that are switched on
    // count.
    const ShaderProgram& Use(const Shader* shader, int pass, bool isMasked, bool isUntextured);

    // Before the drawing context ends, or after it was lost.
    void Clear();

private:
    std::map<std::array<unsigned, 3>, ShaderProgram> _programs; // by shader, pass and switches
};

}
