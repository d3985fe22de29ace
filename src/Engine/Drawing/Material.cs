/*
 * Holds the values, keywords and queue that a shader is drawn with. Floats and colours are turned
 * into vectors, so numbers of each kind meet in GetVector and SetVector, while textures are kept
 * beside them. Reads ask the material's own MaterialValues first, and numbers then fall back to
 * the shader's defaults. Setters that change something take a new Version, so a number noted
 * earlier that no longer matches means changed state. Both classes draw versions from one counter,
 * hence a material and its Values carry different numbers.
 */
using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>A shader with its values. Colours are given as painted.</summary>
public sealed class Material : EngineObject
{
    private static readonly int MainColor = Shader.PropertyId("_Color");
    private static readonly int MainPicture = Shader.PropertyId("_MainTex");

    /// <summary>
    /// Holds no keyword twice, since SetKeyword adds only a missing one; a single Remove therefore
    /// turns it off.
    /// </summary>
    private readonly List<string> keywords = [];
    /// <summary>
    /// While null, Queue follows the current shader, also after a swap; once set, the number
    /// outlasts the shader.
    /// </summary>
    private int? queue;

    public Material(Shader shader)
    {
        Shader = shader;
        Name = shader.Name;
    }

    public Material(string shader) : this(Shader.Get(shader)) { }

    /// <summary>
    /// The Shader setter works out a variant for a still empty keyword list, so Variant has to be
    /// copied after it. Keywords and values get collections of their own, but the surfaces in them
    /// are shared with the original.
    /// </summary>
    public Material(Material original)
    {
        Shader = original.Shader;
        Name = original.Name;
        queue = original.queue;
        keywords.AddRange(original.keywords);
        Variant = original.Variant;
        Values.CopyFrom(original.Values);
    }

    /// <summary>
    /// Values and keywords outlast a swap; the variant is worked out anew because it comes from the
    /// shader's source. Setting the same shader again still takes a new version.
    /// </summary>
    public Shader Shader
    {
        get;
        set
        {
            field = value;
            Variant = value.Source.VariantOf(keywords);
            Version = MaterialValues.NewVersion();
        }
    }

    /// <summary>When it is drawn: 2000 solid things, 3000 see-through ones, in between and beyond by number.</summary>
    public int Queue
    {
        get => queue ?? Shader.Source.State.Queue;
        set
        {
            queue = value;
            Version = MaterialValues.NewVersion();
        }
    }

    public Color Color { get => GetColor(MainColor); set => SetColor(MainColor, value); }
    public Surface? MainTexture { get => GetTexture(MainPicture); set => SetTexture(MainPicture, value); }

    internal MaterialValues Values { get; } = new();
    internal int Version { get; private set; } = MaterialValues.NewVersion();
    internal int Variant { get; private set; }

    public bool HasProperty(string property) => HasProperty(Shader.PropertyId(property));
    /// <summary>
    /// Asks for the shader's defaults, not for what was set here: a value stored under another id
    /// can be read but is not reported.
    /// </summary>
    public bool HasProperty(int property) => Shader.Source.Defaults.ContainsKey(property);

    public float GetFloat(string property) => GetFloat(Shader.PropertyId(property));
    public float GetFloat(int property) => GetVector(property).X;
    public void SetFloat(string property, float value) => SetFloat(Shader.PropertyId(property), value);
    /// <summary>
    /// 0.5 is stored as (0.5, 0, 0, 0) and GetFloat reads X back, so this zeroes the rest of a
    /// vector under the same id.
    /// </summary>
    public void SetFloat(int property, float value) => SetVector(property, new Vector4(value, 0, 0, 0));

    public Color GetColor(string property) => GetColor(Shader.PropertyId(property));
    public Color GetColor(int property) => Color.FromVector(GetVector(property));
    public void SetColor(string property, Color value) => SetColor(Shader.PropertyId(property), value);
    public void SetColor(int property, Color value) => SetVector(property, value.ToVector());

    /// <summary>
    /// An id that neither the material nor the shader knows gives the zero vector.
    /// </summary>
    public Vector4 GetVector(int property) => Values.TryGet(property, out var value) ? value : Shader.Source.Defaults.GetValueOrDefault(property);
    public void SetVector(string property, Vector4 value) => SetVector(Shader.PropertyId(property), value);

    public void SetVector(int property, Vector4 value)
    {
        if (Values.Set(property, value)) Version = MaterialValues.NewVersion();
    }

