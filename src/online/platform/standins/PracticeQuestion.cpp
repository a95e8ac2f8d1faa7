/*
 * Puts a question to the player in a message box, or passes on an answer that was set beforehand.
 * In the second case done runs before Put returns; otherwise a button calls it later, and closing
 * the box counts as No.
 */
#include "online/platform/standins/PracticeQuestion.h"

#include "staticdata/locale/Localizing.h"
#include "ui/popups/MessageBox.h"

void PracticeQuestion::Put(Answer answer, std::function<void(Answer)> done) const {
    if (answer != Answer::Ask) {
        done(answer);
        return;
    }
    using Colour = UI2::UIButton::ColorType;
    const auto box = UI2::MessageBox::Instance();
    box->Owner().SurviveSceneLoads();
    // The buttons copy done, because they are pressed after Put has returned.
    const auto offer = [&](const std::string& text, Answer meaning, Colour colour, const char* name) {
        box->AddButton(text, [done, meaning] { done(meaning); }, colour)->Owner().SetName(name);
    };
    offer(Common::Localizing::Instance().MessageBox_Cancel.GetValue(), Answer::No, Colour::Gray, "Cancel");
    if (!LaterText.empty())
        offer(LaterText, Answer::Later, Colour::Blue, "Later");
    offer(YesText, Answer::Yes, Colour::Green, "Allow");
    box->OnCloseButtonClick.Add([done] { done(Answer::No); });
    box->Open(Title, Message);
    box->FloatOnTop();
}
