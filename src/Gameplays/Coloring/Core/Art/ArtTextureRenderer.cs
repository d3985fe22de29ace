using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Takes photographs of the picture. Seen from afar the picture is such a photograph, which costs one quad a frame; others
/// show the menu how far the art is, and travel to friends.
/// </summary>
public sealed class ArtTextureRenderer : OrvaneSceneObject, IShareTextureProvider
{
    private const float PreviewShareOfScreen = 0.85f;

    // As wide as the lines in the previews of untouched pictures, which lie beside these in the menu.
    private const float NormalLines = 0.8f;
    private const float MiniLines = 1.65f;

    [Field] private ViewCamera backgroundRenderCamera = null!;
    [Field] private MeshRenderer backgroundRenderer = null!;

    /// <summary>The colour of lines in shared pictures, whatever the theme.</summary>
    [Field] private Color previewsLinesColor = new Rgba(57, 47, 54);

    /// <summary>What is seen of it around them.</summary>
    [Field] private Color tableOfSharedPicture = new Rgba(232, 223, 212);

    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;
    private ArtMaterialsSetup artMaterialsSetup = null!;
    private ArtRenderer artRenderer = null!;
    private SVGImageLinesRenderer linesRenderer = null!;
    private SVGImageShapesRenderer shapesRenderer = null!;
    private SVGImageSpotsRenderer spotsRenderer = null!;
    private RenderTarget? renderTexture;
    private RenderTarget? previewRenderTexture;
    private Texture? textureToShare;
    private Vector3 oldPosition;
    private float oldSize;
    private int previewTextureWidth;
    private int previewTextureHeight;

    public enum PreviewEditorType { Empty = 0, Colored = 1, LinesOnly = 2 }

    public Vector2 Size { get; private set; }
    public ViewCamera Photographer => backgroundRenderCamera;
    public RenderTarget? BackgroundTexture => renderTexture;
    public SVGImageLinesRenderer LinesRenderer => linesRenderer;
    public SVGImageShapesRenderer ShapesRenderer => shapesRenderer;
    public SVGImageSpotsRenderer SpotsRenderer => spotsRenderer;

    private RenderTarget PreviewTarget => previewRenderTexture ?? throw new InvalidOperationException("A capture needs its size first.");

    public void Initialize(
        Bounds meshBounds, ArtMaterialsSetup artMaterialsSetup, ArtRenderer artRenderer, SVGImageLinesRenderer linesRenderer, SVGImageShapesRenderer shapesRenderer,
        SVGImageSpotsRenderer spotsRenderer)
    {
        (this.artMaterialsSetup, this.artRenderer) = (artMaterialsSetup, artRenderer);
        (this.linesRenderer, this.shapesRenderer, this.spotsRenderer) = (linesRenderer, shapesRenderer, spotsRenderer);
        var width = Math.Min(Screen.Width, Screen.Height);
        Size = new Vector2(width, (int)(width * (meshBounds.Size.Y / meshBounds.Size.X)));
        // Windows may be far smaller than the screen that the game believes in.
        renderTexture = new RenderTarget((int)Size.X, Math.Max(1, (int)Size.Y), mipmaps: true) { Name = "bgRenderTexture", Filter = Filter.Trilinear };
        backgroundRenderCamera.Size = meshBounds.Extents.Y;
        backgroundRenderCamera.Node.Position = meshBounds.Center with { Z = -10 };
        backgroundRenderCamera.Target = renderTexture;
        backgroundRenderer.Node.Position = meshBounds.Center with { Z = -9 };
        backgroundRenderer.Node.LocalScale = meshBounds.Size with { Z = 1 };
        backgroundRenderer.SharedMaterial = _materialsFactory.GetMaterialInstance(MaterialCopyType.ArtTextureMaterial);
        RenderGameplayRect(new Rect(Vector2.Zero, Size));
    }

    /// <summary>Photographs the picture as it is seen from afar.</summary>
    /// <param name="normalizedRect">What has changed, as shares of the picture; the photograph always shows all of it.</param>
    public void Refresh(Rect normalizedRect)
    {
        const float margin = 0.01f;
        RenderGameplayRect(new Rect(
            Math.Clamp(normalizedRect.X - margin, 0, 1) * Size.X, Math.Clamp(normalizedRect.Y - margin, 0, 1) * Size.Y,
            Math.Clamp(normalizedRect.Width + margin, 0, 1) * Size.X, Math.Clamp(normalizedRect.Height + margin, 0, 1) * Size.Y));
    }

