/*
 * Checks how skill records choose their class and what each class makes of the same XML. Read puts
 * the kind into xsi:type and returns the object as the base SkillInfo, so most checks go through
 * its virtual-like questions about time, buffs and tooltip, and the tests cast where a kind has
 * more to offer.
 */
#include "staticdata/records/battle/skills/SkillKinds.h"

#include "engine/base/Errors.h"
#include "tests/staticdata/records/ReadRecord.h"

#include <gmock/gmock.h>

namespace Common::StaticData::Skill {
namespace {

std::shared_ptr<SkillInfo> Read(const std::string& kind, const std::string& content = "") {
    return ReadRecord<SkillInfo>("<S xsi:type='" + kind + "'>" + content + "</S>");
}

TEST(SkillInfoTest, TargetsAreBits) {
    EXPECT_EQ(Read("Shield")->InstantSkillType(), Types::InstantSkillType::None);
    // Repeated elements are combined into one set of flags, here two bits that make 12.
    EXPECT_EQ(int(Read("Shield", "<InstantSkillType>MyTeam_Monster</InstantSkillType>"
                                 "<InstantSkillType>Enemy_Monster</InstantSkillType>")
                      ->InstantSkillType()),
              12);
}

TEST(SkillInfoTest, ASkillTakesEffectAfterItsCast) {
    const std::string cast =
        "<ShotAction SkillAtk_Animation_DelayTime='0.3' SkillAtk_StartTime='0.2'/><HitTime>0.5</HitTime>";
    EXPECT_FLOAT_EQ(Read("ChainFireBall", cast)->ProcessTime(), 0.5f);
    EXPECT_FLOAT_EQ(Read("Tornado", cast)->ProcessTime(), 1);
    const auto restore =
        Read("RestorePosition",
             cast + "<RestoreDelayTime>1</RestoreDelayTime><ModelShowDelayTime>2</ModelShowDelayTime>");
    EXPECT_FLOAT_EQ(dynamic_cast<RestorePosition&>(*restore).RecoverHpTime(), 3.5f);
    EXPECT_EQ(Read("Tornado")->ProcessTime(), 0);
}

TEST(SkillInfoTest, EachKindNamesItsBuffsAndItsTooltip) {
    // Both ids are given to every kind, so the results show which of them a kind passes on, if
    // any.
    const std::string buffs = "<BuffId>A</BuffId><DamagePenaltyBuffId>B</DamagePenaltyBuffId>";
    EXPECT_THAT(Read("StatusDelta", buffs)->GetBuffIds(), testing::ElementsAre("A"));
    EXPECT_THAT(Read("LightningManSkill", buffs)->GetBuffIds(), testing::ElementsAre("B"));
    EXPECT_THAT(Read("LockPosition", buffs)->GetBuffIds(), testing::IsEmpty());

    EXPECT_EQ(Read("LockOnMissileWithDamageArea")->GetTooltipType(), "LockOnMissileWithDamageArea");
    EXPECT_THROW(Read("GravityArea")->GetTooltipType(), Engine::NotImplementedError);
    EXPECT_THAT([] { Read("Empty")->GetTooltipType(); },
                testing::ThrowsMessage<Engine::Error>("Only for Empty Skill slot expression!"));
}

TEST(SkillInfoTest, WhatIsOfNoKindIsRefused) {
    EXPECT_THROW(Read("ChangeMove"), Engine::Error);
    EXPECT_THROW(Read("Fireworks"), Engine::Error);
    // The nested move object needs an xsi:type as well; there is no default kind for it.
    EXPECT_THROW(Read("BoomShot", "<ActiveMoveObject/>"), Engine::Error);
    const auto skill =
        Read("BoomShot", "<ActiveMoveObject xsi:type='Homing'><DeployDir Y='1'/></ActiveMoveObject>");
    // Casting to a reference throws if the class is wrong, so a failed cast cannot go on to read
    // through a null pointer.
    const auto& move = dynamic_cast<Projectile::Homing&>(*dynamic_cast<BoomShot&>(*skill).ActiveMoveObject);
    EXPECT_EQ(move.DeployDirs.at(0).Y, 1);
    EXPECT_EQ(move.RotateSpeed, 0.1f);
}

}
}
