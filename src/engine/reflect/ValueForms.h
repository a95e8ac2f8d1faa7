#pragma once

#include "engine/math/Colour.h"
#include "engine/math/Rectangle.h"
#include "engine/reflect/Describe.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

// How places, sizes and colours are written: "12 -3.5", "#2F7D4F". One number counts for all parts of a
// vector. Include this where a described field is one of these.
template <>
struct Engine::TextForm<Engine::Colour> {
    static void Read(Colour& value, std::string_view text);
    static std::string Write(const Colour& value);
};
template <>
struct Engine::TextForm<glm::vec2> {
    static void Read(glm::vec2& value, std::string_view text);
    static std::string Write(const glm::vec2& value);
};
template <>
struct Engine::TextForm<glm::vec3> {
    static void Read(glm::vec3& value, std::string_view text);
    static std::string Write(const glm::vec3& value);
};
template <>
struct Engine::TextForm<glm::vec4> {
    static void Read(glm::vec4& value, std::string_view text);
    static std::string Write(const glm::vec4& value);
};
// Left, bottom, width and height.
template <>
struct Engine::TextForm<Engine::Rectangle> {
    static void Read(Rectangle& value, std::string_view text);
    static std::string Write(const Rectangle& value);
};

namespace Engine {

// Exactly `count` numbers with white space between them, or a single one that counts for all.
void ParseNumbers(std::string_view text, float* numbers, int count);

}
