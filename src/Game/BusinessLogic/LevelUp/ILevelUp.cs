using Orvane.Engine.Drawing;

namespace Orvane.BusinessLogic;

/// <summary>Opens the collections of each new level, and tells the player of them at a quiet moment.</summary>
public interface ILevelUp
{
    /// <param name="colors">Of the confetti; none leaves it its own.</param>
    /// <param name="tellsAll">Names what was opened since the last popup, however many levels that were, and not only by the last one.</param>
    /// <returns>Whether there was a level to tell of.</returns>
    Task<bool> TryDisplay(IReadOnlyList<Color> colors, bool tellsAll = false);

    /// <summary>Closes the popup and drops the request. Who awaits <see cref="TryDisplay"/> is cancelled.</summary>
    void CancelDialog();

    void RequestLevelUp();

    /// <summary>For the rest of this run.</summary>
    void SuppressLevelUp();
}
