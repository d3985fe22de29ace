namespace Orvane.Configuration;

/// <summary>The package format of a build's arts.</summary>
public enum ContentFormatType
{
    Coloring = 0,
    Jigsaw = 1,
    Diamond = 2,
}
