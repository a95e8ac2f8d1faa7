/*
 * Builds, keeps and switches on the GPU programs for the variants of each shader. Use folds
 * shader, pass and switches into a key; on a miss, Make lets Link compile both stages behind the
 * same Head and then reads where the uniforms lie. On a hit the stored program is made current
 * without any compiling. A drawing context must be current for all of this.
 */
#include "engine/draw/ShaderPrograms.h"

#include "engine/base/Log.h"
#include "engine/draw/ShaderLibrary.h"

#include <algorithm>

namespace Engine::Detail {
namespace {

// Bits of the key's third number. Keyword i takes FirstKeyword << i, so masked drawing with only
// the shader's second keyword on gives 1 | 8 = 9.
enum Switch : unsigned { Masked = 1, Untextured = 2, FirstKeyword = 4 };

// What stands before the code of every shader.
std::string Head(const ShaderLibrary::Code& code, int pass, unsigned switches) {
    // GLSL ES wants #version on the very first line, so the defines can only come after it.
    std::string head = "#version 300 es\nprecision highp float;\nprecision highp sampler2D;\n";
    const auto define = [&](std::string_view name, bool isOn) {
        if (isOn)
            head.append("#define ").append(name).append(" 1\n");
    };
    define("MASKED", (switches & Masked) != 0);
    define("UNTEXTURED", (switches & Untextured) != 0);
    define("LIT", code.Kind == ShaderLibrary::Code::Surface::Lit);
    define("FRAME", code.HasFrame && pass == 1);
    for (size_t i = 0; i < code.Keywords.size(); ++i)
        define(code.Keywords[i], (switches & FirstKeyword << i) != 0);
    return head;
}

GLuint Compile(GLenum kind, const std::string& code, std::string_view name) {
    const GLuint shader = glCreateShader(kind);
    const char* text = code.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint ok = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &ok);
    // A failure is logged and the shader is returned all the same; linking then fails as well and
    // logs its own line.
    if (ok == 0) {
        std::array<char, 1024> why{};
        glGetShaderInfoLog(shader, GLsizei(why.size()), nullptr, why.data());
        Log::Error("The shader \"{}\" does not compile here: {}", name, why.data());
    }
    return shader;
}

GLuint Link(const ShaderLibrary::Code& code, int pass, unsigned switches) {
    const std::string head = Head(code, pass, switches);
    const GLuint program = glCreateProgram();
    const GLuint vertex = Compile(GL_VERTEX_SHADER, head + std::string(VertexCode()), code.Name);
    const GLuint pixel =
        Compile(GL_FRAGMENT_SHADER, head + std::string(PixelCode()) + std::string(code.Passes[size_t(pass)]),
                code.Name);
    glAttachShader(program, vertex);
    glAttachShader(program, pixel);
    glLinkProgram(program);
    // Deleting only marks a shader while it is attached, so both live on until the program itself
    // is deleted.
    glDeleteShader(vertex);
    glDeleteShader(pixel);
    GLint ok = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &ok);
    if (ok == 0)
        Log::Error("The shader \"{}\" does not link here", code.Name);
    return program;
}

std::vector<ShaderProgram::Input> InputsOf(GLuint program) {
    std::vector<ShaderProgram::Input> inputs;
    GLint count = 0;
    glGetProgramiv(program, GL_ACTIVE_UNIFORMS, &count);
    int units = 1; // 0 is the mask's
    for (GLint i = 0; i < count; ++i) {
        std::array<char, 64> uniform{};
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(program, GLuint(i), GLsizei(uniform.size()), nullptr, &size, &type,
                           uniform.data());
        const std::string_view text = uniform.data();
        // Uniforms without the underscore, and _MainTex_ST, are looked up by name in Make instead.
        if (!text.starts_with('_') || text.ends_with("_ST"))
            continue;
        const GLint location = glGetUniformLocation(program, uniform.data());
        // Samplers get units 1, 2 and so on in the order in which the driver lists them; other
        // types get -1.
        inputs.push_back({Property(text), location, type, type == GL_SAMPLER_2D ? units++ : -1});
    }
    return inputs;
}

ShaderProgram Make(const ShaderLibrary::Code& code, int pass, unsigned switches) {
    const GLuint id = Link(code, pass, switches);
    // A uniform that this variant does not use gives -1, a location that glUniform calls ignore.
    const auto find = [id](const char* uniform) { return glGetUniformLocation(id, uniform); };
    return {
        .Id = id,
        .Inputs = InputsOf(id),
        .TexturePlace = find("_MainTex_ST"),
        .ViewProjection = find("ViewProjection"),
        .Placement = find("Placement"),
        .NormalPlacement = find("NormalPlacement"),
        .WholeTint = find("WholeTint"),
        .SunDirection = find("SunDirection"),
        .SunColour = find("SunColour"),
        .SkyColour = find("SkyColour"),
        .Eye = find("Eye"),
        .MaskPicture = find("MaskPicture"),
        .MaskPlacement = find("MaskPlacement"),
        .MaskPart = find("MaskPart"),
    };
}

}

const ShaderProgram& ShaderPrograms::Use(const Shader* shader, int pass, bool isMasked, bool isUntextured) {
    const ShaderLibrary& library = ShaderLibrary::Get();
    const ShaderLibrary::Code& code = library.CodeOf(shader);
    pass = std::clamp(pass, 0, int(code.Passes.size()) - 1);
    unsigned switches = (isMasked ? Masked : 0) | (isUntextured ? Untextured : 0);
    for (size_t i = 0; i < code.Keywords.size(); ++i)
        switches |= Shader::HasKeyword(code.Keywords[i]) ? FirstKeyword << i : 0u;
    // On a miss this adds an empty entry, which is filled just below. A program that failed to
    // build stays in the table too, so it is not compiled again at each draw. Map entries do not
    // move when others are added, so the returned reference holds until Clear.
    const auto [place, isNew] =
        _programs.try_emplace({unsigned(library.IndexOf(shader)), unsigned(pass), switches});
    if (isNew)
        place->second = Make(code, pass, switches);
    glUseProgram(place->second.Id);
    return place->second;
}

void ShaderPrograms::Clear() {
    // GL calls need a current context; without one the ids are simply forgotten.
    if (GpuContext::Current() != 0)
        for (const auto& [variant, program] : _programs)
            glDeleteProgram(program.Id);
    _programs.clear();
}

}
