#include "online/platform/standins/PracticeQuestion.h"

#include "staticdata/locale/Localizing.h"
#include "ui/popups/MessageBox.h"

void PracticeQuestion::Put(Answer answer, std::function<void(bool)> done) const {
    if (answer != Answer::Ask) {
        done(answer == Answer::Yes);
        return;
    }
    using Colour = UI2::UIButton::ColorType;
    const auto box = UI2::MessageBox::Instance();
    box->Owner().SurviveSceneLoads();
    box->AddButton(
           Common::Localizing::Instance().MessageBox_Cancel.GetValue(), [done] { done(false); }, Colour::Gray)
        ->Owner()
        .SetName("Cancel");
    box->AddButton(YesText, [done] { done(true); }, Colour::Green)->Owner().SetName("Allow");
    box->OnCloseButtonClick.Add([done] { done(false); });
    box->Open(Title, Message);
    box->FloatOnTop();
}
