using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.ArtScene.NewGameTemplate;

// What a new game has to answer. Here each answer is that of a game in which nothing happens.

public sealed class ProgressInfoProvider : IProgressInfoProvider
{
    public OrvaneEventSource<float> OnProgressChanged { get; set; } = new();
    public OrvaneEventSource OnArtFinish { get; set; } = new();
    public OrvaneEventSource OnBeforeArtFinished { get; set; } = new();

    public float GetProgress() => 0;
    public bool IsFinished() => false;
    public bool IsStarted() => false;
}

public sealed class ProgressSaver : IProgressSaver
{
    public void Save() { }
}

public sealed class ProgressSimulator : IProgressSimulator
{
    public void Simulate(float targetPercentage) { }
}

public sealed class ElementCountInfoProvider : IElementCountInfoProvider
{
    public OrvaneEventSource OnChanged { get; set; } = new();

    public int ElementsToFinishedCount() => 0;
}

public sealed class AdjustBoardDimensionsUseCase : OrvaneUseCase, IAdjustBoardDimensionsUseCase
{
    public void AdjustToRect(Camera camera, Rect rect) { }
}

public sealed class GameplaySettingsOptionsProvider : OrvaneUseCase, IGameplaySettingsOptionsProvider
{
    public IEnumerable<ISettingsOption> GameplaySettingsOptions => [];
}
