using Orvane.BusinessLogic;

namespace Orvane.Bootstrap;

public interface IInitialSceneOpener : IDisposable
{
    /// <summary>Only asks for the scene: it loads from the next frame on.</summary>
    void LoadFirstScene(ScenesDirector scenesDirector);
}

/// <summary>Opens the menu, or in the first run an art, if the configuration wants it so.</summary>
[AutoRegisterUseCase]
public sealed class InitialSceneOpener : OrvaneUseCase, IInitialSceneOpener
{
    [Inject] private readonly IFirstRunInfo _firstRunInfo = null!;
    [Inject] private readonly FirstRunArtSceneOpenConfig _firstRunArtSceneOpenConfig;

    public void LoadFirstScene(ScenesDirector scenesDirector)
    {
        if (_firstRunInfo.IsFirstRun && _firstRunArtSceneOpenConfig.ShouldOpenArtScene)
            scenesDirector.LoadArtSceneWithMainScenePartialSkip(_firstRunArtSceneOpenConfig.ArtToOpen);
        else
            scenesDirector.OpenMainScene();
    }
}