    public void RenderGameplayRect(Rect pixels)
    {
        if ((int)pixels.Width <= 0 || (int)pixels.Height <= 0 || renderTexture == null) return;

        Photograph(renderTexture, 1, () => shapesRenderer.TurnOnTintedMode(onlyNotCompletedShapes: true));
        _materialsFactory.GetMaterialInstance(MaterialCopyType.ArtTextureMaterial)!.MainTexture = renderTexture;
    }

    /// <summary>Maps of what is coloured, for large tiles of the menu and for small ones, which need thicker lines.</summary>
    public (Texture Normal, Texture Mini) GetTexturesToSaveOnDisk()
    {
        var side = (int)(Math.Min(Screen.Width, Screen.Height) * PreviewShareOfScreen);
        return (Capture(NormalLines), Capture(MiniLines));

        Texture Capture(float linesScaler)
        {
            SetPreviewTextureResolution(side, side);
            return CaptureGameplayPreview(centered: false, linesScaler);
        }
    }

    /// <summary>The size of the next capture.</summary>
    public void SetPreviewTextureResolution(int width, int height)
    {
        ReleasePreviewRenderTexture();
        previewRenderTexture = RenderTarget.Borrow(width, height, hasDepth: true);
    }

    /// <summary>Until the next capture the camera has the proportions of that.</summary>
    public void EnablePreviewTexture() => backgroundRenderCamera.Target = PreviewTarget;

    /// <summary>Finished areas green, open ones red, lines blue.</summary>
    public Texture CaptureGameplayPreview(bool centered, float linesScaler)
    {
        var target = PreviewTarget;
        if (!centered) ApplyArtPreviewCameraSettings();
        Photograph(target, linesScaler, () =>
        {
            shapesRenderer.TurnOnRGBMode();
            spotsRenderer.TurnOnRGBMode();
            linesRenderer.TurnOnRGBMode();
        });
        spotsRenderer.TurnOnNormalMode();
        linesRenderer.SetOriginalColor();
        artRenderer.RestoreMeshes();
        if (!centered) ApplyOldPreviewCameraSettings();
        return TakePreview("GameplayPreviewTexture", PixelFormat.Rgb8);
    }

    public void SetupGameplayCamera(ViewCamera gameplayCamera, float renderTextureWidth, float renderTextureHeight) =>
        (previewTextureWidth, previewTextureHeight) = ((int)MathF.Round(renderTextureWidth), (int)MathF.Round(renderTextureHeight));

    public async Task<Texture> GetTextureToShare()
    {
        if (textureToShare != null) return textureToShare;

        using var frames = CreateUseCase<IShareArtTextureProvider>();
        var plain = RenderSharePreview();
        try
        {
            // Only the framed picture is kept: after a failure the next share tries again.
            textureToShare = await Async.WaitFor(frames.AddFrameToTexture(plain));
        }
        finally
        {
            if (textureToShare != plain) DestroyNow(plain);
        }

        return textureToShare;
    }

    /// <summary>For content tools: the picture without paint, in all its colours, or its lines alone.</summary>
    public Texture CapturePreviewEditor(PreviewEditorType type, float linesScaler, bool containsAlphaChannel)
    {
        var usualGround = backgroundRenderCamera.Background;
        if (!containsAlphaChannel) backgroundRenderCamera.Background = Color.White;
        Photograph(PreviewTarget, linesScaler, () =>
        {
            linesRenderer.SetColor(type == PreviewEditorType.LinesOnly ? new Rgba(26, 26, 26) : previewsLinesColor);
            if (type != PreviewEditorType.Colored) spotsRenderer.DeactivateMeshes();
            if (type == PreviewEditorType.LinesOnly) shapesRenderer.DeactivateMeshes();
            else if (type == PreviewEditorType.Empty) shapesRenderer.TurnOnTintedMode(onlyNotCompletedShapes: false);
            else
            {
                shapesRenderer.TurnOnColoredMode();
                linesRenderer.DeactivateMeshes();
            }
        });
        linesRenderer.SetOriginalColor();
        artRenderer.RestoreMeshes();
        backgroundRenderCamera.Background = usualGround;
        return TakePreview($"{type} preview", containsAlphaChannel ? PixelFormat.Rgba8 : PixelFormat.Rgb8);
    }

    public void ApplyArtPreviewCameraSettings()
    {
        (oldPosition, oldSize) = (backgroundRenderCamera.Node.Position, backgroundRenderCamera.Size);
        backgroundRenderCamera.Node.Position = new Vector3(ArtMetaData.artPreviewPosition, oldPosition.Z);
        backgroundRenderCamera.Size = ArtMetaData.artPreviewSize;
    }

