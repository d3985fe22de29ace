/*
 * Gives each plug-in a button that makes one call, and mostly reports back through a toast. The
 * crash reporter is tried in three ways: an exception that leaves the handler, one handed straight
 * to the logger, and a fatal log entry. Services come partly by injection and partly by a lookup
 * at the moment of use.
 */
using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>Marks what the console throws on purpose.</summary>
public sealed class CrashReporterTestException : Exception
{
    public CrashReporterTestException() { }

    public CrashReporterTestException(string message) : base(message) { }

    public CrashReporterTestException(string message, Exception inner) : base(message, inner) { }
}

/// <summary>The page that calls each of the phone's plug-ins once.</summary>
public sealed class DebugConsolePluginsTestTab : OrvaneSceneObject
{
    private const int SharedPictureSize = 256;

    [Field] private ToastMessageController toastMessageController = null!;
    [Field] private Text selectedOrvaneRV = null!;
    [Inject] private readonly INotification _notification = null!;
    [Inject] private readonly IShareManager _shareManager = null!;
    [Inject] private readonly ICloudManager _cloudManager = null!;

    public void OnRateMeButton()
    {
        var review = ReviewAdapterProvider.Instance!.GetReviewAdapterInstance();
        // Asked first, so a platform without in-app review gets a message instead of the call.
        if (review.IsInAppReviewSupported()) review.ShowInAppReview();
        else Toast("This feature is not supported on this platform");
    }

    public void OnShareButton()
    {
        var picture = new Texture(SharedPictureSize, SharedPictureSize);
        picture.Fill(Color.Black);
        _shareManager.ShareImageWithText(picture, "This is debug console share!", () =>
        {
            // The picture is made for this one share and has to live until the share ends, so it
            // is destroyed in the callback and not after the call.
            Destroy(picture);
            Toast("On share end callback!");
        });
    }

    public void OnCloudButton() => Toast($"Is cloud authenticated: {_cloudManager.IsAuthenticated}");

    public void OnNonFatalButton()
    {
        // The toast must come first, since the throw ends the method.
        Toast("Boooom! Non-fatal occured!");
        throw new CrashReporterTestException("This exception only tests the crash reporter.");
    }

    public void OnCustomExceptionButton()
    {
        Toast("Sending custom exception");
        // Nothing is thrown here, so this tries the logger alone, without the path an uncaught
        // exception takes.
        GetDependency<ICrashReporterLogger>().LogException(new CrashReporterTestException("The debug console tests the crash reporter."));
    }

    public void OnLogFatalButton() => OVL.Fatal("This fatal entry only tests the crash reporter.");

    public void OnTestNotificationsButton() => _notification.ScheduleTestNotifications(NotificationType.Daily);

    public void RefreshSelectedRV() => selectedOrvaneRV.Content = GetDependency<IOrvaneRvTypeProvider>().OrvaneRvBucket;

    /// <summary>
    /// Read again each time the page is enabled, so a bucket that changed while the page was hidden
    /// is shown.
    /// </summary>
    protected override void OnEnabled() => RefreshSelectedRV();

    private void Toast(string message) => toastMessageController.PlayToastAnimation(message);
}
