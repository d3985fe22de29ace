using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Platform;

/// <summary>
/// What the computer around the game would show: a popup above all others, which keeps pointer and keys from them. Its template
/// uses "Prefabs/Phone/Sheet" and fills "Panel/Body". There is one at a time; Escape, the cross and a click beside it close it,
/// and Enter presses its coloured button.
/// </summary>
public sealed class PhoneSheet : OrvaneSceneObject
{
    private const float ComeSeconds = 0.3f;
    private const float LeaveSeconds = 0.15f;
    private const float SmallestScale = 0.4f;

    /// <summary>The second half of a double click must not close the sheet that the first half has opened.</summary>
    private const float DeafSeconds = 0.4f;

    private static PhoneSheet? current;

    [Field] private Group shade = null!;
    [Field] private Group panel = null!;
    private float presence;
    private float age;

    /// <summary>Raised once, as soon as it begins to leave, for whatever reason.</summary>
    public event Action? Closed;

    public bool IsClosing { get; private set; }

    /// <returns>The component of the template that fills the sheet.</returns>
    public static T Show<T>(string template) where T : Component
    {
        if (current != null) current.Close();

        current = PlatformViews.Open<PhoneSheet>(template);
        Input.SystemKeys = current.Press;
        return current.Node.Get<T>()!;
    }

    public void Close()
    {
        if (IsClosing) return;

        IsClosing = true;
        panel.BlocksInput = false;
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
        presence = Math.Clamp(presence + (IsClosing ? -step / LeaveSeconds : step / ComeSeconds), 0, 1);
        shade.Alpha = panel.Alpha = 1 - MathF.Pow(1 - presence, 3);
        panel.Node.LocalScale = Vector3.One * float.Lerp(SmallestScale, 1, panel.Alpha);
        if (!IsClosing) panel.BlocksInput = age >= DeafSeconds;
        else if (presence == 0) Destroy(Node);
    }

    protected override void OnDestroyed()
    {
        if (current == this) (current, Input.SystemKeys) = (null, null);
        base.OnDestroyed();
    }

    private void Press(Key key)
    {
        if (key == Key.Escape) Close();
        else if (key == Key.Enter) EnterKey.PressAnswer(Node);
    }
}
