namespace Orvane.Gameplays.Jigsaw;

/// <summary>The jigsaw adds nothing to the settings.</summary>
[AutoRegisterUseCase]
public sealed class GameplaySettingsOptionsProvider : OrvaneUseCase, IGameplaySettingsOptionsProvider
{
    public IEnumerable<ISettingsOption> GameplaySettingsOptions { get; } = [];
}

[AutoRegisterUseCase]
public sealed class JigsawQualitySettingsSelection : OrvaneUseCase, IQualitySettingsSelection
{
    public void SelectQuality()
    {
        OVL.Info("QualityLevel - Setting Jigsaw Quality Level to 0");
        Quality.Level = 0;
    }
}

[AutoRegisterUseCase]
public sealed class ShareTextureProvider : OrvaneUseCase, IShareTextureProvider
{
    private const float LongestTimelapseSeconds = 3;

    [AutoDispose] private readonly PuzzleShareTexture picture;
    private Camera camera = null!;
    private Vector2 puzzleSize;

    public ShareTextureProvider() => picture = new(CreateUseCase<IShareArtTextureProvider>);

    public void SetupGameplayCamera(Camera gameplayCamera, float width, float height) =>
        (camera, puzzleSize) = (gameplayCamera, new Vector2(width, height));

    public async Task<Texture> GetTextureToShare()
    {
        // During a timelapse some of them are away.
        var pieces = Node.FindByName("FinishedPuzzle")!.Children;
        await Async.WaitForAny(Async.WaitUntil(() => pieces.All(static piece => piece.IsActiveSelf)), Async.Delay(LongestTimelapseSeconds));
        return await picture.Get(camera, puzzleSize);
    }
}
