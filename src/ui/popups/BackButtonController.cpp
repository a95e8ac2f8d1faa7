#include "ui/popups/BackButtonController.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "foundation/util/ApplicationUtility.h"
#include "staticdata/locale/Localizing.h"
#include "ui/loading/Cover.h"
#include "ui/popups/MessageBox.h"

#include <algorithm>
#include <climits>

DESCRIBE_COMPONENT(UI2::BackButtonController, (), (), ())

namespace UI2 {

using namespace Engine;

namespace {

// One without a canvas covers everything.
int OrderOf(const Action<>& cover) {
    const auto* owner = dynamic_cast<const Component*>(cover.Owner().Get());
    const Ref<Canvas> canvas = owner != nullptr ? Canvas::Of(owner->Owner()) : nullptr;
    return canvas ? canvas->Order() : INT_MAX;
}

}

void BackButtonController::Init() {
    _boards.clear();
    _current = this;
}

void BackButtonController::OnAddBack(Action<> action) {
    Add({std::move(action), PopupController::Topmost()});
}

void BackButtonController::OnAddCover(Action<> action) {
    const int order = OrderOf(action);
    Add({.Close = std::move(action), .CoverOrder = order});
}

void BackButtonController::Add(Board board) {
    if (std::ranges::find(_boards, board.Close, &Board::Close) != _boards.end())
        return;
    const auto above = std::ranges::upper_bound(_boards, board.CoverOrder, {}, &Board::CoverOrder);
    _boards.insert(above, std::move(board));
}

void BackButtonController::OnRemoveBack(const Action<>& action) {
    std::erase_if(_boards, [&](const Board& board) { return board.Close == action; });
}

void BackButtonController::FrameStep() {
    if (!Input::BackWentDown())
        return;
    Input::TakeBack();
    Press();
}

void BackButtonController::Press() {
    const Ref<PopupController> popup = PopupController::Topmost();
    const bool isOnTop = popup && popup->FloatsOnTop();
    if (IsScreenCovered() && !isOnTop)
        return;
    std::erase_if(_boards, [](const Board& board) { return !board.Close; }); // their owners are gone
    const auto takesKey = [&](const Board& board) {
        return board.CoverOrder != 0 ? !isOnTop || board.CoverOrder > PopupController::TopOrder
                                     : board.Popup == popup;
    };
    if (const auto board = std::ranges::find_if(_boards.rbegin(), _boards.rend(), takesKey);
        board != _boards.rend()) {
        const Action<> close = board->Close; // a copy, since it usually removes itself
        close();
    } else if (popup) {
        popup->Back();
    } else {
        AskWhetherToQuit();
    }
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
