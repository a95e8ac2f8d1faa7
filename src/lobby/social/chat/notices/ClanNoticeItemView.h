#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "online/service/models/ClanModels.h"

namespace Engine {
class Button;
class Text;
}

namespace Social {

// One notice, with who wrote it and when: a row of the list, and the inside of the banner.
class ClanNoticeItemView final : public Engine::Component {
public:
    // `message` is what to show of its text. Without an action it has no button to delete it.
    void SetData(const Lobby::ClanNoticeModel& notice, const std::string& message,
                 Engine::Action<> onClickDelete = {});

private:
    DESCRIBED_FIELDS(ClanNoticeItemView)

    Engine::Ref<Engine::Text> _message;
    Engine::Ref<Engine::Text> _createdAt;
    Engine::Ref<Engine::Text> _writer;
    Engine::Ref<Engine::Text> _writerGrade;
    Engine::Ref<Engine::Button> _deleteButton; // may be absent
};

}
