#pragma once

#include <string>

namespace App {

// What a build of the app is given, from assets/packaged/AppSettings.json.
struct AppSettings {
    std::string ContentHost; // scheme and host; all other servers are found through it
    std::string WebSite;     // scheme and host of the terms and the privacy policy
    std::string AndroidStorePage;
    std::string IPhoneStorePage;
    std::string StoreProductPrefix; // in both stores, before the number of a product
    std::string DisplayCodeKey;     // scrambles the ids of players and clans; the same in every build
    // Of the account at the support desk, for tables that name none. Never log them.
    std::string SupportAccessKey;
    std::string SupportSecretKey;
    // Of the network of advertisers. Without the app's id there are no advertisements.
    std::string AndroidAdsAppId;
    std::string IPhoneAdsAppId;
    std::string AndroidAdsVideoId;
    std::string IPhoneAdsVideoId;

    // Read on first use. The command line or a test may change them for the rest of the run.
    static AppSettings& Current();
};

}
