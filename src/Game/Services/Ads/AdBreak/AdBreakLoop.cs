using Orvane.ArtScene;
using Orvane.Content;
using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>Brings the ad breaks of an open art, until it is disposed.</summary>
public interface IAdBreakLoop : IDisposable
{
    void Run(
        IPlayableContentItem playableContentItem, ISettings settings, IElementCountInfoProvider? elementCountInfoProvider, IClueStatus clueStatus,
        IProgressInfoProvider progressInfoProvider);
}

/// <inheritdoc cref="IAdBreakLoop"/>
[AutoRegisterUseCase]
public sealed class AdBreakLoop : OrvaneUseCase, IAdBreakLoop
{
    [Inject] private readonly AdBreakConfig _adBreakConfig;

    public void Run(
        IPlayableContentItem playableContentItem, ISettings settings, IElementCountInfoProvider? elementCountInfoProvider, IClueStatus clueStatus,
        IProgressInfoProvider progressInfoProvider)
    {
        if (_adBreakConfig.IsDisabled) return;

        Async.Run(async () =>
        {
            using var timer = CreateUseCase<IAdBreakTimer>();
            timer.Setup(settings);
            while (true)
            {
                await Async.WaitFor(timer.StartTimer());
                using var notifier = new ElementCounterChangedNotifier(elementCountInfoProvider);
                using var attempt = CreateUseCase<IAdBreakShowAdUseCase>();
                await Async.WaitFor(attempt.Execute(playableContentItem, settings, notifier, clueStatus, progressInfoProvider));
            }
        });
    }
}
