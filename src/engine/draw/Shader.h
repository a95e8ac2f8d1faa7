#pragma once

#include "engine/math/Colour.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

class Texture;

// The name of a material property ("_TintColor") as a number, so that setting one each frame costs no text
// comparison. Keep one in a static when it is used often.
class Property {
public:
    Property(std::string_view name);
    Property(const char* name) : Property(std::string_view(name)) {}
    Property(const std::string& name) : Property(std::string_view(name)) {}

    friend bool operator==(Property, Property) = default;

private:
    int _id;
};

// How a surface is drawn. All shaders are part of the program and are found by name; they exist without a
// graphics card and are compiled when first drawn with.
class Shader {
public:
    // None when there is no such shader; that is logged once a name.
    static const Shader* Find(std::string_view name);

    const std::string& Name() const { return _name; }

    // Values that every shader sees, unless its material has its own of that name.
    static void SetGlobal(Property property, float value);
    static void SetGlobal(Property property, const Colour& value);
    static void SetGlobal(Property property, std::shared_ptr<Texture> texture);
    static Colour GlobalColour(Property property);

    // Switches that choose between variants of a shader ("TRV_LUT_ON").
    static void SetKeyword(std::string_view keyword, bool on);
    static bool HasKeyword(std::string_view keyword);

    Shader(const Shader&) = delete;
    Shader& operator=(const Shader&) = delete;

private:
    friend class ShaderLibrary;
    Shader() = default;

    std::string _name;
    int _index = 0;
};

}
