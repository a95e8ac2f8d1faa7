#include "app/dev/virtualspace/Test.h"

#include "app/dev/virtualspace/SpaceContext.h"
#include "app/dev/virtualspace/VirtualSpaceManager.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RawPicture.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(VirtualSpace::Test, (), (_renderImage), (Next))

namespace VirtualSpace {

void Test::Created() {
    for (const auto& actor : Common::StaticInfo::StaticInfoManager::Instance().ActorInfos().GetList())
        if (actor->Type == Common::Types::ActorType::Actor && actor->IsUsable && !actor->IsHide)
            _monsterIds.push_back(actor->Id);
    Engine::Tween::Later(1, {this, &Test::Next});
}

void Test::Started() {
    Owner().MoveToFront();
}

void Test::Next() {
    if (_monsterIds.empty())
        return;
    const auto stage = VirtualSpaceManager::Instance()->ShowContext("MonsterWalkContext");
    stage->SetReady(_monsterIds[_currentIndex++ % _monsterIds.size()]);
    _renderImage->SetTexture(stage->OutputTexture());
}

}
