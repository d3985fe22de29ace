namespace Orvane.Gameplays.BlockJigsaw;

[AutoRegisterUseCase]
public sealed class BlockJigsawQualitySettingsSelection : OrvaneUseCase, IQualitySettingsSelection
{
    public void SelectQuality()
    {
        OVL.Info("QualityLevel - Setting Block jigsaw Quality Level to 0");
        Quality.Level = 0;
    }
}

[AutoRegisterUseCase]
public sealed class GameplaySettingsOptionsProvider : OrvaneUseCase, IGameplaySettingsOptionsProvider
{
    /// <summary>They outlive this provider: the settings panel owns them.</summary>
    public IEnumerable<ISettingsOption> GameplaySettingsOptions { get; } = [new InputSchemeSettings()];
}

[AutoRegisterUseCase]
public sealed class ShareTextureProvider : OrvaneUseCase, IShareTextureProvider
{
    [AutoDispose] private readonly PuzzleShareTexture picture;
    private Camera _camera = null!;

    public ShareTextureProvider() => picture = new(CreateUseCase<IShareArtTextureProvider>);

    public void SetupGameplayCamera(Camera gameplayCamera, float renderTextureWidth, float renderTextureHeight) => _camera = gameplayCamera;

    public Task<Texture> GetTextureToShare() => picture.Get(_camera, GetDependency<IPuzzleContentStatsProvider>().GetPuzzleBounds().Size.OnBoard());
}
