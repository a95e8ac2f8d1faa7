/*
 * Describes the support portal's settings and picks the account for a player's language. The
 * lookup tries the language's own row first and then the one named "Default", so callers must be
 * ready for null when neither is there.
 */
#include "staticdata/records/lobby/SupportPortalInfo.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/FindRow.h"

using namespace Common::StaticData::MetaSystem;

DESCRIBE_RECORD(SupportPortalData, (), (Language, Id, AccessKey, SecretKey))
DESCRIBE_RECORD(SupportPortalInfo, (), (PortalUrl, Items))

namespace Common::StaticData::MetaSystem {

const SupportPortalData* SupportPortalInfo::GetSupportPortalData(const std::string& key) const {
    const SupportPortalData* data = FindRow(Items, &SupportPortalData::Language, key);
    return data != nullptr ? data : GetDefaultData();
}

const SupportPortalData* SupportPortalInfo::GetDefaultData() const {
    return FindRow(Items, &SupportPortalData::Language, "Default");
}

}
