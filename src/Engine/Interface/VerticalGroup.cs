namespace Orvane.Engine.Interface;

/// <summary>A column from the top down.</summary>
public sealed class VerticalGroup : LineGroup
{
    private protected override int Along => 1;
}
