#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"

#include <string>

namespace Engine {
class Picture;
class RawPicture;
class Text;
}

namespace Hud {

struct VSInfo {
    std::string NickName;
    int SummonerId = 0;
    int ArenaPoint = 0;
    std::string Country;
};

// One side of VS.
class VsTeamInfo final : public Engine::Component {
public:
    void OnSetData(const VSInfo& info);
    void OnHideEloPoint();

private:
    DESCRIBED_FIELDS(VsTeamInfo)

    Engine::Ref<Engine::Text> _nickName;
    Engine::Ref<Engine::Text> _score;
    Engine::Ref<Engine::Picture> _scoreIcon;
    Engine::Ref<Engine::Picture> _flag; // may be absent
    Engine::Ref<Engine::RawPicture> _character;
};

// Spare: no screen has it now. A plain versus screen that stands for two seconds, for a screen that wants one
// before the map's name.
class VS final : public Engine::Component {
public:
    Engine::Signal<> OnFInishVsAni;

    void OnShow(const VSInfo& blue, const VSInfo& red, bool skip);
    void OnSetInfo(bool isMyTeam, const VSInfo& info);

private:
    DESCRIBED_FIELDS(VS)

    Engine::Ref<VsTeamInfo> _redTeam;
    Engine::Ref<VsTeamInfo> _blueTeam;
};

}
