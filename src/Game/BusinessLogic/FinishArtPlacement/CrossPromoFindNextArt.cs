using System.Diagnostics;
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Where the next art was found. The names are reported.</summary>
public enum NextArtSource
{
    NextFromDaily = 0,
    Daily = 1,
    NextFromMainContent = 2,
    MainContent = 3,
}

public sealed record NextArtWithSource(IPlayableContentItem? NextArt, NextArtSource Source);

/// <summary>Chooses the next art. A search that fails gives none.</summary>
public class CrossPromoFindNextArt : OrvaneObject
{
    [AutoDispose] private readonly NextArtAlgorithmDefault _algorithmDefault = new();

    public NextArtWithSource? PickNextArt(IPlayableContentItem currentArt)
    {
        var start = Stopwatch.GetTimestamp();
        try
        {
            return _algorithmDefault.PickNextArt(currentArt);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            return null;
        }
        finally
        {
            OVL.Info($"Picking next art took: {Stopwatch.GetElapsedTime(start).TotalSeconds}");
        }
    }
}
