namespace Orvane.Gameplays.Coloring;

/// <inheritdoc cref="IColoringPersistentProgressManagerCache"/>
[AutoRegister]
public sealed class ColoringPersistentProgressManagerCache : OrvaneObject, IColoringPersistentProgressManagerCache
{
    public LocalArtsCache? cache { get; set; }
}
