/*
 * Maps the stages of a session start onto the percentage of the loading screen and gives that
 * screen frames to draw. The use case only forwards: it passes fixed marks or a fraction to one
 * controller, which talks to the screen. The marks are 25, 50 and 85, and the fraction of started
 * services fills the span from 50 to 85, so the bar rises only if config, services, fractions and
 * the end are reported in that order. Between fractions the controller keeps a stopwatch and a
 * flag.
 */
using System.Diagnostics;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Bootstrap;

/// <summary>Shows the player how far the start of the session is.</summary>
public sealed class LoadingProgressUpdateUseCase : OrvaneObject, ILoadingProgressUpdateUseCase
{
    [AutoDispose] private readonly LoadingProgressUpdateController _controller;

    public LoadingProgressUpdateUseCase() => _controller = new LoadingProgressUpdateController(GetDependency<ILoadingScreenManager>());

    public Task UpdateProgressOnConfigPreloaded() =>
        Async.WaitFor(_controller.Update(LoadingProgressUpdateController.PERCENTAGE_AFTER_CONFIG_SERVICES_PRELOADED));

    public Task UpdateProgressOnServicesPreloaded() =>
        Async.WaitFor(_controller.Update(LoadingProgressUpdateController.PERCENTAGE_AFTER_REGULAR_SERVICES_PRELOADED));

    public Task UpdateProgressOnServicesStarted() =>
        Async.WaitFor(_controller.Update(LoadingProgressUpdateController.MAX_PERCENTAGE_BEFORE_LOADING_SCENE_SCOPE));

    public Task UpdateInitializationProgressOnPartOfServicesStarted(float fraction) => Async.WaitFor(_controller.UpdatePart(fraction));

    public void FinishLoading() => _controller.Finish();
}

/// <summary>Turns the steps of the start into percentages, and lets frames be drawn between them.</summary>
public sealed class LoadingProgressUpdateController(ILoadingScreenManager loadingScreen) : OrvaneObject
{
    public const int PERCENTAGE_AFTER_CONFIG_SERVICES_PRELOADED = 25;
    public const int PERCENTAGE_AFTER_REGULAR_SERVICES_PRELOADED = 50;
    public const int MAX_PERCENTAGE_BEFORE_LOADING_SCENE_SCOPE = 85;
    private const int PERCENTAGE_TO_SHOW_REGULAR_LOADING_SCREEN = 71;

    // Many services start in no time: a frame for each would cost more than they do.
    private const float TIME_BETWEEN_UPDATES_SCREEN_SECONDS = 0.1f;

    private Stopwatch? _sinceLastFrame;
    private bool _isRegularScreenShown;

    /// <summary>
    /// Waits for the next frame at every call, unlike UpdatePart, so that each fixed mark gets a
    /// chance to be drawn.
    /// </summary>
    public Task Update(int percentage)
    {
        loadingScreen.UpdateInitializationPercentage(percentage);
        return Async.WaitFor(Waits.NextFrameAtOnce());
    }

    /// <param name="percentage">How many of the services have started, from 0 to 1.</param>
    public async Task UpdatePart(float percentage)
    {
        _sinceLastFrame ??= Stopwatch.StartNew();
        const int range = MAX_PERCENTAGE_BEFORE_LOADING_SCENE_SCOPE - PERCENTAGE_AFTER_REGULAR_SERVICES_PRELOADED;
        // The cast cuts off the decimals: 0.5 gives 50 + 0.5 * 35 = 67.5, shown as 67, and 0.6
        // gives 71, where the regular screen appears.
        var shown = (int)(PERCENTAGE_AFTER_REGULAR_SERVICES_PRELOADED + percentage * range);
        loadingScreen.UpdateInitializationPercentage(shown);

        var isFirstRegular = !_isRegularScreenShown && shown >= PERCENTAGE_TO_SHOW_REGULAR_LOADING_SCREEN;
        if (isFirstRegular)
        {
            _isRegularScreenShown = true;
            loadingScreen.ShowRegularLoadingScreen();
        }

        // The change of screen gets its frame even if the last one was under 0.1 s ago; other
        // updates within that time only set the number.
        if (!isFirstRegular && _sinceLastFrame.Elapsed.TotalSeconds <= TIME_BETWEEN_UPDATES_SCREEN_SECONDS) return;

        await Async.WaitFor(Waits.NextFrameAtOnce());
        // Restarted after the frame, so the wait for it does not count towards the next 0.1 s.
        _sinceLastFrame.Restart();
    }

    public void Finish() => loadingScreen.HideWithAnimation(withUpdatePercentageProgress: true, LoadingScreenPriority.Default);
}
