namespace Orvane.Engine.Interface;

/// <summary>A column, whose parts stand side by side on a wide screen.</summary>
public sealed class ColumnOrRow : LineGroup
{
    private protected override int Along => Screen.IsWide ? 0 : 1;
}
