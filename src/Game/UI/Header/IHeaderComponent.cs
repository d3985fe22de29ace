using Orvane.ArtScene;
using Orvane.Engine;

namespace Orvane.UI;

/// <summary>The bar at the top of menu and gameplays.</summary>
public interface IHeaderComponent : IDisposable
{
    /// <summary>Lets the bars below the header take turns.</summary>
    void Show();

    void Hide();
    void InitializeMainSceneHeader();
    void InitializeGameplayHeader(IProgressInfoProvider progressInfoProvider, IGameExpCalculator calculator, ICurrentGameplayExpSaver expSaver);
    FinishedArtAction GetFinishedArtAction();

    /// <summary>None in a game without experience.</summary>
    IReward? GetExpReward();

    void DisableSettingsButton();
}

public enum HeaderBarType
{
    None = 0,
    EventBar = 1,
    AdBreakElementCounter = 5,
}

public interface IHeaderBarObject
{
    /// <summary>Asked every second; the first no is the bar's end.</summary>
    bool IsActive { get; }

    Node HeaderBarObject { get; }
    HeaderBarType HeaderBarType { get; }
}
