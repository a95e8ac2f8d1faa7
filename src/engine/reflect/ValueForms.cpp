/*
 * Turns colours, vectors and rectangles into text and back. Vectors and rectangles share
 * ParseNumbers, which checks how many numbers there are and repeats a single one; colours leave
 * the parsing to Colour itself.
 */
#include "engine/reflect/ValueForms.h"

#include "engine/base/NumberText.h"
#include "engine/base/Split.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine {

void ParseNumbers(std::string_view text, float* numbers, int count) {
    const std::vector<std::string_view> words = Words(text);
    // Checked before anything is written, so a wrong count leaves the numbers as they were and
    // cannot run past their end.
    if (words.size() != 1 && std::ssize(words) != count)
        throw FormatError(fmt::format("\"{}\" is not {} numbers", text, count));
    std::ranges::transform(words, numbers, ParseFloat);
    // Leaves something to fill only after a single word: "2" read for a vec3 sets numbers[0] to 2,
    // then this sets the other two to 2. With three words the range is empty.
    std::fill(numbers + words.size(), numbers + count, numbers[0]);
}

void TextForm<Colour>::Read(Colour& value, std::string_view text) {
    const std::optional<Colour> colour = Colour::Parse(Trimmed(text));
    if (!colour)
        throw FormatError(fmt::format("\"{}\" is not a colour", text));
    value = *colour;
}
std::string TextForm<Colour>::Write(const Colour& value) {
    return value.ToText();
}

void TextForm<glm::vec2>::Read(glm::vec2& value, std::string_view text) {
    ParseNumbers(text, &value.x, 2);
}
std::string TextForm<glm::vec2>::Write(const glm::vec2& value) {
    return fmt::format("{} {}", value.x, value.y);
}

void TextForm<glm::vec3>::Read(glm::vec3& value, std::string_view text) {
    ParseNumbers(text, &value.x, 3);
}
std::string TextForm<glm::vec3>::Write(const glm::vec3& value) {
    return fmt::format("{} {} {}", value.x, value.y, value.z);
}

void TextForm<glm::vec4>::Read(glm::vec4& value, std::string_view text) {
    ParseNumbers(text, &value.x, 4);
}
std::string TextForm<glm::vec4>::Write(const glm::vec4& value) {
    return fmt::format("{} {} {} {}", value.x, value.y, value.z, value.w);
}

void TextForm<Rectangle>::Read(Rectangle& value, std::string_view text) {
    // Read aside first: when ParseNumbers throws, the rectangle keeps its old value.
    float numbers[4];
    ParseNumbers(text, numbers, 4);
    value = {numbers[0], numbers[1], numbers[2], numbers[3]};
}
std::string TextForm<Rectangle>::Write(const Rectangle& value) {
    return fmt::format("{} {} {} {}", value.X, value.Y, value.Width, value.Height);
}

}
