/*
 * Resolves the localized text and opens it in a plain box on top.
 */
#include "online/requests/clan/ShowNetworkError.h"

#include "ui/popups/MessageBox.h"
#include "ui/popups/PlainMessage.h"

namespace Social {

void ShowErrorBox(const Common::LocaleType& text) {
    UI2::OpenPlainMessage(text.GetValue())->FloatOnTop();
}

}
