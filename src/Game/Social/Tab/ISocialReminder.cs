using Orvane.UI;

namespace Orvane.Social;

/// <summary>The badge on the friends' tab.</summary>
public interface ISocialReminder : IDisposable
{
    void Run(IReminderAnchor anchor);
}
