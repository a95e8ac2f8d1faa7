#pragma once

namespace Common::StaticData::MetaSystem {

// What is shown of a shot's damage while the player still aims.
struct PreviewDamageSystemInfo {
    int DeadEffectAlpha = 0; // of a monster that would die
    bool DisplaySummoner = false;
    bool DisplayMonster = false;
};

}
