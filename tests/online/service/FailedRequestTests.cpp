#include "online/service/web/FailedRequest.h"

#include "online/service/web/RestfulAPI.h"

#include <gtest/gtest.h>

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
        {.Got = Unreadable, .HasEnteredAnew = true},
        {.Got = Unreadable, .IsWorthTelling = true},
        {.Got = Refusal},
        {.IsWorthTelling = true, .IsScreenCovered = true},
        {.IsAnswerLost = true, .SentFrom = Left, .IsWorthTelling = true},
        {.IsAnswerLost = true, .SentFrom = Over},
        {.Got = Unreadable, .SentFrom = Left},
        {.Got = Unreadable, .SentFrom = Left, .IsWorthTelling = true},
    };
    const std::pair<const char*, const char*> kinds[] = {
        {Player::MailList, "a?a?hhhh!----"},        // only asks
        {Player::OpenCubeSlot, "a?a?eeee!----"},    // is refused when it comes again
        {Player::CompleteMission, "a?a?ehee!----"}, // the same, and each entry sends it
        {Player::MonsterLevelUp, "a?eeeeee!----"},  // is paid again
        {Player::EnqueuePlayer, "a?hhhhhh!----"},   // the same, but its handler finds out
        {Player::MakeMatchOrGet, "a!a!hhhh!----"},  // cannot wait for the player
        {Player::UpdateDeck, "a!a!aaeh!a-a-"},      // is done already on this side
        {Player::ShopCashBuy, "a?ahhhhh!----"},     // the store keeps the receipt
        {Player::SubmitFeedback, "a!hhhhhh!h-hh"},  // would reach the support twice
        {Player::CheckNewMail, "hhhhhhhhh----"},    // runs in the background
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

}
