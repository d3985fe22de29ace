using Orvane.Content;
using Orvane.Tools;

namespace Orvane.Gameplays.Coloring;

/// <summary>Opens each art, zooms in and colours half of it.</summary>
public sealed class ColoringArtsCrawler : ArtsCrawlerBase
{
    public void Setup() => GoOn();

    protected override void OpenArt(IPlayableContentItem art) => GetDependency<IPlayableItemOpen>().OpenPlayableItem(art);

    protected override async Task OnArtSceneLoadedAction()
    {
        await Async.Delay(1);
        Node.FindComponents<InputController>()[0].ZoomIn(new Vector3(Screen.Width / 2, Screen.Height / 2, 0), zoomPhase: 0.25f);
        await Async.Delay(1);
        Node.FindComponents<ArtScene.ProgressSimulator>()[0].SimulateProgress(50);
        await Async.Delay(1);
    }
}

/// <summary>Takes the previews of each art anew, as its package frames them. Whatever its name says, it needs this game's scene.</summary>
public sealed class PreviewGenerationJigsawArtsCrawler : JigsawArtsCrawler
{
    protected override async Task OnArtSceneLoadedAction()
    {
        await Async.Delay(0.5f);
        var manager = ContentGeneratorManager.AddToScene(CurrentArt);
        manager.EnableArtPreview();
        await Async.Delay(0.5f);
        manager.ApplyArtPreviewSettings();
        manager.CapturePreview();
    }
}
