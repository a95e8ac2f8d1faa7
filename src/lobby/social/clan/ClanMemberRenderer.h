#pragma once

#include "engine/scene/Component.h"
#include "online/service/models/ClanModels.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

struct ClanMemberInfo {
    int Rank = 0;            // from 1
    bool IsShowDate = false; // only members see when the others were here
    Lobby::MemberModel member;
    bool IsOnline = false;
};

// One row of a clan's members. A click opens the member's profile.
class ClanMemberRenderer final : public Engine::Component {
public:
    void ScrollCellContent(const ClanMemberInfo& info);

private:
    DESCRIBED_FIELDS(ClanMemberRenderer)

    void OpenProfile();

    Engine::Ref<Engine::Text> _rank;
    Engine::Ref<Engine::Picture> _rankIcon; // of the member's league
    Engine::Ref<Engine::Text> _name;
    Engine::Ref<Engine::Text> _grade;
    Engine::Ref<Engine::Text> _ELO;
    Engine::Ref<Engine::Text> _date;
    Engine::Ref<Engine::SceneObject> _onlineMark;
    int64_t _oidAccount = 0;
};

}
