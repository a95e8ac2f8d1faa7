#pragma once

#include "engine/base/Action.h"
#include "foundation/shared/Types.h"

namespace Engine {
class SceneObject;
}

// Gold that the service has paid already, and that the client holds back until the player sees it.
namespace UI2::HeldGold {

// Made when gold is held back, and kept by whatever will pay it.
class Claim {
public:
    Claim();
    // As if it had been made when so many wallets had been taken.
    explicit Claim(int walletsTaken) : _walletsTaken(walletsTaken) {}
    // What has to be added for this gold: none once the service has sent a newer wallet, which has it
    // already.
    int StillOwed(int gold) const;

private:
    int _walletsTaken;
};

// What surplus cards are worth.
int ForOverflow(Common::Types::MonsterGrade grade, int overCount);
// After a moment it calls `show`, and the gold flies from the object into the wallet. It arrives even if the
// object is gone by then.
void Release(Claim claim, int gold, Engine::Ref<Engine::SceneObject> from, Engine::Action<> show = nullptr);

}
