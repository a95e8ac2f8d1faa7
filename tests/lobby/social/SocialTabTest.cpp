#include "tests/lobby/social/SocialTabTest.h"

#include "engine/ui/Text.h"
#include "practice/lobby/families/Families.h"

using Practice::Service::Clan;

void SocialTabTest::TapText(const std::string& root, const std::string& text) {
    for (const auto& label : Find(root)->GetAllFromChildren<Engine::Text>(true)) {
        if (label->GetText() != text)
            continue;
        Press(&label->Owner());
        return Wait(0.4);
    }
    throw std::runtime_error(root + " does not read " + text + " but " + TextsOf(root));
}

Clan SocialTabTest::ClanNamed(const std::string& name) {
    return Service().Look([&](const Practice::Service::World& world) {
        for (const auto& [id, clan] : world.Clans)
            if (clan.Settings.ClanName == name)
                return clan;
        throw std::runtime_error("No clan is named " + name);
    });
}

void SocialTabTest::EditMyClan(const std::function<void(Clan&)>& change) {
    Service().Edit(Me().Pid, [&](Ledger& books) { change(*books.World.ClanOf(books.Me.Pid)); });
    Me().IsClanInfoDirty = true;
}

void SocialTabTest::ApplyForTheWar() {
    LogIn(Profile::Veteran);
    Service().Edit(Me().Pid, [](Ledger& books) {
        Practice::Service::ClanWar::Apply(books, *books.World.ClanOf(books.Me.Pid));
    });
}
