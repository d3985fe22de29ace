namespace Orvane.Engine.Interface;

/// <summary>Is on or off, and changes with a tap.</summary>
public sealed class Toggle : Control, IPointerClick
{
    private bool isOn;
    private ToggleGroup? group;

    [Field]
    public bool IsOn
    {
        get => isOn;
        set => Set(value, raise: true);
    }

    /// <summary>Shown only while the toggle is on.</summary>
    [Field] public Node? Mark { get; set; }

    [Field]
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Remove(this);
            group = value;
            if (IsActiveAndEnabled) group?.Add(this);
        }
    }

    [Field] public Signal<bool> Changed { get; } = new();

    /// <summary>Switches without raising the change; the others of a group still follow.</summary>
    public void SetSilently(bool value) => Set(value, raise: false);

    public void OnPointerClick(Press press)
    {
        if (CanReact) IsOn = !isOn;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        group?.Add(this);
        ShowMark();
    }

    protected override void OnDisabled()
    {
        group?.Remove(this);
        base.OnDisabled();
    }

    private void Set(bool value, bool raise)
    {
        if (isOn == value) return;
        // The last one that is on stays on, and nothing is raised.
        if (!value && group is { AllowsNone: false } && group != null && IsActiveAndEnabled && !group.HasOther(this)) return;

        isOn = value;
        ShowMark();
        if (value && group != null && IsActiveAndEnabled) group.SwitchOthersOff(this, raise);
        if (raise) Changed.Invoke(value);
    }

    private void ShowMark()
    {
        if (Mark != null) Mark.SetActive(isOn);
    }
}
