using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>Writes the picture into the documents folder, and the text into the log.</summary>
public sealed class Share_Adapter_Dummy : ShareEvents, INativeShareAdapter
{
    private const string ProductName = "Sparvelle";

    public void Initialize(bool enableDebugLogs) => OVL.Debug("Share_Adapter_Dummy. Initialize. Init invoked!");

    public void ShareImageWithText(Texture image, string text, Action? onShareEnded)
    {
        OVL.Debug("DummyNativeShareAdapter. ShareMedia. Dummy share!");
        // Joined, not combined: the name begins with a slash.
        Files.Write(Path.Join(SystemActions.FolderOf(Environment.SpecialFolder.MyDocuments), $"/{ProductName}_SavedScreen.png"), image.EncodePng());
        OVL.Debug("DummyNativeShareAdapter. ShareMedia. Dummy share message: " + text);
        TellImageShared();
        onShareEnded?.Invoke();
    }

    public void ShareText(string text, Action? onShareEnded)
    {
        OVL.Debug("DummyNativeShareAdapter. ShareText. Dummy share message: " + text);
        TellTextShared();
        onShareEnded?.Invoke();
    }

    public void ShareImageWithHashTag(Texture image, string hashTag, Action? onShareEnded)
    {
        OVL.Debug("DummyNativeShareAdapter. ShareImageWithHashTag. Dummy share!");
        onShareEnded?.Invoke();
    }

    public bool IsFacebookAppInstalled() => DeveloperSwitches.IsOn(DeveloperSwitches.SharePopup);

    public void Dispose() => OVL.Debug("Dispose invoked!");
}
