/*
 * Plays the clue side of a gameplay by hand. Each button method flips its flag, raises the
 * matching event with the new value and then rewrites the labels. The two flags are independent of
 * each other, and using a clue changes neither.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

public sealed class DummyClueAvailability : OrvaneSceneObject, IClueAvailabilityProvider
{
    [Field] private Text _textIsAvailable = null!;
    [Field] private Text _textIsAvailableSoon = null!;
    private bool _clueAvailable;
    private bool _clueAvailableSoon;

    public OrvaneEventSource<bool> OnIsAvailableChanged { get; set; } = new();
    public OrvaneEventSource<bool> OnIsSoonAvailableChanged { get; set; } = new();

    /// <summary>
    /// Hides the Initialize of the base class, so it has to be called through this type, as
    /// DummyRunner does. It writes the labels but raises no event: listeners hear nothing before
    /// the first press.
    /// </summary>
    public new void Initialize() => RefreshLabels();

    public void OnIsAvailableChangedButton()
    {
        OnIsAvailableChanged.Invoke(_clueAvailable = !_clueAvailable);
        RefreshLabels();
    }

    public void OnIsAvailableSoonChangedButton()
    {
        OnIsSoonAvailableChanged.Invoke(_clueAvailableSoon = !_clueAvailableSoon);
        RefreshLabels();
    }

    private void RefreshLabels()
    {
        _textIsAvailable.Content = $"clue available: {_clueAvailable}";
        _textIsAvailableSoon.Content = $"clue available soon: {_clueAvailableSoon}";
    }
}

/// <summary>
/// Shows the time of use, so that a repeated clue can be told from the one before.
/// </summary>
public sealed class DummyClueUsage : OrvaneSceneObject, IClueUsage
{
    [Field] private Text _text = null!;

    public void UseClue() => _text.Content = $"last clue used: {GameTime.LocalNow:HH:mm:ss}";
}
