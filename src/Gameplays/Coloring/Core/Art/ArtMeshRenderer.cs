using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Shows one mesh of the picture, and can let it appear.</summary>
public sealed class ArtMeshRenderer : PoolingObject<ArtMeshRenderer>
{
    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private MeshRenderer _meshRenderer = null!;
    private Material? _fadeMaterial;
    private Material? _material;
    private bool _isEmpty;

    /// <summary>Whether the end of a fade gives the mesh its own material back.</summary>
    public bool CanDestroy { get; set; } = true;

    public Mesh Mesh => _meshRenderer.Mesh!;

    public int Order { set => _meshRenderer.Order = value; }

    /// <summary>The colour of the first vertex.</summary>
    public Color Color => Mesh.Colors.IsEmpty ? Color.Clear : Mesh.Colors[0];

    /// <summary>While the mesh appears, it gets the material afterwards.</summary>
    public void SetMaterial(MaterialCopyType type)
    {
        _material = _materialsFactory.GetMaterialInstance(type);
        if (_fadeMaterial is null) _meshRenderer.SharedMaterial = _material;
    }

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
        if (_fadeMaterial is not null) return;

        _fadeMaterial = _materialsFactory.GetNewMaterial(MaterialCopyType.TimelapseShapeMaterial)!;
        _fadeMaterial.SetFloat("_TintFactor", _themesManager.GetFloatByPlacement(FloatType.GamePlayTintMaterial));
        _fadeMaterial.SetFloat("_Alpha", 0);
        _fadeMaterial.SetFloat("_ExtendVerticesValue", _materialsFactory.GetMaterialInstance(MaterialCopyType.ArtColoredShapesMaterial)!.GetFloat("_ExtendVerticesValue"));
        _meshRenderer.SharedMaterial = _fadeMaterial;
        Async.Run(() => Fade(_fadeMaterial, duration));
    }

    public void EndFadeIn()
    {
        if (_fadeMaterial is null) return;

        Async.CancelAll();
        if (!CanDestroy) return;

        _meshRenderer.SharedMaterial = _material;
        DestroyNow(_fadeMaterial);
        _fadeMaterial = null;
    }

    protected override void OnCreate()
    {
        // Copies are filled before they are first shown, and only what has woken is tidied up at the end.
        Node.SetActive(true);
        _meshRenderer = Get<MeshRenderer>()!;
        _meshRenderer.Mesh = new Mesh("Art");
        SetMaterial(MaterialCopyType.ArtLinesMaterial);
    }

    protected override void OnDestroyed()
    {
        DestroyNow(_fadeMaterial);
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

            material.SetFloat("_Alpha", 1);
        }
        catch (OperationCanceledException)
        {
            // The picture has gone on without it.
        }
    }
}
