namespace Orvane.Gameplays.GridPainting;

/// <summary>For a table without tools.</summary>
public sealed class DisabledPropAligner : PropAlignerBehaviour
{
    public override void Align(Cell dims) { }
}
