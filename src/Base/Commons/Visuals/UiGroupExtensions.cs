using Orvane.Engine.Interface;

namespace Orvane.Commons;

/// <summary>When a faded group still takes input.</summary>
public enum InputWorkingWhenAlpha
{
    EqualToOne = 0,
    GreaterThanZero = 1,
}

public static class UiGroupExtensions
{
    public static void SetClickable(this Group group, bool value) => group.IsInteractable = group.BlocksInput = value;

    public static void SetAlpha(this Group group, float alpha) => group.Alpha = alpha;

    public static void SetAlphaAndClickable(
        this Group group, float alpha, InputWorkingWhenAlpha rule = InputWorkingWhenAlpha.EqualToOne)
    {
        group.SetAlpha(alpha);
        group.SetClickable(IsInputWorking(alpha, rule));
    }

    public static void SetAlphaAndActive(
        this Group group, float alpha, InputWorkingWhenAlpha rule = InputWorkingWhenAlpha.EqualToOne)
    {
        group.SetAlpha(alpha);
        group.Node.SetActive(IsInputWorking(alpha, rule));
    }

    private static bool IsInputWorking(float alpha, InputWorkingWhenAlpha rule) => rule switch
    {
        InputWorkingWhenAlpha.GreaterThanZero => alpha > 0,
        InputWorkingWhenAlpha.EqualToOne => MathMethods.Approximately(alpha, 1),
        _ => throw new UnexpectedEnumValueException<InputWorkingWhenAlpha>(rule),
    };
}
