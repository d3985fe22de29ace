using Orvane.Engine.Interface;

namespace Orvane.Content;

/// <summary>Loads the previews that a popup shows, and lets go of them with it.</summary>
public sealed class PopupPreviews : OrvaneObject
{
    [Inject] private readonly IPreviewProvidersFactory _providers = null!;

    private readonly List<IResourceHandler> _handlers = [];
    private readonly List<ArtPreviewSetup> _artPreviewsSetup = [];

    /// <summary>A preview that fails to load leaves the image as it is.</summary>
    public void Show(IPlayableContentItem art, bool asFinished, RawImage image, Action onShown) => Async.Run(
        async () =>
        {
            using var provider = _providers.GetPreviewProvider(art);
            var request = asFinished ? provider.GetFinishedPreview(TextureSize.Normal, TaskPriority.High) : provider.GetPreview(TextureSize.Normal, TaskPriority.High);
            _handlers.Add(request.ResourceHandler);
            if (await Async.WaitFor(request.Promise) is not { Success: true, loadedObject: { } setup }) return;

            setup.Apply(image, skipTheme: false);
            _artPreviewsSetup.Add(setup);
            onShown();
        },
        allowMultipleInvocations: true);

    protected override void OnDispose()
    {
        base.OnDispose();
        foreach (var setup in _artPreviewsSetup) setup.Clear();
        foreach (var handler in _handlers.Where(handler => !handler.WasReleased)) handler.Release();
    }
}
