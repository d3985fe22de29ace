using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Orvane.Engine.Interface;
using SkiaSharp;

namespace Orvane.Engine.Drawing;

/// <summary>
/// White shapes of the interface by name, drawn when they are first needed and stretched as nine-slices:
/// "Shapes/Round36" with corners of 36, "Shapes/Top60" with only the upper ones round, "Shapes/Ring48-9" a line of 9 along
/// corners of 48, "Shapes/Disc33" a true circle of that radius for the world, "Shapes/Gloss66" the light edge and dark lip that lie over a button's colour.
/// </summary>
public static partial class ShapeSprites
{
    private const float Rim = 2;

    private static readonly Dictionary<string, Sprite> Made = [];
    private static readonly Dictionary<(float, float, float, float), Sprite> Shadows = [];

    /// <summary>The shape of that name; none for other names.</summary>
    public static Sprite? Find(string name)
    {
        if (Made.TryGetValue(name, out var known)) return known;
        if (Pattern().Match(name) is not { Success: true } match) return null;

        var radius = float.Parse(match.Groups["radius"].Value, CultureInfo.InvariantCulture);
        var stroke = match.Groups["stroke"].Success ? float.Parse(match.Groups["stroke"].Value, CultureInfo.InvariantCulture) : 3;
        return Made[name] = match.Groups["kind"].Value switch
        {
            "Round" => Make(name, radius, canvas => Fill(canvas, Box(radius), SKColors.White)),
            "Top" => Make(name, radius, canvas => Fill(canvas, Box(radius, isFlatBelow: true), SKColors.White)),
            "Disc" => MakeDisc(name, radius),
            "Ring" => Make(name, radius, canvas => Ring(canvas, radius, stroke)),
            _ => Make(name, radius, canvas => Gloss(canvas, radius)),
        };
    }

    /// <summary>The soft shadow of a box with round corners. It reaches as far beyond the box as the blur.</summary>
    internal static Sprite GetShadow(Vector2 size, float radius, float blur)
    {
        // A box that is large enough reaches full strength inside and is stretched there; a smaller one has a shadow of its own.
        var full = (blur + radius) * 2 + 2;
        var (width, height) = (Fit(size.X), Fit(size.Y));
        return Shadows.TryGetValue((width, height, radius, blur), out var known)
            ? known
            : Shadows[(width, height, radius, blur)] = MakeShadow(width, height, radius, blur, full);

        // In steps, so that a growing box does not need a new one each frame.
        float Fit(float length) => length >= full ? full : Math.Max(4, MathF.Round(length / 4) * 4);
    }

    private static Sprite MakeShadow(float width, float height, float radius, float blur, float full)
    {
        // A soft edge needs no fine pixels.
        var density = blur > 16 ? 0.5f : 1;
        var texture = DrawnImage.Draw(width + blur * 2, height + blur * 2, canvas =>
        {
            using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, MaskFilter = filter };
            canvas.DrawRoundRect(blur, blur, width, height, radius, radius, paint);
        }, $"Shadow{radius}-{blur}", density);
        var (rimX, rimY) = (width < full ? 0 : (full / 2 + blur - 1) * density, height < full ? 0 : (full / 2 + blur - 1) * density);
        return new Sprite(texture, border: new Insets(rimX, rimY, rimX, rimY)) { Density = density };
    }

    private static Sprite MakeDisc(string name, float radius)
    {
        var side = radius * 2;
        var texture = DrawnImage.Draw(side, side, canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            canvas.DrawCircle(radius, radius, radius - 0.5f, paint);
        }, name);
        return new Sprite(texture) { Name = name, Density = DrawnImage.Density };
    }

    private static Sprite Make(string name, float radius, Action<SKCanvas> draw)
    {
        var side = radius * 2 + 4 + Rim * 2;
        var density = radius > 100 ? 1 : DrawnImage.Density;
        var texture = DrawnImage.Draw(side, side, canvas =>
        {
            canvas.Translate(Rim, Rim);
            draw(canvas);
        }, name, density);
        var border = (radius + 1 + Rim) * density;
        return new Sprite(texture, border: new Insets(border, border, border, border)) { Name = name, Density = density, Rim = Rim * density };
    }

    private static SKRoundRect Box(float radius, bool isFlatBelow = false, float inset = 0)
    {
        var box = new SKRoundRect();
        var side = radius * 2 + 4;
        var corner = new SKPoint(radius - inset, radius - inset);
        var flat = isFlatBelow ? SKPoint.Empty : corner;
        box.SetRectRadii(new SKRect(inset, inset, side - inset, side - inset), [corner, corner, flat, flat]);
        return box;
    }

    private static void Fill(SKCanvas canvas, SKRoundRect box, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawRoundRect(box, paint);
        box.Dispose();
    }

    private static void Ring(SKCanvas canvas, float radius, float stroke)
    {
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, IsStroke = true, StrokeWidth = stroke };
        using var box = Box(radius, inset: stroke / 2);
        canvas.DrawRoundRect(box, paint);
    }

    /// <summary>Black 16 % on the lower 9 pixels and white 16 % on the upper 3, within the button's outline.</summary>
    private static void Gloss(SKCanvas canvas, float radius)
    {
        foreach (var (color, shift) in ((SKColor, float)[])[(new SKColor(0, 0, 0, 41), -9), (new SKColor(255, 255, 255, 41), 3)])
        {
            using var outer = Box(radius);
            using var inner = Box(radius);
            inner.Offset(0, shift);
            using var whole = Outline(outer);
            using var rest = Outline(inner);
            using var edge = whole.Op(rest, SKPathOp.Difference);
            using var paint = new SKPaint { Color = color, IsAntialias = true };
            canvas.DrawPath(edge, paint);
        }

        static SKPath Outline(SKRoundRect box)
        {
            using var outline = new SKPathBuilder();
            outline.AddRoundRect(box);
            return outline.Detach();
        }
    }

    [GeneratedRegex(@"^Shapes/(?<kind>Round|Top|Disc|Ring|Gloss)(?<radius>\d+)(-(?<stroke>\d+))?$")]
    private static partial Regex Pattern();
}
