namespace Orvane.Gameplays.Coloring;

/// <summary>Holds the <see cref="LocalArtsCache"/> while arts come and go.</summary>
public interface IColoringPersistentProgressManagerCache
{
    /// <summary>None until the first art is opened.</summary>
    LocalArtsCache? cache { get; set; }
}

/// <inheritdoc cref="IColoringPersistentProgressManagerCache"/>
[AutoRegister]
public sealed class ColoringPersistentProgressManagerCache : OrvaneObject, IColoringPersistentProgressManagerCache
{
    public LocalArtsCache? cache { get; set; }
}
