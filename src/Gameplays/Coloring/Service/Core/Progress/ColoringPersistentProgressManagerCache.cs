/*
 * Keeps one reference to a local arts cache, null until a caller sets it.
 */
namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Progress;

/// <inheritdoc cref="IColoringPersistentProgressManagerCache"/>
[AutoRegister]
public sealed class ColoringPersistentProgressManagerCache : OrvaneObject, IColoringPersistentProgressManagerCache
{
    public LocalArtsCache? cache { get; set; }
}
