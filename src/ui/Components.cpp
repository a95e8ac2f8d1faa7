/*
 * Lists the component classes of the `ui` room, one `Add` for each, inside the body that
 * `COMPONENTS_OF_ROOM` opens. The class is given as a template argument and no other value is
 * passed. A new component therefore needs its header among the includes and its own line in the
 * body. The lines are grouped roughly as the include folders are: badges, buttons, loading,
 * popups, sound, tips and widgets.
 */
#include "engine/assets/ComponentClasses.h"
#include "ui/badges/Badge.h"
#include "ui/badges/GroupBadge.h"
#include "ui/buttons/ButtonController.h"
#include "ui/buttons/ButtonUI.h"
#include "ui/buttons/ButtonUIIcon.h"
#include "ui/buttons/ScaleMotion.h"
#include "ui/buttons/UIButton.h"
#include "ui/loading/AnimatedProgressBar.h"
#include "ui/loading/LoadingWnd.h"
#include "ui/popups/BackButtonController.h"
#include "ui/popups/ClosablePopup.h"
#include "ui/popups/MessageBox.h"
#include "ui/popups/NetworkAlarmPopup.h"
#include "ui/popups/PopupController.h"
#include "ui/popups/ReconnectMessageBox.h"
#include "ui/sound/UIEventSound.h"
#include "ui/spare/CurveHolder.h"
#include "ui/spare/FollowTransform.h"
#include "ui/spare/SkeletonMask.h"
#include "ui/spare/testNetAlarmButton.h"
#include "ui/tips/InfoMessage.h"
#include "ui/tips/SystemMessage.h"
#include "ui/tips/Tip.h"
#include "ui/tips/TipMessage.h"
#include "ui/tips/TipView.h"
#include "ui/tips/TouchClose.h"
#include "ui/widgets/AnimationController.h"
#include "ui/widgets/Backdrop.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/Holders.h"
#include "ui/widgets/Icon.h"
#include "ui/widgets/IconTextFieldSort.h"
#include "ui/widgets/IndexedComponent.h"
#include "ui/widgets/IndexedKinds.h"
#include "ui/widgets/Paging.h"
#include "ui/widgets/ProgressBar.h"
#include "ui/widgets/ScrollSnapRect.h"
#include "ui/widgets/TabRow.h"
#include "ui/widgets/TextToLocale.h"
#include "ui/widgets/WaterMark.h"

// The using directive ends with this body, so the names of `UI2` stay out of the rest of the file.
COMPONENTS_OF_ROOM(ui) {
    using namespace UI2;

    Add<Badge>();
    Add<GroupBadge>();

    Add<ButtonController>();
    Add<ButtonUI>();
    Add<ButtonUIIcon>();
    Add<ScaleMotion>();
    Add<UIButton>();
    // Its header lies in the `spare` folder, though it is listed with the buttons.
    Add<testNetAlarmButton>();

    Add<AnimatedProgressBar>();
    Add<LoadingWnd>();

    Add<BackButtonController>();
    Add<ClosablePopup>();
    Add<MessageBox>();
    Add<NetworkAlarmPopup>();
    Add<PopupController>();
    Add<ReconnectMessageBox>();

    Add<UIEventSound>();

    Add<InfoMessage>();
    Add<SystemMessage>();
    Add<Tip>();
    Add<TipMessage>();
    Add<TipView>();
    Add<TouchClose>();

    // Keep the prefix: a using directive doesn't hide outer names, so another visible
    // `AnimationController` would make the short name ambiguous.
    Add<UI2::AnimationController>();
    // No include bears the name of this class or the next two; they come from a header named
    // otherwise.
    Add<Sky>();
    Add<SunRays>();
    Add<Hills>();
    Add<Countdown>();
    Add<CurveHolder>();
    Add<FollowTransform>();
    Add<ImageHolder>();
    Add<ObjectHolder>();
    Add<Icon>();
    Add<IconTextFieldSort>();
    Add<IndexedComponent>();
    // The indexed classes from here to `IndexedSprite` have no includes of their own names either.
    Add<IndexedActiveSelf>();
    Add<IndexedAnchoredPosition>();
    Add<IndexedRotation>();
    Add<IndexedScale>();
    Add<IndexedSize>();
    Add<IndexedColor>();
    Add<IndexedParticleColor>();
    Add<IndexedSprite>();
    Add<Paging>();
    Add<ProgressBar>();
    Add<ScrollSnapRect>();
    Add<SkeletonMask>();
    Add<TabRow>();
    Add<TextToLocale>();
    Add<WaterMark>();
}
