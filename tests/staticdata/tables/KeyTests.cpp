/*
 * These tests check the keys under which records are stored: composite keys compare and hash by
 * their parts, and a row builds its key once from its fields. The last test fills a record through
 * its type description, as a generic reader would, and then asks for its key. Fields must
 * therefore be complete before the first call of Key.
 */
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/VAEffectInfo.h"

#include "engine/reflect/Describe.h"

#include <gtest/gtest.h>

namespace Common::StaticData {
namespace {

using Types::SkillParamType;
using Types::StatusType;

// Equal keys must also have equal hashes, or a hash table would not find an entry that is there.
template <class Key_T>
void ExpectSameKey(const Key_T& a, const Key_T& b) {
    EXPECT_EQ(a, b);
    EXPECT_EQ(std::hash<Key_T>()(a), std::hash<Key_T>()(b));
}

TEST(KeyTest, CompositeKeysAreEqualPartByPart) {
    ExpectSameKey<IntegerKeyType>({7, 1}, {7, 1});
    ExpectSameKey<SkillKeyType>({5, 1, SkillParamType::Damage}, {5, 1, SkillParamType::Damage});
    ExpectSameKey<BuffKeyType>({}, {"", 0, StatusType::None});

    // The order of the parts matters, and so does the case of names.
    EXPECT_NE((IntegerKeyType{7, 1}), (IntegerKeyType{1, 7}));
    EXPECT_NE((BuffKeyType{"Haste", 1, StatusType::SpeedRate}),
              (BuffKeyType{"haste", 1, StatusType::SpeedRate}));
    // A key built without a type is not a Damage key; only a row turns a missing type into Damage.
    EXPECT_NE((SkillKeyType{5, 1, SkillParamType::Damage}), (SkillKeyType{5, 1}));
    EXPECT_EQ(ToText(BuffKeyType{"Haste", 2, StatusType::SpeedRate}), "(Haste, 2, SpeedRate)");
}

TEST(KeyTest, ARowKeepsItsFirstKey) {
    SkillParamKeyTable row;
    row.Id = 5;
    row.Level = 2;
    // This call fixes the key at level 2. The later change to level 3 leaves both its value and
    // its address alone.
    const SkillKeyType& key = row.Key();
    row.Level = 3;
    EXPECT_EQ(&row.Key(), &key);
    EXPECT_EQ(key, (SkillKeyType{5, 2, SkillParamType::Damage})) << "a row without a type holds damage";
}

TEST(KeyTest, RecordsAreDescribedWithTheirKey) {
    const Engine::TypeDescription& type = Engine::TypeOf<VisualEffectInfo>();
    VisualEffectInfo info;
    // Each field receives its own name as its value, so a mix-up between fields would show.
    for (const char* field : {"Id", "InfoType", "Path"}) {
        const Engine::FieldDescription* found = type.FindElement(field);
        ASSERT_NE(found, nullptr) << field;
        found->Type().FromText(found->In(&info), field);
    }
    EXPECT_EQ(info.Key(), "Id");
    EXPECT_EQ(info.InfoType, "InfoType");
    EXPECT_EQ(info.Path, "Path");
}

}
}
