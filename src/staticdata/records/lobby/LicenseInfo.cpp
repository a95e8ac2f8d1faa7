/*
 * Describes the licences to reflection and, in PostProcess, walks the described fields to name
 * each licence after its field. A further licence thus needs a member and an entry in the
 * description, but no change to the loop.
 */
#include "staticdata/records/lobby/LicenseInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(LicenseInfo::License, (), (Name, Id))
DESCRIBE_RECORD(LicenseInfo, (), (SummonerSkill))

namespace Common::StaticData {

void LicenseInfo::PostProcess() {
    for (const Engine::FieldDescription& field : Engine::TypeOf<LicenseInfo>().Fields) {
        // Type descriptions are compared by address; a field of another type is passed over.
        if (&field.Type() != &Engine::TypeOf<RecordPart<License>>())
            continue;
        const auto& license = *static_cast<RecordPart<License>*>(field.In(this));
        if (license == nullptr)
            throw Engine::NullReferenceError("LicenseInfo lacks " + field.Name);
        license->Name = field.Name;
    }
}

}
