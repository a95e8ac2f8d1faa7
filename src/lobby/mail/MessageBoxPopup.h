#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/mail/ListControllers.h"
#include "lobby/social/AbstractPopup.h"

namespace Events {
struct OnMailListParam;
struct OnNewsParam;
}

namespace UI2 {
class TabRow;
}

namespace Mailbox {

// The mail box: the news for everybody, and the player's own mail.
class MessageBoxPopup final
    : public Events::WithEvents<UI2::SinglePopup<MessageBoxPopup, Social::AbstractPopup>> {
public:
    static constexpr auto AssetPath = "ui2/clan:MessageBoxPopup";

    bool IsOfTheClan() const override { return false; }
    enum TabIndex { NewsTab, MailTab };

    struct List {
        Engine::Ref<Engine::SceneObject> Root;
        Engine::Ref<Engine::SceneObject> Content;
        Engine::Ref<Engine::SceneObject> NextPageButton;
        Engine::Ref<Engine::SceneObject> NoMessage;
        Engine::Ref<Engine::SceneObject> Loading;
    };

    // On the tab whose unseen entry is the newer; with nothing unseen, on the news.
    void Show();
    void OnShow(int tabIndex);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(MessageBoxPopup)

    IMessageBoxListController& ControllerOf(int tabIndex);
    void SwitchTo(int tabIndex);
    void RequestNextPage(int tabIndex);
    void OnMailList(const Events::OnMailListParam& page);
    void OnNews(const Events::OnNewsParam& news);
    void ShowPage(int tabIndex);

    Engine::Ref<UI2::TabRow> _tabs;
    std::vector<List> _lists; // by tab
    NewsListController _news;
    MessageBoxListController _mail;
    std::vector<Engine::DateTime> _lastViews; // by tab, as they were when the box opened
};

}
