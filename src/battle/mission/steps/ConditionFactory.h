#pragma once

#include "battle/mission/steps/ConditionDescInfo.h"

#include <map>
#include <memory>
#include <string_view>

namespace Battle {
class AbstractCondition;
}

// Knows every kind of condition by the name that the stages use. The list is ConditionKinds.inc.
namespace Battle::ConditionFactory {

// Not yet initialised. An unknown name or serial is logged, and answered with none, 0 or "".
std::unique_ptr<AbstractCondition> Create(std::string_view id);
int GetSerial(std::string_view id);
std::string_view GetId(int serial);
bool IsServerSideCondition(std::string_view id);
std::map<std::string_view, ConditionDescInfo> GetAllDescs();

}
