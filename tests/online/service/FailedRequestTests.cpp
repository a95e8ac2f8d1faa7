#include "online/service/web/FailedRequest.h"

#include "engine/device/Files.h"
#include "online/service/web/RequestKind.h"
#include "online/service/web/RestfulAPI.h"
#include "tests/folders/Folders.h"

#include <gtest/gtest.h>

#include <regex>

namespace {

using namespace Lobby;
using enum FailedRequest::Reply;
using enum FailedRequest::Visit;
namespace Player = RestfulAPI::Lobby;

char Letter(Remedy remedy) {
    switch (remedy) {
    case Remedy::None:
        return '-';
    case Remedy::SendAgain:
        return 'a';
    case Remedy::AskPlayer:
        return '?';
    case Remedy::TellPlayer:
        return '!';
    case Remedy::TellHandler:
        return 'h';
    case Remedy::EnterAnew:
        return 'e';
    }
    return ' ';
}

TEST(FailedRequestTest, EachFailureOfEachKindHasItsRemedy) {
    const FailedRequest failures[] = {
        {}, // nobody can have got it
        {.IsWorthTelling = true},
        {.IsAnswerLost = true},
        {.IsAnswerLost = true, .IsWorthTelling = true},
        {.Got = Unreadable},
        {.Got = Unreadable, .IsInVain = true},
        {.Got = Refusal},
        {.IsWorthTelling = true, .IsScreenCovered = true},
        {.IsAnswerLost = true, .SentFrom = Left, .IsWorthTelling = true},
        {.IsAnswerLost = true, .SentFrom = Over},
        {.Got = Unreadable, .SentFrom = Left},
        {.Got = Unreadable, .IsInVain = true, .SentFrom = Left},
        {.IsHttpError = true, .IsInVain = true}, // refused by the web server
        {.IsAnswerLost = true, .IsInVain = true},
        {.IsAnswerLost = true, .IsHttpError = true, .IsInVain = true, .HasComeToNothing = true},
        {.IsAnswerLost = true, .IsInVain = true, .SentFrom = Left},
    };
    const std::pair<const char*, const char*> kinds[] = {
        {Player::MailList, "a?a?hhh!----hhh-"},        // only asks
        {Player::OpenCubeSlot, "a?a?eee!----heh-"},    // is refused when it comes again
        {Player::CompleteMission, "a?ahhhh!----hhh-"}, // the same, and reported until the service knows
        {Player::Login, "a?a?aah!----aaa-"},           // nobody can do without it
        {Player::MonsterLevelUp, "a?eeeee!----heh-"},  // is paid again
        {Player::EnqueuePlayer, "a?hhhhh!----hhh-"},   // the same, but its handler finds out
        {Player::MakeMatchOrGet, "a!a!aah!----aaa-"},  // cannot wait for the player
        {Player::UpdateDeck, "a!a!aeh!a-a-heh-"},      // is done already on this side
        {Player::SwapDeck, "a!eeeee!e-e-heh-"},        // the same, but a second time would undo it
        {Player::ShopCashBuy, "a?ahhhh!----hhh-"},     // the store keeps the receipt
        {Player::SubmitFeedback, "a!hhhhh!h-h-hhh-"},  // would reach the support twice
        {Player::CheckNewMail, "hhhhhhhh----hhh-"},    // runs in the background
    };
    for (const auto& [path, expected] : kinds) {
        std::string remedies;
        for (FailedRequest failure : failures) {
            failure.RestfulApi = path;
            remedies += Letter(RemedyFor(failure));
        }
        EXPECT_EQ(remedies, expected) << path;
    }
}

// A forgotten one would count as harmless, and a purchase be sent again by itself.
TEST(FailedRequestTest, TheKindOfEachPathIsKnown) {
    const std::string paths = Engine::Files::ReadText(SourcePath("src/online/service/web/RestfulAPI.h"));
    const std::regex path("= \"(/[^\"]+)\";");
    size_t found = 0;
    for (std::sregex_iterator match(paths.begin(), paths.end(), path), end; match != end; ++match, ++found)
        EXPECT_TRUE(RequestKinds().contains((*match)[1].str())) << (*match)[1];
    EXPECT_EQ(found, RequestKinds().size());
}

}
