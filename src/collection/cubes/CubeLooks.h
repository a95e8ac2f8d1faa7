#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"

#include <memory>
#include <optional>
#include <string>

namespace Common::StaticData {
struct OrbInfo;
}

namespace Engine {
class SceneObject;
struct Sprite;
}

// How a cube is pictured and named, wherever it is shown.
namespace UI2::CubeLooks {

using Common::Types::ConsumeGrade;

std::shared_ptr<const Engine::Sprite> IconOf(ConsumeGrade grade);
// Empty for a grade that the tables lack.
std::string NameOf(ConsumeGrade grade);
// "Arena 3". A level above 98 is the player's own.
std::string LevelText(int level);
// The model "ui2/craft:<grade>", about 180 x 200, in the middle of the parent. None for a grade without one.
Engine::Ref<Engine::SceneObject> CreateModel(ConsumeGrade grade, Engine::Ref<Engine::SceneObject> parent,
                                             float scale = 1);

// What a random cube holds: the first record of its grade and level, from anywhere unless that is named. Null
// when the tables lack it.
const Common::StaticData::OrbInfo* ContentsOf(ConsumeGrade grade, int level,
                                              std::optional<Common::Types::OrbObtain> origin = {});
// "100 - 150"; a dash alone for a cube without gold.
std::string GoldRange(const Common::StaticData::OrbInfo& orb);
// How many cards of a grade it is sure to hold.
int CertainCount(const Common::StaticData::OrbInfo& orb, Common::Types::MonsterGrade grade);

// The league of the clan war that pays this fixed cube, if one does.
std::optional<ConsumeGrade> ClanWarGradeOf(int fixedCubeId);

}
