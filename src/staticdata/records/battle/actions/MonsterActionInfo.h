#pragma once

#include "foundation/shared/EnumDictionary.h"
#include "staticdata/records/battle/actions/ActionAreaInfo.h"
#include "staticdata/records/battle/actions/ActionParts.h"
#include "staticdata/tables/RecordPart.h"

#include <memory>

namespace Common::StaticData::Action {

// What combo, sling and auto actions have in common. The name of an action's class is part of the file
// format: the data chooses the kind by it, and the battle its player.
struct MonsterActionInfo : IntegerKeyData, IPostProcess {
    // Fills `TableTypeHitCount` and `AddDamageApplyType`. FormatError when a part that the kind needs is
    // missing.
    void PostProcess() override;

    // Hits that draw their value from rows of that kind.
    virtual int CalcTableTypeHitCount(Types::ActionTableType /*tableType*/) const { return 0; }
    // What cards show: the hits in all, the hits of one projectile or beam, and the projectiles.
    virtual int HitCount() const = 0;
    virtual int HitCountUsingTooltip() const { return HitCount(); }
    virtual int CountUsingTooltip() const { return 0; }

    Types::DamageType DamageType = Types::DamageType::Normal;
    RecordPart<ActionRotateInfo> RotateInfo = std::make_shared<ActionRotateInfo>();
    RecordPart<ActionClientInfo> ClientInfo = std::make_shared<ActionClientInfo>();
    RecordPart<PreviewActionAreaInfo::ActionAreaInfo> ActionAreaInfo =
        std::make_shared<PreviewActionAreaInfo::ActionAreaInfo>();
    RecordPart<HitFreezeInfo> FreezeInfo;
    // The kind of row that damage from buffs is added to.
    Types::ActionTableType AddDamageApplyType = Types::ActionTableType::None;
    // Of Damage and of SubDamage; never read from a file.
    Generic::EnumDictionary<Types::ActionTableType, int> TableTypeHitCount;

protected:
    template <class Part>
    const Part& Required(const RecordPart<Part>& part, std::string_view name) const {
        if (part == nullptr)
            ThrowMissing(name);
        return *part;
    }

private:
    [[noreturn]] void ThrowMissing(std::string_view name) const;
};

}
