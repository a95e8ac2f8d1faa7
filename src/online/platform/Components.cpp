#include "engine/assets/ComponentClasses.h"
#include "online/platform/standins/NotificationBanner.h"
#include "online/platform/standins/PlainTextWebView.h"
#include "online/platform/web/OpenUrl.h"
#include "online/platform/web/WebViewController.h"

COMPONENTS_OF_ROOM(online_platform) {
    Add<::Notification::NotificationBanner>();
    Add<UI2::OpenUrl>();
    Add<UI2::PlainTextWebView>();
    Add<UI2::WebViewController>();
}
