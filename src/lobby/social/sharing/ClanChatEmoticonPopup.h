#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/social/AbstractPopup.h"
#include "ui/loading/BusyPanel.h"
#include "ui/widgets/TemplateRows.h"

namespace Events {
struct OnClanWarMemberRankParam;
}

namespace UI2 {
class TipMessage;
}

namespace Social {

class ClanChatEmoticonElement;

// The picker that sends an emoticon to the chat. Some categories are for those who did well in the clan war,
// so it first waits for that ranking.
class ClanChatEmoticonPopup final
    : public Events::WithEvents<UI2::SinglePopup<ClanChatEmoticonPopup, AbstractPopup>> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanChatEmoticonPopup";

    void Show();
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ClanChatEmoticonPopup)

    void OnClanWarMemberRank(const Events::OnClanWarMemberRankParam& ranking);
    // Once; whoever else asks for a ranking changes nothing.
    void Build();
    bool IsLocked(int category) const;
    void OnClickCategory(int index);
    void ChangeCategory(int index);
    void Send(const std::string& name);

    Engine::Ref<ClanChatEmoticonElement> _elementTemplate;
    Engine::Ref<ClanChatEmoticonElement> _categoryTemplate;
    Engine::Ref<UI2::TipMessage> _lockTipMessage;

    UI2::TemplateRows<ClanChatEmoticonElement> _elements;
    UI2::TemplateRows<ClanChatEmoticonElement> _elementCategorys;
    UI2::BusyPanel _busy;
    bool _isWaiting = false;
    bool _cdpPointTopRank = false;
    bool _collectAllStars = false;
};

}
