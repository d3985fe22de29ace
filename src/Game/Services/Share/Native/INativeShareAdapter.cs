using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>The share sheet of one platform. Each share calls back before it returns; the actions tell later that the player is done.</summary>
public interface INativeShareAdapter : IDisposable
{
    MutableAction OnImageWithTextShared { get; set; }
    MutableAction OnTextShared { get; set; }
    MutableAction OnShareEnded { get; set; }
    void Initialize(bool enableDebugLogs);
    void ShareImageWithText(Texture image, string text, Action? onShareEnded);
    void ShareText(string text, Action? onShareEnded);
    void ShareImageWithHashTag(Texture image, string hashTag, Action? onShareEnded);
    bool IsFacebookAppInstalled();
}

/// <summary>The three actions that every adapter has.</summary>
public abstract class ShareEvents
{
    public MutableAction OnImageWithTextShared { get; set; } = new();
    public MutableAction OnTextShared { get; set; } = new();
    public MutableAction OnShareEnded { get; set; } = new();

    protected void TellImageShared()
    {
        OnImageWithTextShared.Invoke();
        OnShareEnded.Invoke();
    }

    protected void TellTextShared()
    {
        OnTextShared.Invoke();
        OnShareEnded.Invoke();
    }
}
