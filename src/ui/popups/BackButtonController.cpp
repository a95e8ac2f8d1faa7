#include "ui/popups/BackButtonController.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Input.h"
#include "foundation/util/ApplicationUtility.h"
#include "staticdata/locale/Localizing.h"
#include "ui/popups/MessageBox.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::BackButtonController, (), (), ())

namespace UI2 {

using namespace Engine;

void BackButtonController::Init() {
    _actions.clear();
    _current = this;
}

void BackButtonController::OnAddBack(Action<> action) {
    if (std::ranges::find(_actions, action) == _actions.end())
        _actions.push_back(std::move(action));
}

void BackButtonController::OnRemoveBack(const Action<>& action) {
    std::erase(_actions, action);
}

void BackButtonController::FrameStep() {
    if (!Input::BackWentDown())
        return;
    Input::TakeBack();
    std::erase_if(_actions, [](const Action<>& action) { return !action; }); // their owners are gone
    if (_actions.empty())
        return AskWhetherToQuit();
    const Action<> last = _actions.back(); // a copy, since it usually removes itself
    last();
}

void BackButtonController::AskWhetherToQuit() {
    const Ref<MessageBox> box = MessageBox::Instance();
    const Common::Localizing& texts = Common::Localizing::Instance();
    box->AddButton(texts.GetValue(texts.MessageBox_Quit), &Foundation::ApplicationUtility::Quit,
                   UIButton::ColorType::Red);
    box->Open(texts.GetValue("UI.CloseWindow.Title"), texts.GetValue("UI.CloseWindow.Desc"));
    box->FloatOnTop();
}

}
