using Orvane.UI;

namespace Orvane.MultiMetaGame;

/// <summary>The badge on the journey's tab.</summary>
public interface IMultiMetaGameTabReminderController : IDisposable
{
    void Run(IReminderAnchor anchor);
}
