namespace Orvane.Engine.Interface;

/// <summary>A row from left to right.</summary>
public sealed class HorizontalGroup : LineGroup
{
    private protected override int Along => 0;
}
