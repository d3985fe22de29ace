using Orvane.Content;
using Orvane.Gameplays;

namespace Orvane.Framework;

/// <summary>Brings the ad breaks of an open art, until it is disposed.</summary>
public interface IAdBreakLoop : IDisposable
{
    void Run(
        IPlayableContentItem playableContentItem,
        ISettings settings,
        IElementCountInfoProvider? elementCountInfoProvider,
        IClueStatus clueStatus,
        IProgressInfoProvider progressInfoProvider);
}
