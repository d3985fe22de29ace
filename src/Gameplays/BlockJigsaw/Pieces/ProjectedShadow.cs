namespace Orvane.Gameplays.BlockJigsaw;

public interface IProjectedShadowBuilder : IDisposable
{
    /// <returns>The shadow, a child of the target.</returns>
    Node AttachShadow(Node target);
}

[AutoRegisterUseCase]
public sealed class ProjectedShadowBuilder : OrvaneUseCase, IProjectedShadowBuilder
{
    public Node AttachShadow(Node target)
    {
        var shadow = PuzzleAssets.Load<Template>(nameof(ProjectedShadow)).Instantiate(target);
        shadow.Add<ProjectedShadow>().Initialize(target);
        return shadow;
    }
}

/// <summary>Gives the shadow of a block a picture of its own, which goes with it.</summary>
public sealed class ProjectedShadow : OrvaneSceneObject
{
    [AutoDispose] private IShadowTextureRenderer? _shadowTextureRenderer;
    private Node _castingObject = null!;

    public void Initialize(Node castingObject) => _castingObject = castingObject;

    /// <summary>Pieces of a saved game are placed before this, and never need a picture.</summary>
    protected override void OnStart()
    {
        base.OnStart();
        _shadowTextureRenderer = CreateUseCase<IShadowTextureRenderer>();
        Get<PieceShadow>()!.Activate(TakePicture());
        Renderer.Renewed += TakeAnew;
    }

    protected override void OnDestroyed()
    {
        Renderer.Renewed -= TakeAnew;
        base.OnDestroyed();
    }

    private void TakeAnew() => TakePicture();

    /// <summary>Of the block in its own size: beside a board that was zoomed into, it is smaller for now.</summary>
    private RenderTextureWithScale TakePicture()
    {
        var scale = _castingObject.LocalScale;
        _castingObject.LocalScale = Vector3.One;
        var picture = _shadowTextureRenderer!.Render(_castingObject, SilhouetteRenderer.TargetTextureSize);
        _castingObject.LocalScale = scale;
        return picture;
    }
}

public interface IShadowTextureRenderer : IDisposable
{
    RenderTextureWithScale Render(Node piece, int textureTargetSize);
}

/// <summary>Owns a camera and a texture.</summary>
[AutoRegisterUseCase]
public sealed class ShadowRenderer : OrvaneUseCase, IShadowTextureRenderer
{
    [AutoDispose] private readonly SilhouetteRenderer silhouette;

    public ShadowRenderer()
    {
        using var sizes = CreateUseCase<IShadowTextureSizeProvider>();
        silhouette = new SilhouetteRenderer(PuzzleAssets.Instantiate<Camera>("ShadowRendererCamera"), sizes.GetSize());
    }

    public RenderTextureWithScale Render(Node piece, int textureTargetSize) => silhouette.Render(piece, textureTargetSize);
}

public interface IShadowTextureSizeProvider : IDisposable
{
    /// <summary>The part of the board that every piece fits into.</summary>
    Vector2 GetSize();
}

[AutoRegisterUseCase]
public sealed class PuzzlePieceShadowTextureSizeProvider : OrvaneUseCase, IShadowTextureSizeProvider
{
    public Vector2 GetSize() => GetDependency<IPuzzleContentStatsProvider>().GetMaximumBoundingBox();
}