    public void ApplyOldPreviewCameraSettings() => (backgroundRenderCamera.Node.Position, backgroundRenderCamera.Size) = (oldPosition, oldSize);

    public void FitCameraToArt() => FitCamera((Math.Min(ArtMetaData.artSize.X, ArtMetaData.artSize.Y) - 15) / 2);

    /// <summary>A cover is 2.5 times as wide as high, and must not reach beyond the picture's sides.</summary>
    public void FitCameraToCollection() => FitCamera((Math.Min(ArtMetaData.artSize.X / 2.47f, ArtMetaData.artSize.Y / 2.02f) - 15) * 0.5f);

    public void BeforeUnload()
    {
        ReleasePreviewRenderTexture();
        backgroundRenderCamera.Target = null;
        DestroyNow(renderTexture);
        DestroyNow(textureToShare);
        (renderTexture, textureToShare) = (null, null);
    }

    private Texture RenderSharePreview()
    {
        // Only what is made smaller has smooth edges.
        var large = new RenderTarget(2 * previewTextureWidth, 2 * previewTextureHeight);
        var target = RenderTarget.Borrow(previewTextureWidth, previewTextureHeight);
        var (place, size, ground) = (backgroundRenderCamera.Node.Position, backgroundRenderCamera.Size, backgroundRenderCamera.Background);
        FitCameraToShareFrame();
        backgroundRenderCamera.Background = tableOfSharedPicture;
        linesRenderer.SetColor(previewsLinesColor);
        // In the middle of the replay some are still appearing, and would stay pale in the picture. It goes on with those that have come.
        var shown = shapesRenderer.GetActiveRenderers();
        shapesRenderer.DeactivateMeshes();
        Photograph(large, 1, () => shapesRenderer.TurnOnTintedMode(onlyNotCompletedShapes: true));
        shapesRenderer.ActivateMeshes(shown);
        Passes.Copy(large, target);
        linesRenderer.SetOriginalColor();
        (backgroundRenderCamera.Node.Position, backgroundRenderCamera.Size, backgroundRenderCamera.Background) = (place, size, ground);
        var picture = Take(target, "ShareTexture", PixelFormat.Rgb8);
        RenderTarget.GiveBack(target);
        DestroyNow(large);
        return picture;
    }

    private Texture TakePreview(string name, PixelFormat format)
    {
        var picture = Take(PreviewTarget, name, format);
        ReleasePreviewRenderTexture();
        return picture;
    }

    private void ReleasePreviewRenderTexture()
    {
        if (previewRenderTexture == null) return;

        backgroundRenderCamera.Target = renderTexture;
        RenderTarget.GiveBack(previewRenderTexture);
        previewRenderTexture = null;
    }

    private void FitCamera(float size)
    {
        backgroundRenderCamera.Size = size;
        backgroundRenderCamera.Node.Position = new Vector3(ArtMetaData.artSize.X / 2, -ArtMetaData.artSize.Y / 2, -10);
    }

    /// <summary>The whole picture, and a little of the table around it.</summary>
    private void FitCameraToShareFrame()
    {
        const float table = 0.03f;
        var (art, window) = (ArtMetaData.artSize, ShareArtTextureProvider.Window);
        var seen = Math.Max(art.X / (window.Width - 2 * table), art.Y / (window.Height - 2 * table));
        FitCamera(seen / 2);
        backgroundRenderCamera.Node.Position -= new Vector3((window.Center - new Vector2(0.5f)) * seen, 0);
    }

    /// <summary>Renders all meshes once, dressed for the occasion.</summary>
    private void Photograph(RenderTarget target, float linesScaler, Action dress)
    {
        artMaterialsSetup.TurnOnTextureRenderMode(ArtMetaData.artPreviewSize, linesScaler);
        backgroundRenderer.Enabled = false;
        linesRenderer.ActivateMeshes();
        spotsRenderer.ActivateMeshes();
        shapesRenderer.ActivateMeshes();
        dress();
        var usual = backgroundRenderCamera.Target;
        backgroundRenderCamera.Target = target;
        backgroundRenderCamera.Render();
        backgroundRenderCamera.Target = usual;
        shapesRenderer.TurnOnNormalMode();
        artMaterialsSetup.TurnOffTextureRenderMode();
        backgroundRenderer.Enabled = true;
        artRenderer.RestoreMeshes();
    }

    private static Texture Take(RenderTarget target, string name, PixelFormat format)
    {
        var texture = new TextureMethods().CreateTexture2DFromRenderTexture(target, new Rect(0, 0, target.Width, target.Height), mipmap: false, format);
        texture.Name = name;
        return texture;
    }
}
