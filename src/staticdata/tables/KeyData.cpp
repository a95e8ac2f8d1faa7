/*
 * Lists for the reflection layer the fields of the bases that give records their key. The key that
 * a parameter row builds and caches is not in its list, as Key() makes it from the fields that
 * are.
 */
#include "staticdata/tables/KeyData.h"

#include "engine/reflect/Describe.h"

DESCRIBE_RECORD(Common::StaticData::IntegerKeyData, (), (Id))
DESCRIBE_RECORD(Common::StaticData::StringKeyData, (), (Id))
DESCRIBE_RECORD(Common::StaticData::SizeTypeKeyData, (), (Id))
DESCRIBE_RECORD(Common::StaticData::DamageTypeKeyData, (), (Id))
DESCRIBE_RECORD(Common::StaticData::StringKeyWithInfoTypeData, (Common::StaticData::StringKeyData),
                (InfoType))

DESCRIBE_RECORD(Common::StaticData::IntegerKeyTable, (), (Id, Level))
DESCRIBE_RECORD(Common::StaticData::StringKeyTable, (), (Id, Level))
DESCRIBE_RECORD(Common::StaticData::SkillParamKeyTable, (), (Id, Level, Type))
DESCRIBE_RECORD(Common::StaticData::BuffKeyTable, (), (Id, Level, Type))
DESCRIBE_RECORD(Common::StaticData::MonsterActionParamKeyTable, (), (Id, Level, Type))
