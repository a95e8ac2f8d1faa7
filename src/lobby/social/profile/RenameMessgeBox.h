#pragma once

#include "foundation/events/EventComponent.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
class TextField;
}

namespace Events {
struct OnChangeNickNameParam;
}

namespace UI2 {

class IndexedComponent;

// Changes the player's name in two steps: the new name with its price, then a word that confirms it.
//
//     RenameMessgeBox::Instance()->OnShow();
class RenameMessgeBox final : public Events::WithEvents<SinglePopup<RenameMessgeBox, PopupController>> {
public:
    static constexpr auto AssetPath = "ui2/common:RenameMessgeBox";

    struct Step1 {
        Engine::Ref<Engine::TextField> InputField;
        Engine::Ref<Engine::Text> userNicknameField;
        std::vector<Engine::Ref<IndexedComponent>> PriceLayouts; // 0 is free, 1 paid
        Engine::Ref<Engine::Text> PriceText;
        Engine::Ref<Engine::SceneObject> MessagePopup;
    };
    struct Step2 {
        Engine::Ref<Engine::TextField> InputField;
        Engine::Ref<Engine::Text> userNicknameField;
        Engine::Ref<Engine::SceneObject> OkButton;
        Engine::Ref<Engine::SceneObject> DisableButton; // in its place, until the word is right
        Engine::Ref<Engine::Text> ConfirmDesc;
        Engine::Ref<Engine::SceneObject> MessagePopup;
    };

    void OnShow();
    // To the first step, and from there out.
    void GoBack();
    void Back() override { GoBack(); }
    void Close();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(RenameMessgeBox)

    std::string NewName() const;
    void ShowStep(int step);
    void OnCheckNickname();
    void OnValueChangeTextCheck(const std::string& text);
    void Submit();
    void OnChangeNickName(const Events::OnChangeNickNameParam& change);

    Step1 _step1;
    Step2 _step2;
};

}
