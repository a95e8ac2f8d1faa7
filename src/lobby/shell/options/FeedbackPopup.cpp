/*
 * Takes a text from the player and sends it as an OnFeedbackSubmit event, while a label counts its
 * characters against 500.
 */
#include "lobby/shell/options/FeedbackPopup.h"

#include "engine/base/Utf8.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "online/platform/RateAppManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::FeedbackPopup, (UI2::ClosablePopup), (_inputField, _limitText), (Submit))

namespace UI2::Lobby {

void FeedbackPopup::Started() {
    _inputField->Changed.Add({this, &FeedbackPopup::Count});
}

// Counts characters, not bytes: Utf8::Next steps over a whole encoded one, so a Korean syllable of
// three bytes adds 1.
void FeedbackPopup::Count(const std::string& text) {
    int characters = 0;
    for (size_t place = 0; place < text.size(); place = Engine::Utf8::Next(text, place))
        ++characters;
    SetLabel(_limitText, Foundation::FormatText("{0}/500", characters));
}

void FeedbackPopup::Submit() {
    Events::Send(Events::EventAttributeType::OnFeedbackSubmit,
                 Events::OnFeedbackSubmitParam(_inputField->GetText()));
    ::Lobby::RateAppManager::OnFeedbackSubmit();
    // Goes straight to the base, since this class's own Close would raise OnCanceled for a text
    // that was sent.
    ClosablePopup::Close();
}

void FeedbackPopup::Close() {
    OnCanceled();
    ClosablePopup::Close();
}

}
