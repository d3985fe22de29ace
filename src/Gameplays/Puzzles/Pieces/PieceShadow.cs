namespace Orvane.Gameplays.Puzzles;

/// <summary>The soft shadow of a loose piece, as its child: tight while the piece lies, and farther off the higher it is held.</summary>
public sealed class PieceShadow : Behaviour
{
    private const float HeldHeight = 0.05f, ShadowOpacity = 0.25f;

    // A projector floats 0.02 above its ground, over the pieces that lie. A piece that lies itself needs it underneath.
    private const float ProjectorHeight = 0.02f, LowGround = -0.019f;

    private static readonly Vector3 LyingOffset = new(0.003f, 0, -0.005f), HeldOffset = new(0.012f, 0, -0.01f);

    [Field] private Projector projector = null!;

    /// <summary>How high the ground lies, in the world.</summary>
    public float Ground { get; set; }

    public void Activate(RenderTextureWithScale picture)
    {
        (projector.Texture, projector.Opacity, projector.Enabled) = (picture.RenderTexture, ShadowOpacity, true);
        Node.LocalScale = picture.Scale.AtHeight(1);
        OnLateUpdate();
    }

    protected override void OnLateUpdate()
    {
        var height = Node.Position.Y - Ground;
        Node.LocalPosition = Vector3.Lerp(LyingOffset, HeldOffset, Math.Clamp(height / HeldHeight, 0, 1));
        projector.Ground = Ground + (height >= ProjectorHeight ? 0 : LowGround + Math.Min(height, 0));
    }
}
