using Orvane.Commons.Pools;
using Orvane.Framework.Materials;
using Orvane.Framework.Theme;

namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Art;

/// <summary>Shows one mesh of the picture, and can let it appear.</summary>
public sealed class ArtMeshRenderer : PoolingObject<ArtMeshRenderer>
{
    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private MeshRenderer _meshRenderer = null!;
    private Material? _oldMaterial;
    private bool _isEmpty;
    private bool _isFaded;

    /// <summary>Whether the end of a fade gives the mesh its own material back.</summary>
    public bool CanDestroy { get; set; } = true;

    public Mesh Mesh => _meshRenderer.Mesh!;

    public int Order { set => _meshRenderer.Order = value; }

    /// <summary>The colour of the first vertex.</summary>
    public Color Color => Mesh.Colors.IsEmpty ? Color.Clear : Mesh.Colors[0];

    public void SetMaterial(MaterialCopyType type) => _meshRenderer.SharedMaterial = _materialsFactory.GetMaterialInstance(type);

    /// <summary>Without content the mesh becomes empty and is not shown.</summary>
    public void RefreshMesh(MeshContructor? meshContructor)
    {
        if (meshContructor is not null)
        {
            meshContructor.ContructMesh(Mesh);
            return;
        }

        _isEmpty = true;
        Deactivate();
        Mesh.Clear();
    }

    /// <summary>Shows or hides the mesh when its first triangles came or its last ones went.</summary>
    public void RefreshState()
    {
        var isEmpty = Mesh.VertexCount == 0;
        if (isEmpty == _isEmpty) return;

        _isEmpty = isEmpty;
        if (isEmpty) Deactivate();
        else Activate();
    }

    public void Activate()
    {
        if (!_isEmpty) Node.SetActive(true);
    }

    public void Deactivate()
    {
        Node.SetActive(false);
        EndFadeIn();
    }

    /// <summary>Each vertex keeps its own alpha.</summary>
    public void SetColorWithoutAlpha(Rgba color)
    {
        if (Mesh.VertexCount == 0) return;

        foreach (ref var vertex in Mesh.EditColors()) vertex = color with { A = vertex.A };
    }

    public void FadeIn(float duration)
    {
        if (_isFaded) return;

        _oldMaterial = _meshRenderer.SharedMaterial;
        var material = _materialsFactory.GetNewMaterial(MaterialCopyType.TimelapseShapeMaterial)!;
        material.SetFloat("_TintFactor", _themesManager.GetFloatByPlacement(FloatType.GamePlayTintMaterial));
        material.SetFloat("_Alpha", 0);
        _meshRenderer.SharedMaterial = material;
        _isFaded = true;
        Async.Run(() => Fade(material, duration));
    }

    public void EndFadeIn()
    {
        if (!_isFaded) return;

        Async.CancelAll();
        if (!CanDestroy) return;

        DestroyNow(_meshRenderer.SharedMaterial);
        _meshRenderer.SharedMaterial = _oldMaterial;
        _isFaded = false;
    }

    protected override void OnCreate()
    {
        // Copies are filled before they are shown, some are never shown, and only what has woken is released with its scene.
        Node.SetActive(true);
        _meshRenderer = Get<MeshRenderer>()!;
        _meshRenderer.Mesh = new Mesh("Art");
        SetMaterial(MaterialCopyType.ArtLinesMaterial);
    }

    protected override void OnDestroyed()
    {
        if (_isFaded) DestroyNow(_meshRenderer.SharedMaterial);
        DestroyNow(_meshRenderer.Mesh);
        base.OnDestroyed();
    }

    private async Task Fade(Material material, float duration)
    {
        try
        {
            for (var phase = 0f; phase < 1; phase += GameTime.Delta / duration)
            {
                material.SetFloat("_Alpha", phase);
                await Async.Yield();
            }
        }
        catch (OperationCanceledException)
        {
            // The picture has gone on without it.
        }
    }
}
