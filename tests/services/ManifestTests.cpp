/*
 * Pins down how manifests are read and compared to plan a download. The first tests cover parsing,
 * refusal of bad text and the rules for names. The later ones give UpdatePlan a remote manifest, a
 * local one and a language, then check which items are fetched, dropped or kept and what the new
 * local manifest holds.
 */
#include "engine/base/Errors.h"
#include "services/bundle/Revision.h"
#include "services/bundle/UpdatePlan.h"

#include <gmock/gmock.h>

using namespace Bundle;
using Engine::DeviceLanguage;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

const Manifest::Item englishItem{"_localizable/english", 5, "e"}, koreanItem{"_localizable/korean", 6, "k"};
const Manifest::Item prefab{"prefab", 10, "p"}, cards{"ui/atlas/card_atlas", 5'000'000'000, "c"};

TEST(Manifest, ReadsBackAsItWasWritten) {
    const Manifest manifest{{cards, prefab, cards}};
    EXPECT_EQ(Manifest::FromJson(manifest.ToJsonString()), manifest);
    // The repeated item counts twice: 2 × 5,000,000,000 + 10, a sum that 32 bits cannot hold.
    EXPECT_EQ(manifest.TotalSize(), 10'000'000'010);
    EXPECT_THAT(Manifest::FromJson(R"([{"Hash": "p", "Built": true, "Size": 10, "Name": "prefab"}])").Items,
                ElementsAre(prefab));
}

TEST(Manifest, RefusesWhatIsNone) {
    for (const char* text :
         {"", "<html>", "null", "{}", "[null]", R"([{"Size": 1}])", R"([{"Name": "a", "Size": 1)",
          R"([{"Name": "a", "Size": -1}])", R"([{"Name": "a", "Size": 9223372036854775807}])",
          R"([{"Name": "../settings.json", "Size": 1}])"})
        EXPECT_THROW(Manifest::FromJson(text), Engine::FormatError) << text;
}

TEST(Manifest, NamesStayBelowTheBundlesFolder) {
    for (const char* name : {"prefab", "ui/atlas/card_atlas", "_localizable/english", "video/a..b.mp4"})
        EXPECT_TRUE(IsBundleName(name)) << name;
    for (const char* name : {"", "/etc/passwd", "..", "../a", "a/../../b", "./a", "a//b", "a/", "a\\b", "C:a",
                             "manifest.json", "Manifest.JSON", "manifest.json/a"})
        EXPECT_FALSE(IsBundleName(name)) << name;
    // The length is given because a plain literal would end at the zero byte and test only "..",
    // which is refused anyway.
    EXPECT_FALSE(IsBundleName(std::string_view("..\0a", 4)));
}

TEST(Revision, GivesTheFirstValueOfAKey) {
    const auto revision = Revision::FromJson(R"([{"key": "A", "value": "1"}, {"key": "A", "value": "2"}])");
    EXPECT_EQ(revision.TryGetValue("A"), "1");
    EXPECT_EQ(revision.TryGetValue("a"), "None");
}

TEST(UpdatePlan, AFirstStartTakesEverythingOnceAndOneLanguage) {
    const auto plan =
        UpdatePlan::Make({{englishItem, koreanItem, prefab, cards, prefab}}, {}, DeviceLanguage::Korean);
    // The repeated prefab is taken once, the English bundle is left out, and the chosen language
    // comes after the other bundles.
    EXPECT_THAT(plan.Update.Items, ElementsAre(prefab, cards, koreanItem));
    EXPECT_EQ(plan.NewLocal, plan.Update);
    EXPECT_EQ(plan.LocalizableBundleType, "korean");
    EXPECT_THAT(plan.Deprecated.Items, IsEmpty());
}

TEST(UpdatePlan, ALanguageWithoutABundleGetsEnglishAndTheEarlierOneStays) {
    const auto plan = UpdatePlan::Make({{englishItem, koreanItem}}, {{koreanItem}}, DeviceLanguage::Thai);
    EXPECT_THAT(plan.Update.Items, ElementsAre(englishItem));
    // The Korean item is not fetched again, yet it remains in the new local manifest.
    EXPECT_THAT(plan.NewLocal.Items, ElementsAre(englishItem, koreanItem));
    EXPECT_EQ(plan.LocalizableBundleType, "english");
    // English is the fallback, so a manifest without it has nothing to give for Thai and the plan
    // throws.
    EXPECT_THROW(UpdatePlan::Make({{koreanItem}}, {}, DeviceLanguage::Thai), Engine::KeyNotFoundError);
}

TEST(UpdatePlan, ChangedBundlesAreReplacedAndWithdrawnOnesGo) {
    // The sizes equal those of the local items, so the hash alone marks these as changed.
    const Manifest::Item newPrefab{"prefab", 10, "other hash"}, newEnglish{englishItem.Name, 5, "other hash"};
    const auto plan =
        UpdatePlan::Make({{newEnglish, newPrefab}}, {{prefab, cards, englishItem}}, DeviceLanguage::English);
    EXPECT_THAT(plan.Update.Items, ElementsAre(newPrefab, newEnglish));
    EXPECT_THAT(plan.Deprecated.Items, ElementsAre(cards));
    // Kept goes by name and holds the local items with their old hashes, although both are fetched
    // anew.
    EXPECT_THAT(plan.Kept.Items, ElementsAre(prefab, englishItem));
    EXPECT_THAT(plan.NewLocal.Items, ElementsAre(newPrefab, newEnglish));
}

}
