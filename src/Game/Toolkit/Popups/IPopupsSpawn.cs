namespace Orvane.Toolkit;

/// <summary>Where every feature finds the popup system.</summary>
public interface IPopupsSpawn
{
    IPopupSystem PopupSystem { get; }

    /// <inheritdoc cref="IPopupSystem.SetFader"/>
    void SetFader(Fader fader);
}
