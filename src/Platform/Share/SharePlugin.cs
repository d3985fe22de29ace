using Orvane.Platform.Plugins;

namespace Orvane.Platform;

/// <summary>Shows the share sheet, and reports when the player has closed it.</summary>
public sealed class SharePlugin
{
    public Sharing Share_CreateInstance(Activity activity, string guid) => new(guid);

    public void Share_Initialize(bool areLogsEnabled) { }

    public sealed class Sharing(string guid)
    {
        private bool isDisposed;

        public void ShareImageWithText(string base64Png, string text) => Show(Convert.FromBase64String(base64Png), text, "shareImageWithText");

        public void ShareText(string text) => Show(null, text, "shareText");

        public void Dispose() => isDisposed = true;

        private void Show(byte[]? png, string text, string callback) => PhoneSheet.Show<ShareSheet>("Prefabs/Phone/Share").Offer(png, text, () =>
        {
            if (!isDisposed) Callbacks.Send(guid, callback, []);
        });
    }
}
