#pragma once

#include "engine/reflect/TypeDescription.h"
#include "foundation/shared/Vector2.h"
#include "foundation/shared/Vector3.h"
#include "staticdata/records/mission/ConditionInfo.h"

#include <span>

// The typed values of a mission condition's parameters. An operation for one value takes the first entry of
// its kind and throws when there is none; those that end in All take every entry, perhaps none. A text that
// is no such value always throws.
namespace Common::Utility::ParamParser {

using Params = std::span<const StaticData::Mission::ConditionParam>;
using Types::ConditionParamType;

const StaticData::Mission::ConditionParam& Find(Params params, ConditionParamType type);

const std::string& GetString(Params params, ConditionParamType type);
int GetInt(Params params, ConditionParamType type);
float GetFloat(Params params, ConditionParamType type);
bool GetBool(Params params, ConditionParamType type);
Types::TeamType GetTeam(Params params);
Logic::Vector3 GetVector3(Params params, ConditionParamType type);

std::vector<std::string> GetAll(Params params, ConditionParamType type);
std::vector<int> GetIntAll(Params params, ConditionParamType type);
std::vector<Logic::Vector2> GetVector2All(Params params, ConditionParamType type);

bool AdditionalExists(Params params, std::string_view additionalId);

namespace Detail {
int ParseEnum(const Engine::TypeDescription& type, std::string_view text);
}

// A number, or names joined by commas. Unlike in the tables, their letter case counts.
template <class T>
T GetEnum(Params params, ConditionParamType type) {
    return static_cast<T>(Detail::ParseEnum(Engine::Described<T>::Type(), GetString(params, type)));
}
template <class T>
std::vector<T> GetEnumAll(Params params, ConditionParamType type) {
    std::vector<T> values;
    for (const std::string& text : GetAll(params, type))
        values.push_back(static_cast<T>(Detail::ParseEnum(Engine::Described<T>::Type(), text)));
    return values;
}

}
