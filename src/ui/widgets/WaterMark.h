#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Button;
class Text;
}

namespace UI2 {

// For test builds: shows over everything which client and which game data run, and copies that on a tap.
class WaterMark final : public Engine::Component {
public:
    // Reading it the first time shows it, for the rest of the run.
    static Engine::Ref<WaterMark> Instance();

    void OnInit();
    void SetClientRevision(std::string revision);
    void SetStaticDataRevision(std::string revision);

    static std::string ClipBoard();
    static void SetClipBoard(const std::string& text);

private:
    DESCRIBED_FIELDS(WaterMark)

    void ShowRevisions();
    void Copy();

    static constexpr const char* Unknown = "xxxxxxxxx";
    static inline Engine::Ref<WaterMark> _instance;

    Engine::Ref<Engine::Text> _revision;
    Engine::Ref<Engine::Button> _copyButton; // may be absent
    std::string client_reivision = Unknown;
    std::string staticData_reivision = Unknown;
};

}
