using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Platform;

/// <summary>
/// One of the phone's own screens: a slate sheet that rises above the game and keeps pointer and keys from it. Its template
/// uses "Prefabs/Phone/Sheet" and fills "Panel/Body". There is one at a time; Escape, the cross and a click beside it close it.
/// </summary>
public sealed class PhoneSheet : Behaviour
{
    private const float RiseSeconds = 0.25f;
    private const float Margin = 24;

    /// <summary>The second half of a double click must not close the sheet that the first half has opened.</summary>
    private const float DeafSeconds = 0.4f;

    private static PhoneSheet? current;

    [Field] private Group shade = null!;
    [Field] private Rectangle panel = null!;
    [Field] private Group controls = null!;
    private float risen;
    private float age;

    /// <summary>Raised once, as soon as it begins to leave, for whatever reason.</summary>
    public event Action? Closed;

    public bool IsClosing { get; private set; }

    /// <returns>The component of the template that fills the sheet.</returns>
    public static T Show<T>(string template) where T : Component
    {
        if (current != null) current.Close();

        var node = Assets.Load<Template>(template)!.Instantiate();
        Scenes.Keep(node);
        current = node.Get<PhoneSheet>()!;
        Input.SystemKeys = current.Press;
        return node.Get<T>()!;
    }

    public void Close()
    {
        if (IsClosing) return;

        IsClosing = true;
        controls.BlocksInput = false;
        if (current == this) (current, Input.SystemKeys) = (null, null);
        Closed?.Invoke();
    }

    /// <summary>What the player does to get rid of it.</summary>
    public void Dismiss()
    {
        if (age >= DeafSeconds) Close();
    }

    protected override void OnUpdate()
    {
        var step = Math.Min(GameTime.UnscaledDelta, 0.05f);
        age += step;
        risen = Math.Clamp(risen + (IsClosing ? -step : step) / RiseSeconds, 0, 1);
        shade.Alpha = 1 - MathF.Pow(1 - risen, 3);
        panel.AnchoredPosition = panel.AnchoredPosition with { Y = float.Lerp(-panel.Size.Y - Margin, Margin, shade.Alpha) };
        if (!IsClosing) controls.BlocksInput = age >= DeafSeconds;
        else if (risen == 0) Destroy(Node);
    }

    protected override void OnDestroyed()
    {
        if (current == this) (current, Input.SystemKeys) = (null, null);
    }

    private void Press(Key key)
    {
        if (key == Key.Escape) Close();
    }
}
