using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>The tints of a control in its states, and how long a change takes.</summary>
public sealed record Tints
{
    [Field] public Color Normal { get; init; } = Color.White;
    [Field] public Color Highlighted { get; init; } = Color.White;
    [Field] public Color Pressed { get; init; } = new(0.92f, 0.92f, 0.92f);
    [Field] public Color Selected { get; init; } = Color.White;
    [Field] public Color Disabled { get; init; } = new(1, 1, 1, 0.5f);
    [Field] public float Seconds { get; init; } = 0.1f;
}

/// <summary>Something that a player operates: it shows its state and reacts only while it is interactable.</summary>
public abstract class Control : Behaviour, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    private bool isInteractable = true;
    private bool isHovered;

    [Field]
    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            if (isInteractable == value) return;

            isInteractable = value;
            ShowState();
        }
    }

    /// <summary>The graphic that is tinted; that of the node unless it is set.</summary>
    [Field] public Graphic? Target { get; set; }

    [Field]
    public Tints Tints
    {
        get;
        set
        {
            field = value;
            if (HasNode && IsActiveAndEnabled) ShowState(atOnce: true);
        }
    } = new();

    /// <summary>The size of the node while it is pressed; 1 leaves it.</summary>
    [Field] public float PressedScale { get; set; } = 1;

    public bool IsPressed { get; private set; }

    /// <summary>Whether it reacts now: its own switch, its groups, and its graphic, which must be on.</summary>
    public bool CanReact => isInteractable && IsActiveAndEnabled && (TargetGraphic is not { } graphic || graphic.Enabled) && Group.AllowsInteraction(Node);

    /// <summary>Names the tween of the pressed size.</summary>
    internal object ScaleKey { get; } = new();

    private protected Graphic? TargetGraphic => Target != null ? Target : Get<Graphic>();

    public virtual void OnPointerDown(Press press)
    {
        if (!CanReact) return;

        IsPressed = true;
        ShowState();
    }

    public virtual void OnPointerUp(Press press)
    {
        if (!IsPressed) return;

        IsPressed = false;
        ShowState();
    }

    public void OnPointerEnter(Press press)
    {
        isHovered = true;
        ShowState();
    }

    public void OnPointerExit(Press press)
    {
        isHovered = false;
        ShowState();
    }

    protected override void OnEnabled() => ShowState(atOnce: true);

    protected override void OnDisabled()
    {
        IsPressed = isHovered = false;
        ShowState(atOnce: true);
    }

    private protected void ShowState(bool atOnce = false) => ControlLook.Show(this, TargetGraphic, State, atOnce);

    private Color State => !isInteractable ? Tints.Disabled
        : IsPressed ? Tints.Pressed
        : isHovered ? Tints.Highlighted
        : PointerInput.Selected == Node && Node != null ? Tints.Selected : Tints.Normal;
}
