using System.Numerics;

namespace Orvane.ArtScene.ExpBonus;

/// <summary>What the player sees of the experience bonus. All dates are UTC.</summary>
public interface IView
{
    /// <summary>False while one of its popups is open.</summary>
    OrvaneEventSource<bool> OnFocusInGameplay { get; set; }

    void RestoreView(bool isEnabledOnStart, DateTime endDate);
    void StartView(Vector2 touchPosition);
    void StopView();
}
