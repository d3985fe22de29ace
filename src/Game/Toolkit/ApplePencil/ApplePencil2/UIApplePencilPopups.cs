/*
 * Holds two popups built from bookmark pages: a tutorial and the double-tap settings. The tutorial
 * picks its pages by stylus generation and, once closed without the back button, opens the
 * settings popup on devices with double tap. The settings popup starts at the page of the stored
 * action.
 */
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Services.DeviceInfo;

namespace Orvane.Toolkit;

/// <summary>Explains the stylus, page by page, and leads on to its settings.</summary>
public sealed class UIApplePencil2TutorialPopup : UIPopup
{
    private static readonly ApplePencilPopupBookmarkType[] FirstGenPages = [ApplePencilPopupBookmarkType.TiltInfo, ApplePencilPopupBookmarkType.ForceTouchInfo];

    private static readonly ApplePencilPopupBookmarkType[] SecondGenPages =
        [.. FirstGenPages, ApplePencilPopupBookmarkType.NearestShapeFinder, ApplePencilPopupBookmarkType.DoubleTapGestureInfo, ApplePencilPopupBookmarkType.ZoomInOut];

    [Field] private BookmarksScroll bookmarksScroll = null!;
    [Field] private List<UIApplePencilBookmark> bookmarks = [];
    [Inject] private readonly IDeviceHardwareInfo _deviceHardwareInfo = null!;
    private bool skip;

    private bool HasDoubleTap => _deviceHardwareInfo.IsSupportingApplePencilGen2;

    protected override void Initialize()
    {
        // Set on opening, so a tutorial left early also counts as shown.
        DeviceData.ApplePencilTutorialWasShown = true;
        var pages = HasDoubleTap ? SecondGenPages : FirstGenPages;
        List<Node> shown = [];
        // The pages appear in the order of the bookmarks list; the page arrays only decide which
        // ones are shown, and the rest are deactivated.
        foreach (var bookmark in bookmarks)
        {
            if (pages.Contains(bookmark.BookmarkType)) shown.Add(bookmark.Node);
            else bookmark.Node.SetActive(false);
        }

        bookmarksScroll.Initialize(shown);
    }

    /// <summary>
    /// Only remembers the choice; OnFullyClosed reads it later to decide whether the settings
    /// follow.
    /// </summary>
    protected override void OnBackButton() => skip = true;

    protected override void OnFullyClosed()
    {
        if (!skip && HasDoubleTap)
            GetDependency<IPopupsSpawn>().PopupSystem.DisplayPopupOnDemand(PopupType.ApplePencilSettingsPopup_SKU_Coloring, null, null);
    }
}

/// <summary>Lets the player choose what a double tap on the stylus does.</summary>
public sealed class UIApplePencilSettingsPopup : UIPopup
{
    [Field] private BookmarksScroll bookmarksScroll = null!;
    [Field] private List<UIApplePencilBookmark> options = [];
    [Inject] private readonly IChangeApplePencilSettings _changeApplePencilSettings = null!;

    protected override void Initialize()
    {
        bookmarksScroll.Initialize(options.ConvertAll(option => option.Node));
        // FindIndex gives -1 when no option matches, which Math.Max below turns into the first
        // page. An option whose CustomAction is null does not match a stored action.
        var chosen = options.FindIndex(option => option.CustomAction == _changeApplePencilSettings.GetCustomAction());
        bookmarksScroll.ScrollToElement(Math.Max(0, chosen));
    }

    protected override void OnBackButton() { }

    protected override void OnFullyClosed() { }
}