    public Surface? GetTexture(string property) => GetTexture(Shader.PropertyId(property));
    public Surface? GetTexture(int property) => Values.GetTexture(property);
    public void SetTexture(string property, Surface? value) => SetTexture(Shader.PropertyId(property), value);

    public void SetTexture(int property, Surface? value)
    {
        if (Values.SetTexture(property, value)) Version = MaterialValues.NewVersion();
    }

    public void SetTextureScale(string property, Vector2 scale)
    {
        // Scale lies in X and Y, offset in Z and W, so the other half is read first and written
        // back: (1, 1, 0.5, 0) with scale (2, 2) becomes (2, 2, 0.5, 0).
        var value = GetVector(Tiling(property));
        SetVector(Tiling(property), new Vector4(scale, value.Z, value.W));
    }

    public void SetTextureOffset(string property, Vector2 offset)
    {
        var value = GetVector(Tiling(property));
        SetVector(Tiling(property), new Vector4(value.X, value.Y, offset.X, offset.Y));
    }

    public void EnableKeyword(string keyword) => SetKeyword(keyword, true);
    public void DisableKeyword(string keyword) => SetKeyword(keyword, false);

    private void SetKeyword(string keyword, bool isOn)
    {
        if (keywords.Contains(keyword) == isOn) return;

        if (isOn) keywords.Add(keyword);
        else keywords.Remove(keyword);
        // Must follow the change to the list, from which the variant is found.
        Variant = Shader.Source.VariantOf(keywords);
        Version = MaterialValues.NewVersion();
    }

    private static int Tiling(string property) => Shader.PropertyId(property + "_ST");
}

/// <summary>Values by property. A renderer may hold some of its own, which go before those of its material.</summary>
public sealed class MaterialValues
{
    private static int versions;

    private readonly Dictionary<int, Vector4> numbers = [];
    private readonly Dictionary<int, Surface?> textures = [];

    /// <summary>No two materials ever share one, so it tells a material and its state without holding on to it.</summary>
    internal int Version { get; private set; } = NewVersion();

    public void SetFloat(string property, float value) => Set(Shader.PropertyId(property), new Vector4(value, 0, 0, 0));
    public void SetColor(string property, Color value) => Set(Shader.PropertyId(property), value.ToVector());

    public void Clear()
    {
        numbers.Clear();
        textures.Clear();
        Version = NewVersion();
    }

    internal static int NewVersion() => Interlocked.Increment(ref versions);

    internal bool TryGet(int property, out Vector4 value) => numbers.TryGetValue(property, out value);
    internal Surface? GetTexture(int property) => textures.GetValueOrDefault(property);
    internal bool HasTexture(int property) => textures.ContainsKey(property);

    /// <summary>
    /// Returns whether anything changed, which tells Material to renew its own version too. Setting
    /// an equal value keeps both versions.
    /// </summary>
    internal bool Set(int property, Vector4 value)
    {
        if (numbers.TryGetValue(property, out var old) && old == value) return false;

        numbers[property] = value;
        Version = NewVersion();
        return true;
    }

    /// <summary>
    /// Null is stored like a surface: HasTexture then says true while GetTexture gives null.
    /// </summary>
    internal bool SetTexture(int property, Surface? value)
    {
        if (textures.TryGetValue(property, out var old) && ReferenceEquals(old, value)) return false;

        textures[property] = value;
        Version = NewVersion();
        return true;
    }

    internal void AddTo(ref Fingerprint fingerprint)
    {
        foreach (var value in numbers.Values) fingerprint.Add(value);
        AddSurfaces(ref fingerprint);
    }

    /// <summary>Notes the pictures that are shown, for their pixels may change without the material.</summary>
    internal void AddSurfaces(ref Fingerprint fingerprint)
    {
        // The shift binds before the xor: Version 5 and SamplingVersion 2 give 33554432 ^ 5 =
        // 33554437.
        foreach (var surface in textures.Values)
            if (surface is not null) fingerprint.Add(surface, surface.Version ^ surface.SamplingVersion << 24);
    }

    /// <summary>
    /// Overwrites matching ids, keeps others and leaves Version alone; the copying constructor
    /// calls it on new values that already have their own number.
    /// </summary>
    internal void CopyFrom(MaterialValues other)
    {
        foreach (var (property, value) in other.numbers) numbers[property] = value;
        foreach (var (property, value) in other.textures) textures[property] = value;
    }
}
