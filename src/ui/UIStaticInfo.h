#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Ref.h"
#include "engine/math/Colour.h"
#include "foundation/shared/Types.h"
#include "staticdata/locale/LocaleType.h"

namespace Engine {
class SceneObject;
}

// Small answers that screens all over the lobby and the battle need.
namespace UI2::UIStaticInfo {

inline constexpr auto ELIXIR_COLOR = Engine::Colour::FromBytes(255, 70, 169);
inline constexpr auto GOLD_COLOR = Engine::Colour::FromBytes(255, 244, 69);
inline constexpr auto JEWEL_COLOR = Engine::Colour::FromBytes(69, 217, 255);
inline constexpr auto GRADE_COMMON_COLOR = Engine::Colour::FromBytes(217, 217, 217);
inline constexpr auto GRADE_RARE_COLOR = Engine::Colour::FromBytes(45, 199, 255);
inline constexpr auto GRADE_EPIC_COLOR = Engine::Colour::FromBytes(255, 59, 247);
inline constexpr auto GRADE_LEGNDARY_COLOR = Engine::Colour::FromBytes(255, 191, 59);
inline constexpr auto CUBE_PIECE_COLOR = Engine::Colour::FromBytes(236, 236, 236);
inline constexpr auto TIME_ELIXIR_COLOR = Engine::Colour::FromBytes(200, 102, 255);

// Cards. Unlike the tables, the screens take 10000 itself for a monster. An unknown card throws.
constexpr bool IsSkill(int cardId) {
    return cardId > 10000;
}
Common::Types::MonsterGrade GetCardGrade(int cardId);
Common::LocaleType GetCardName(int cardId);
// The copies that take a card of its grade to the top level.
int TotalCardCount(int cardId);
// How many pictures stand for so many cards: one for each digit, up to three.
int GetDisplayCountByCardAmount(int amount);
// At which a new card begins.
int GetDefaultLevelByMonsterGrade(Common::Types::MonsterGrade grade);

// "2 h 5 min ago"
std::string GetTime(Engine::DateTime past);
// "3 d", and "3d 4h"; on the last day both are "03:04:05".
std::string GetRemainTime(Engine::DateTime end);
std::string GetSimpleRemainTime(Engine::DateTime end);

// These look at the direct children alone, and do nothing without a parent.
// A copy of the template becomes the first child of each.
void InstantiateObjectInEachChildren(Engine::Ref<Engine::SceneObject> parent, const std::string& assetPath,
                                     const std::string& name);
// Takes what has that path out of each.
void RemoveInChildrenObject(Engine::Ref<Engine::SceneObject> parent, std::string_view path);
void RemoveAllChildren(Engine::Ref<Engine::SceneObject> parent);
// The first that has this in its name.
Engine::Ref<Engine::SceneObject> FindChildObjectByName(Engine::Ref<Engine::SceneObject> parent,
                                                       std::string_view part);

}
