/*
 * Fills the title and the sold-out line of a shop section according to its tab. Both get their
 * text through Word.
 */
#include "lobby/shop/SectionLines.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::Title, (), (_icon, _text, _timer), ())
DESCRIBE_COMPONENT(UI2::Lobby::Shop::SoldOut, (), (_text), ())

namespace UI2::Lobby::Shop {
namespace {

void Word(Engine::Ref<Engine::Text> label, ShopTabType tab, const char* line) {
    // The Common tab has no such text, so its label is left as it is. DailyCycle with "Title" asks
    // for UI.Shop.Category.DailyCycle.Title.
    if (label && tab != ShopTabType::Common)
        label->SetText(Translate("UI.Shop.Category." + Engine::EnumName(tab) + '.' + line));
}

}

void Title::Init(ShopTabType tab) {
    Word(_text, tab, "Title");
    if (_icon)
        _icon->SetIndex(int(tab) - int(ShopTabType::Special));
    Show(_timer, tab == ShopTabType::DailyCycle);
    if (_timer && tab == ShopTabType::DailyCycle) {
        _timer->Ended.Add({this, &Title::CountToMidnight});
        CountToMidnight();
    }
}

void Title::CountToMidnight() {
    // Date drops the time of day, so 15:20 counts to the coming 00:00. Ended calls this again for
    // the next day.
    _timer->Start(Engine::Clock::UtcNow().Date() + Engine::TimeSpan::FromDays(1));
}

void SoldOut::Init(ShopTabType tab) {
    Word(_text, tab, "Soldout");
}

}
