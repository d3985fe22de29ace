using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.ArtScene;

/// <summary>The main colours of a picture, by samples that are taken once. The texture must have kept its pixels.</summary>
public sealed class TextureColorsProvider(Func<Texture> mainTextureFunc) : ICommonColorsProvider
{
    private const int Samples = 500;
    private const int UsualCount = 8;

    private List<ColorsGroup>? _colorGroups;

    public List<Color> GetColors() => GetColors(UsualCount);
    public List<Color> GetAllColors() => GetColors(int.MaxValue);

    public List<Color> GetColors(int colorsCount)
    {
        _colorGroups ??= Group(mainTextureFunc());
        return [.. _colorGroups.Take(Math.Max(colorsCount, 1)).Select(group => group.Color)];
    }

    private static List<ColorsGroup> Group(Texture texture)
    {
        List<ColorsGroup> groups = [];
        for (var sample = 0; sample < Samples; sample++)
        {
            var pixel = texture.GetPixel(Chance.Shared.Range(0, texture.Width), Chance.Shared.Range(0, texture.Height));
            var similar = groups.FindAll(group => group.IsSimilar(pixel));
            if (similar.Count == 0) groups.Add(new ColorsGroup(pixel));
            foreach (var group in similar) group.AddColor(pixel);
        }

        // The shades of a wide sky begin as groups of their own and drift together; as one colour they leave room for the others.
        List<ColorsGroup> distinct = [];
        foreach (var group in groups.OrderByDescending(group => group.Count))
            if (!distinct.Exists(larger => larger.IsSimilar(group.Color))) distinct.Add(group);
        return distinct;
    }
}

/// <summary>The mean of similar colours. The colour that it begins with is not counted.</summary>
public sealed class ColorsGroup(Color color)
{
    public Color Color { get; private set; } = color;
    public int Count { get; private set; }

    public bool IsSimilar(Color other) => (Math.Abs(Color.R - other.R) + Math.Abs(Color.G - other.G) + Math.Abs(Color.B - other.B)) / 3 < 0.1f;

    public void AddColor(Color other)
    {
        Color = Color.FromVector((other.ToVector() + Color.ToVector() * Count) / (Count + 1));
        Count++;
    }
}
