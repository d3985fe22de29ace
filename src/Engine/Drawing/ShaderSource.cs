using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Orvane.Engine.Drawing;

public enum Blend { None, Alpha, Add, Multiply }

/// <summary>How the graphics card is set while a shader draws.</summary>
internal readonly record struct DrawState(int Queue, Blend Blend, bool TestsDepth, bool WritesDepth, bool ShowsBacks, bool IsLit);

/// <summary>
/// Which program of a shader it is: that for some of its keywords, or for what a round mask cuts.
/// A processor that draws would work out both ways for each pixel, had it to choose there.
/// </summary>
internal readonly record struct ProgramKind(int Variant, bool HasRoundMask);

/// <summary>
/// The text of a shader: one file with a part for vertices and one for pixels. Lines that begin with "#pragma" tell queue,
/// blending, depth and keywords; initial values of uniforms are the defaults of the material.
/// </summary>
internal sealed partial class ShaderSource
{
    private readonly string text;
    private readonly string? part;
    private readonly string included;

    public ShaderSource(string name, string text)
    {
        Name = name;
        this.text = text;
        part = PragmaLine("part");
        included = string.Concat(PragmaLine("include")?.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ReadIncluded) ?? []);
        State = ReadState(name);
        Keywords = PragmaLine("keywords")?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
        foreach (Match uniform in Uniforms().Matches(ShaderParts.Find(part, name) + text))
        {
            var value = uniform.Groups["value"].Value;
            Defaults[Shader.PropertyId(uniform.Groups["name"].Value)] = ReadValue(value);
            if (uniform.Groups["type"].Value == "sampler2D" && Comment(uniform) == "black") BlackByDefault.Add(Shader.PropertyId(uniform.Groups["name"].Value));
        }
    }

    public string Name { get; }
    public DrawState State { get; }

    /// <summary>Its vertices are drawn where they are, but for a soft rim.</summary>
    public bool StaysInPlace => part is "interface" or "picture";

    public string[] Keywords { get; }

    /// <summary>Every property with its initial value; textures have 0.</summary>
    public Dictionary<int, Vector4> Defaults { get; } = [];
    public HashSet<int> BlackByDefault { get; } = [];

    public static ShaderSource? Read(string name)
    {
        var assembly = typeof(ShaderSource).Assembly;
        using var stream = assembly.GetManifestResourceStream($"Shaders/{name.Replace('/', '.')}.glsl");
        if (stream is null) return null;

        using var reader = new StreamReader(stream);
        return new ShaderSource(name, reader.ReadToEnd());
    }

    public int VariantOf(List<string> keywords)
    {
        var variant = 0;
        for (var i = 0; i < Keywords.Length; i++)
            if (keywords.Contains(Keywords[i])) variant |= 1 << i;
        return variant;
    }

    public string Vertex(ProgramKind kind) => Stage("VERTEX", kind);
    public string Fragment(ProgramKind kind) => Stage("FRAGMENT", kind);

    private string Stage(string stage, ProgramKind kind)
    {
        List<string> defined = [stage, .. Keywords.Where((_, place) => (kind.Variant & 1 << place) != 0)];
        if (kind.HasRoundMask) defined.Add("ROUND_MASK");
        var defines = string.Concat(defined.Select(static word => $"#define {word}\n"));
        return $"#version 330 core\n{defines}{ShaderParts.Common}{ShaderParts.Find(part, Name)}\n{included}\n#line 1\n{text}";
    }

    private string ReadIncluded(string path) =>
        Assets.Load<ShaderFunctions>($"Shaders/{path}")?.Text ?? throw new FormatException($"Shader '{Name}': there is no '{path}.glsli' to include.");

    private string? PragmaLine(string name)
    {
        var match = Regex.Match(text, $@"^#pragma {name}\s+(.*)$", RegexOptions.Multiline);
        return match.Success ? match.Groups[1].Value.Trim() : null;
    }

    private DrawState ReadState(string name)
    {
        // Flat parts are see-through unless they say otherwise, and are seen from both sides.
        var isFlat = StaysInPlace;
        var blend = (PragmaLine("blend") ?? (isFlat ? "alpha" : "none")) switch
        {
            "none" => Blend.None,
            "alpha" => Blend.Alpha,
            "add" => Blend.Add,
            "multiply" => Blend.Multiply,
            var other => throw new FormatException($"Shader '{name}': '{other}' is no way to blend; use none, alpha, add or multiply."),
        };
        var isSolid = blend == Blend.None;
        var queue = PragmaLine("queue") is { } number ? int.Parse(number, CultureInfo.InvariantCulture) : isSolid ? 2000 : 3000;
        var depth = PragmaLine("depth") ?? (isSolid ? "write" : "test");
        return new DrawState(queue, blend, depth != "off", depth == "write", isFlat || PragmaLine("backs") == "shown", part == "light");
    }

    private static Vector4 ReadValue(string text)
    {
        if (text.Length == 0) return default;

        var numbers = Numbers().Matches(text[(text.IndexOf('(') + 1)..]).Select(match => float.Parse(match.Value, CultureInfo.InvariantCulture)).ToArray();
        return numbers.Length switch
        {
            0 => default,
            1 => text.Contains('(') ? new Vector4(numbers[0]) : new Vector4(numbers[0], 0, 0, 0),
            2 => new Vector4(numbers[0], numbers[1], 0, 0),
            3 => new Vector4(numbers[0], numbers[1], numbers[2], 0),
            _ => new Vector4(numbers[0], numbers[1], numbers[2], numbers[3]),
        };
    }

    private static string Comment(Match uniform) => uniform.Groups["comment"].Value.Trim();

    [GeneratedRegex(@"^\s*uniform\s+(?<type>\w+)\s+(?<name>_\w+)\s*(=\s*(?<value>[^;]+))?;[ \t]*(//(?<comment>[^\n]*))?", RegexOptions.Multiline)]
    private static partial Regex Uniforms();

    [GeneratedRegex(@"-?\d+(\.\d+)?")]
    private static partial Regex Numbers();
}

/// <summary>Functions that several shaders share; they name the files in a line "#pragma include".</summary>
internal sealed record ShaderFunctions(string Text);
