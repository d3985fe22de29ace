/*
 * Joins a click on the button, if one is set, to a test run that shows the processing screen,
 * waits and hides it again.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Shows developers the processing screen for ten seconds.</summary>
public class DebugConsoleProcessingScreen : OrvaneSceneObject
{
    private const float ShownSeconds = 10;

    [Field] private Button? button;

    protected override void OnWake()
    {
        base.OnWake();
        if (button != null) button.Clicked.AddListener(() => Async.Run(ShowForAWhile));
    }

    private async Task ShowForAWhile()
    {
        // Each click gets its own use case, disposed even if the wait throws and Hide is not
        // reached.
        using var screen = CreateUseCase<IProcessingScreenUseCase>();
        screen.Show(nameof(DebugConsoleProcessingScreen), allowClose: false);
        await Async.Delay(ShownSeconds);
        screen.Hide(nameof(DebugConsoleProcessingScreen));
    }
}
