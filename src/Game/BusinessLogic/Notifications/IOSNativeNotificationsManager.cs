/*
 * Writes a PNG for a scheduled art into one folder under the persistent data. ScheduleNotification
 * starts Prepare without waiting for it; Prepare takes the given picture or has
 * EncodeFinishedPreview draw the finished art, saves the result, and then checks the time against
 * the clock. ClearAllNotifications deletes that folder, and the next Prepare creates it again.
 */
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.BusinessLogic;

/// <summary>Prepares the picture of each notification, and hands nothing to the system.</summary>
public sealed class IOSNativeNotificationsManager(IClock clock) : OrvaneObject, INativeNotificationsManager
{
    private const int FewestSecondsAhead = 4;

    [Inject] private readonly NotificationsConfig config;

    private static string Folder => PersistentData.Folder + "/iOSNotifications";

    public bool ScheduleNotification(
        string id, NotificationType type, IPlayableContentItem art, string title, string description, byte[]? picture, long timestamp,
        string appName, byte[] icon)
    {
        // The timestamp counts milliseconds from the Unix epoch, so 60000 becomes 00:01 on 1
        // January 1970. True is returned before the picture is ready, so it says nothing about how
        // Prepare ends.
        Async.Run(() => Prepare(art, picture, DateTime.UnixEpoch.AddMilliseconds(timestamp)), allowMultipleInvocations: true);
        return true;
    }

    public void ClearAllNotifications()
    {
        OVL.Debug("Clear all notifications");
        Files.DeleteFolder(Folder);
    }

    public NotificationCore? GetLaunchNotification()
    {
        OVL.Debug("Disabled is open from notification");
        return null;
    }

    public IReadOnlyList<NotificationCore> ConsumeDisplayedNotificationsSinceLastLaunch()
    {
        OVL.Debug("Disabled consume displayed notifications since last launch");
        return [];
    }

    private async Task Prepare(IPlayableContentItem art, byte[]? picture, DateTime time)
    {
        Directory.CreateDirectory(Folder);
        // The name comes from the art alone, so two notifications for the same art share one file.
        var file = Path.Combine(Folder, art.Id + ".png");
        // With big icons switched off, the finished preview replaces even a picture that was
        // passed in.
        if (!config.BigNotificationIconsEnabled || picture is null) picture = await EncodeFinishedPreview(art);
        if (picture is not null) await Async.WaitFor(Files.WriteAsync(file, picture));
        OVL.Debug("Texture saved to: " + file);

        // The cast drops the fraction: 3.9 seconds become 3, which is below the limit of 4 and is
        // logged as fatal.
        var seconds = (long)(time - clock.UtcTime).TotalSeconds;
        OVL.Debug($"Time to notification: {seconds}");
        if (seconds < FewestSecondsAhead)
            OVL.Fatal($"Notification time is in the past, skipping. seconds: {seconds}, " + $"date to schedule: {time}, now: {clock.UtcTime}");
    }

    private async Task<byte[]?> EncodeFinishedPreview(IPlayableContentItem art)
    {
        using var provider = UsingObjectScope(() => GetDependency<IPreviewProvidersFactory>().GetPreviewProvider(art));
        var request = provider.GetFinishedPreview(TextureSize.Normal, TaskPriority.High);
        try
        {
            if (await Async.WaitFor(request.Promise) is not { Success: true, loadedObject: { } preview }) return null;

            // A preview gives its texture only to an image.
            var image = new Node(art.Id).Add<RawImage>();
            preview.Apply(image, skipTheme: true);
            // Encoding has to come before the preview is cleared and the node destroyed. An image
            // without a Texture gives null, and then no file is written.
            var png = (image.Texture as Texture)?.EncodePng();
            preview.Clear();
            EngineObject.Destroy(image.Node);
            return png;
        }
        finally
        {
            // Runs on the early return and on an exception too, so the request's resource is
            // released on each path.
            request.ResourceHandler.Release();
        }
    }
}
