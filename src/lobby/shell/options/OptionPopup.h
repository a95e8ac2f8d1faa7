/*
 * Declares the options popup: its controls, the actions of its buttons and the Bind methods with
 * which Created joins controls and settings. Both lists of languages share BindLanguage and differ
 * only in their LanguageChoice. What needs a restart passes through AskAndRestart.
 */
#pragma once

#include "engine/base/Action.h"
#include "engine/device/DeviceLanguage.h"
#include "foundation/events/EventComponent.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class DropDown;
class Slider;
class Text;
class Toggle;
}

namespace UI2::Lobby {

class DescDropdown;
class ToggleButtonUI;

// The settings. Most count at once; another language or graphics level is confirmed and restarts the game.
class OptionPopup final : public Events::WithEvents<SinglePopup<OptionPopup>> {
public:
    static constexpr auto AssetPath = "ui2/battle:OptionPopup";

    void CopyId();
    void Rename();
    void PolicyView();
    void TermsView();
    void CustomerServiceView();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Destroyed() override;
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(OptionPopup)

    // One of the two lists of languages.
    struct LanguageChoice {
        // In the order of the drop-down: its entry 1 stands for Languages[1].
        std::vector<Engine::DeviceLanguage> Languages;
        // Its place in Languages is the value the list opens with.
        Engine::DeviceLanguage Current;
        std::string SettingsKey;
        // The handler keeps this pointer, so the text must outlive the popup, as a literal does.
        const char* QuestionKey;
    };

    // `set` gets the slider's own value, the label its percentage.
    void BindVolume(Engine::Slider& slider, Engine::Ref<Engine::Text> label, float volume,
                    void (*set)(float));
    void BindLanguage(Engine::Ref<Engine::DropDown> list, const LanguageChoice& choice);
    void BindInputType();
    void BindGraphics();
    void BindSwitches();
    void OnChangeGraphic(int level);
    void OnSetPush(bool isOn);
    void ShowRenameButton();
    // `store` runs only after an OK, just before the restart. `cancel` runs when the player
    // declines or closes the box, and has to put the control back.
    void AskAndRestart(const std::string& question, Engine::Action<> store, Engine::Action<> cancel);

    Engine::Ref<Engine::Slider> _BGMSlider;
    Engine::Ref<Engine::Text> _BGMValue;
    Engine::Ref<Engine::Slider> _SfxSlider;
    Engine::Ref<Engine::Text> _SfxValue;
    Engine::Ref<Engine::DropDown> _language;
    Engine::Ref<Engine::DropDown> _soundLanguage;
    Engine::Ref<DescDropdown> _inputType;
    std::vector<Engine::Ref<Engine::Toggle>> _graphics; // by level
    Engine::Ref<ToggleButtonUI> _pushButton;
    // Set again whenever _pushButton is switched.
    Engine::Ref<ToggleButtonUI> _nightPushButton;
    Engine::Ref<ToggleButtonUI> _matchPushButton;
    Engine::Ref<ToggleButtonUI> _startVoiceButton;
    Engine::Ref<Engine::Text> _oidField;
    Engine::Ref<Engine::Text> _clientVersionText;
    Engine::Ref<Engine::SceneObject> _renameButton;
    Engine::Ref<Engine::SceneObject> _renameButtonOff; // in its place; may be absent
};

}
