using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Platform.Ads;

/// <summary>The last things that the ads component did, the newest first.</summary>
public sealed class DebuggerView : Behaviour
{
    [Field] private Text state = null!;
    [Field] private Text events = null!;

    public void Show(string summary, IEnumerable<string> lines) => (state.Content, events.Content) = (summary, string.Join('\n', lines));

    public void Close() => Destroy(Node);
}
