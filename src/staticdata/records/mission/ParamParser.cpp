/*
 * Turns the text values of condition parameters into typed ones. The getters for one value go
 * through Find, so a missing entry throws there before its text is parsed. Those for several go
 * through ParseAll, which gives an empty list when nothing matches. Enumerations have a path of
 * their own in ParseEnum, which the header's templates call with the type's description.
 */
#include "staticdata/records/mission/ParamParser.h"

#include "engine/base/NumberText.h"
#include "engine/base/Split.h"
#include "engine/reflect/Describe.h"

#include <fmt/format.h>

#include <algorithm>

namespace Common::Utility::ParamParser {
namespace {

using StaticData::Mission::ConditionParam;

// The bounds are those of int, so the cast loses nothing.
int ParseInt(std::string_view text) {
    return static_cast<int>(Engine::ParseInteger(text, INT32_MIN, INT32_MAX));
}

// The element type of the result is whatever parse returns for a string, so one template serves
// strings, numbers and vectors. Entries keep their order.
template <class Parse>
auto ParseAll(Params params, ConditionParamType type, const Parse& parse) {
    std::vector<decltype(parse(std::string()))> values;
    for (const ConditionParam& param : params)
        if (param.Type == type)
            values.push_back(parse(param.Value));
    return values;
}

}

const ConditionParam& Find(Params params, ConditionParamType type) {
    const auto found = std::ranges::find(params, type, &ConditionParam::Type);
    if (found == params.end())
        throw Engine::Error(fmt::format("Param not found, type : {0}", Engine::EnumName(type)));
    // The reference leads into the caller's parameters and is good only as long as they are.
    return *found;
}

const std::string& GetString(Params params, ConditionParamType type) {
    return Find(params, type).Value;
}
int GetInt(Params params, ConditionParamType type) {
    return ParseInt(GetString(params, type));
}
float GetFloat(Params params, ConditionParamType type) {
    return Engine::ParseFloat(GetString(params, type));
}
bool GetBool(Params params, ConditionParamType type) {
    return Engine::ParseBoolean(GetString(params, type));
}
Types::TeamType GetTeam(Params params) {
    return GetEnum<Types::TeamType>(params, ConditionParamType::Team);
}
Logic::Vector3 GetVector3(Params params, ConditionParamType type) {
    return Logic::Vector3(GetString(params, type));
}

std::vector<std::string> GetAll(Params params, ConditionParamType type) {
    return ParseAll(params, type, [](const std::string& text) { return text; });
}
std::vector<int> GetIntAll(Params params, ConditionParamType type) {
    return ParseAll(params, type, ParseInt);
}
std::vector<Logic::Vector2> GetVector2All(Params params, ConditionParamType type) {
    return ParseAll(params, type, [](const std::string& text) { return Logic::Vector2(text); });
}

// Unlike Find, this looks past the first Additional entry, as the wanted id may stand in a later
// one.
bool AdditionalExists(Params params, std::string_view additionalId) {
    return std::ranges::any_of(params, [&](const ConditionParam& param) {
        return param.Type == ConditionParamType::Additional && param.Value == additionalId;
    });
}

int Detail::ParseEnum(const Engine::TypeDescription& type, std::string_view text) {
    const std::string_view whole = Engine::Trimmed(text);
    if (whole.empty())
        throw Engine::ArgumentError(fmt::format("An empty text is no {}", type.ShortName));
    // A sign or digit in front means a number. It is not compared with the members, so "7" gives 7
    // even where no member has that value.
    if (whole.find_first_of("+-0123456789") == 0)
        return ParseInt(whole);
    int value = 0;
    for (const std::string_view name : Engine::Split(whole, ',')) {
        const auto member = std::ranges::find(type.Members, name, &Engine::EnumMember::Name);
        if (member == type.Members.end())
            throw Engine::ArgumentError(fmt::format("\"{}\" is no {}", name, type.ShortName));
        // Joined names merge their bits: members of 1 and 4 give 5.
        value |= static_cast<int>(member->Value);
    }
    return value;
}

}
