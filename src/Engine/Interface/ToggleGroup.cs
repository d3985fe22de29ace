/*
 * Keeps the list of toggles that exclude each other. A toggle enters when it is enabled and leaves
 * when it is disabled, and it calls SwitchOthersOff itself after it has been switched on.
 */
namespace Orvane.Engine.Interface;

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup : Behaviour
{
    private readonly List<Toggle> toggles = [];

    /// <summary>Whether the toggle that is on can be switched off.</summary>
    [Field] public bool AllowsNone { get; set; }

    public Toggle? Chosen => toggles.Find(toggle => toggle.IsOn);

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle)) return;

        toggles.Add(toggle);
        // A toggle that joins while on wins over the one that was on before.
        if (toggle.IsOn) SwitchOthersOff(toggle, raise: true);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal bool HasOther(Toggle toggle) => toggles.Exists(other => other.IsOn && !ReferenceEquals(other, toggle));

    internal void SwitchOthersOff(Toggle toggle, bool raise)
    {
        // Goes by index because switching off raises Changed, whose handlers may add or remove
        // toggles; a foreach would then throw.
        for (var i = 0; i < toggles.Count; i++)
        {
            var other = toggles[i];
            if (ReferenceEquals(other, toggle) || !other.IsOn) continue;

            if (raise) other.IsOn = false;
            else other.SetSilently(false);
        }
    }
}
