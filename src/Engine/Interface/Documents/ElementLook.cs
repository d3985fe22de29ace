using System.Globalization;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

internal enum Place { Start, Center, End, Stretch, Between }

/// <summary>All that style rules say about one element. Text values pass on to the elements inside.</summary>
internal sealed class ElementLook
{
    private static readonly Dictionary<string, Action<ElementLook, string>> Setters = new()
    {
        ["width"] = (look, text) => look.Width = Length.Read(text),
        ["height"] = (look, text) => look.Height = Length.Read(text),
        ["min-width"] = (look, text) => look.MinimumWidth = Length.Read(text),
        ["min-height"] = (look, text) => look.MinimumHeight = Length.Read(text),
        ["max-width"] = (look, text) => look.MaximumWidth = Length.Read(text),
        ["margin"] = (look, text) => look.Margin = Sides(text),
        ["padding"] = (look, text) => look.Padding = Sides(text),
        ["left"] = (look, text) => look.Left = Length.Read(text),
        ["top"] = (look, text) => look.Top = Length.Read(text),
        ["right"] = (look, text) => look.Right = Length.Read(text),
        ["bottom"] = (look, text) => look.Bottom = Length.Read(text),
        ["position"] = (look, text) => look.IsFree = One(text, "relative", "absolute") == 1,
        ["direction"] = (look, text) => look.IsRow = One(text, "column", "row") == 1,
        ["gap"] = (look, text) => look.Gap = Number(text),
        ["justify"] = (look, text) => look.Along = Enum.Parse<Place>(text, ignoreCase: true),
        ["align"] = (look, text) => look.Across = Enum.Parse<Place>(text, ignoreCase: true),
        ["align-self"] = (look, text) => look.OwnAcross = Enum.Parse<Place>(text, ignoreCase: true),
        ["grow"] = (look, text) => look.Grow = Number(text),
        ["display"] = (look, text) => look.IsShown = One(text, "none", "flex") == 1,
        ["opacity"] = (look, text) => look.Opacity = Number(text),
        ["scale"] = (look, text) => look.Scale = Number(text),
        ["move"] = (look, text) => look.Move = Pair(text),
        ["background"] = (look, text) => look.Background = Color.Parse(text),
        ["image"] = (look, text) => look.Image = text == "none" ? null : Assets.Load<Sprite>(text.Trim('"')) ?? throw new FormatException(),
        ["image-tint"] = (look, text) => look.ImageTint = Color.Parse(text),
        ["radius"] = (look, text) => look.Radius = Number(text),
        ["border"] = (look, text) => look.Border = Number(text),
        ["border-color"] = (look, text) => look.BorderColors = [Color.Parse(text), Color.Parse(text), Color.Parse(text), Color.Parse(text)],
        ["shadow"] = (look, text) => look.Shadow = ShadowOf(text),
        ["color"] = (look, text) => look.TextColor = Color.Parse(text),
        ["font-size"] = (look, text) => look.FontSize = Number(text),
        ["font-weight"] = (look, text) => look.FontWeight = (int)Number(text),
        ["text-align"] = (look, text) => look.TextAlignment = Enum.Parse<TextAlignment>(text, ignoreCase: true),
        ["transition"] = (look, text) => look.Transition = TransitionOf(text),
    };

    public static IEnumerable<string> Properties => Setters.Keys;

    public Length? Width, Height, MinimumWidth, MinimumHeight, MaximumWidth, Left, Top, Right, Bottom;
    public Insets Margin, Padding;
    public bool IsFree, IsRow;
    public bool IsShown = true;
    public float Gap, Grow;
    public Place Along = Place.Start;
    public Place Across = Place.Stretch;
    public Place? OwnAcross;
    public float Opacity = 1;
    public float Scale = 1;
    public (Length X, Length Y) Move;
    public Color Background = Color.Clear;
    public Sprite? Image;
    public Color ImageTint = Color.White;
    public float Radius, Border;
    public Color[] BorderColors = [Color.Black, Color.Black, Color.Black, Color.Black];
    public (float Down, float Blur, Color Color)? Shadow;
    public Color TextColor = Color.Black;
    public float FontSize = 36;
    public int FontWeight = 400;
    public TextAlignment TextAlignment = TextAlignment.Left;
    public (float Seconds, Easing Easing, float Delay) Transition = (0, Easing.OutQuad, 0);

    public void Inherit(ElementLook above)
    {
        TextColor = above.TextColor;
        FontSize = above.FontSize;
        FontWeight = above.FontWeight;
        TextAlignment = above.TextAlignment;
    }

    /// <summary>Takes a value as it stands in a style sheet; whether it means something.</summary>
    public bool Set(string property, string value)
    {
        if (!Setters.TryGetValue(property, out var setter)) return false;

        try
        {
            setter(this, value);
            return true;
        }
        catch (Exception exception) when (exception is FormatException or ArgumentException or OverflowException)
        {
            return false;
        }
    }

    public void Take(InlineStyle style)
    {
        Opacity = style.Opacity ?? Opacity;
        IsShown = style.IsShown ?? IsShown;
        TextColor = style.TextColor ?? TextColor;
        Background = style.Background ?? Background;
        Image = style.BackgroundImage ?? Image;
        ImageTint = style.BackgroundImageTint ?? ImageTint;
        if (style.BorderLeftColor is null && style.BorderTopColor is null && style.BorderRightColor is null && style.BorderBottomColor is null) return;

        BorderColors = [style.BorderLeftColor ?? BorderColors[0], style.BorderTopColor ?? BorderColors[1], style.BorderRightColor ?? BorderColors[2], style.BorderBottomColor ?? BorderColors[3]];
    }

    private static float Number(string text) => (Length.Read(text) ?? throw new FormatException()).Value;

    private static int One(string text, params string[] words) => Array.IndexOf(words, text) is >= 0 and var found ? found : throw new FormatException();

    // One number for all sides, two for upper and lower and the sides, or four from the top with the clock.
    private static Insets Sides(string text)
    {
        var numbers = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), Number);
        return numbers switch
        {
            [var all] => new Insets(all, all, all, all),
            [var upright, var side] => new Insets(side, upright, side, upright),
            [var top, var right, var bottom, var left] => new Insets(left, top, right, bottom),
            _ => throw new FormatException(),
        };
    }

    private static (Length, Length) Pair(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var x, var y]
        ? (Length.Read(x) ?? default, Length.Read(y) ?? default)
        : throw new FormatException();

    private static (float, float, Color)? ShadowOf(string text) => text == "none" ? null
        : text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var down, var blur, var color] ? (Number(down), Number(blur), Color.Parse(color)) : throw new FormatException();

    // "0.3s out-cubic 0.1s": how long, how, and after which delay.
    private static (float, Easing, float) TransitionOf(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return (Seconds(parts[0]), parts.Length > 1 ? Enum.Parse<Easing>(parts[1].Replace("-", ""), ignoreCase: true) : Easing.OutQuad, parts.Length > 2 ? Seconds(parts[2]) : 0);

        static float Seconds(string part) => part.EndsWith('s') ? float.Parse(part[..^1], CultureInfo.InvariantCulture) : throw new FormatException();
    }
}
