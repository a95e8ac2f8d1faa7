#pragma once

#include "engine/base/Signal.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class Picture;
class Text;
class TextField;
}

namespace Lobby {
struct ClanModel;
}

namespace Social {

class RegionButton;
class SliderButton;

// The form in which a clan is founded or changed. Which of the two it is for is a matter of its template.
class ClanInputView final : public Events::EventComponent {
public:
    Engine::Signal<> onCreate; // the form is handed in

    void Init(); // empty, for a new clan
    void Init(const Lobby::ClanModel& info);
    Lobby::ClanModel GetInfo() const;

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanInputView)

    void PickEmblem();
    void ChangeEmblem(int index);
    void ShowChoices();
    // The key of the first thing that keeps a clan from being founded; null when nothing does.
    const char* FindFault() const;
    void CheckSubmitButton();
    void Submit();

    Engine::Ref<Engine::TextField> _desc;
    Engine::Ref<RegionButton> _regionButton;
    Engine::Ref<Engine::Picture> _emblemImage;
    Engine::Ref<SliderButton> _publicSlider;
    Engine::Ref<SliderButton> _ELOSlider;
    Engine::Ref<SliderButton> _autoAcceptSlider;
    // For founding.
    Engine::Ref<Engine::TextField> _name;
    Engine::Ref<Engine::SceneObject> _createClanButton;
    Engine::Ref<Engine::SceneObject> _createClanGrayButton; // in its place, while something is missing
    std::vector<Engine::Ref<Engine::Text>> _priceTexts;
    // For changing.
    Engine::Ref<Engine::Text> _nameText;

    int _emblemIndex = 1;
};

}
