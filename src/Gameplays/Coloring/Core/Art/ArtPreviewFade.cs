namespace Orvane.Gameplays.Coloring;

/// <summary>Lets the photograph of the picture fade as its animator says, and with it the pencils, which would lie half under the palette.</summary>
[UpdateOrder(100)]
public sealed class ArtPreviewFade : Behaviour
{
    [Field] private Group group = null!;
    [Field] private MeshRenderer photograph = null!;
    [Field] private SpriteRenderer pencils = null!;
    private float shown = 1;

    protected override void OnLateUpdate()
    {
        if (shown == group.Alpha) return;

        shown = group.Alpha;
        (photograph.Overrides ??= new MaterialValues()).SetColor("_Color", Color.White with { A = shown });
        pencils.Color = pencils.Color with { A = shown };
    }
}
