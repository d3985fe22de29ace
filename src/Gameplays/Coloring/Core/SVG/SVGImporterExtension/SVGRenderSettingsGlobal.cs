namespace Orvane.Gameplays.Coloring;

/// <summary>The ways in which the content tools read pictures. On a player's phone both are always off.</summary>
public static class SVGRenderSettingsGlobal
{
    private static bool _importing;
    private static bool _conversion;

    /// <summary>Every element is drawn as it is written: none is left out, hidden or fitted to its neighbours.</summary>
    public static bool Importing
    {
        get => _importing && !IsOnPhone;
        set => _importing = value;
    }

    /// <summary>Spots keep their corners, elements keep their triangles, and a renderer reads its text anew each time.</summary>
    public static bool Conversion
    {
        get => _conversion && !IsOnPhone;
        set => _conversion = value;
    }

    private static bool IsOnPhone => PlatformRecognition.IsMobile && !Device.IsEditor;
}
