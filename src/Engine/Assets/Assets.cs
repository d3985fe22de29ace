using Orvane.Engine.Drawing;

namespace Orvane.Engine;

/// <summary>
/// Loads by path, without extension, from the folder "Resources" of the assets, from what was made at the first start and
/// from what the build wrote. What is missing gives none; a file with a mistake is an error. Loaded again, an asset is the
/// same object. Main thread only.
/// </summary>
public static class Assets
{
    private static readonly Dictionary<(string Path, Type Type), object> Loaded = [];
    private static readonly Dictionary<(string Path, Type Type), Task<object?>> Coming = [];
    private static readonly List<Kind> Kinds = [];

    private sealed record Kind(Type Type, string[] Extensions, Func<AssetFile, Type, object> Read, Action<object, AssetFile>? Renew);

    static Assets()
    {
        Kinds.Add(new Kind(typeof(Template), [".xml"], static (file, _) => Template.Read(file), static (template, file) => ((Template)template).Renew(file)));
        Kinds.Add(new Kind(typeof(DataAsset), [".json"], ReadData, static (data, file) => FillData((DataAsset)data, file)));
        Kinds.Add(new Kind(typeof(string), [".txt", ".csv", ".json", ".xml", ".css", ".env", ""], static (file, _) => file.ReadText(), null));
        Kinds.Add(new Kind(typeof(byte[]), [".bytes", ".env", ".txt", ".json", ""], static (file, _) => file.ReadBytes(), null));
        Kinds.Add(new Kind(typeof(TermTable), [".csv"], static (file, _) => Terms.Read(file), static (_, file) => Terms.Renew(file)));
        DrawingAssets.Register();
    }

    /// <summary>The game whose own assets come before the common ones; the program chooses it when it starts.</summary>
    public static string? Variant { get; set; }

    private static string Root => Path.Combine(PersistentData.AppData, "Resources");

    /// <summary>What only a build can know lies beside the program, not among the sources.</summary>
    private static string Built => Path.Combine(AppContext.BaseDirectory, "built");

    private static IEnumerable<string> Folders
    {
        get
        {
            if (PersistentData.MadeAssets is { } made) yield return made;
            yield return Root;
            if (Variant is not null) yield return Path.Combine(Built, Variant);
            yield return Built;
        }
    }

    /// <summary>Teaches how a kind of asset is read.</summary>
    /// <param name="renew">Takes a changed file into the asset that others hold already.</param>
    public static void Register<T>(Func<AssetFile, T> read, Action<T, AssetFile>? renew, params string[] extensions) where T : class =>
        Kinds.Add(new Kind(typeof(T), extensions, (file, _) => read(file), renew is null ? null : (asset, file) => renew((T)asset, file)));

    /// <summary>
    /// The asset of that name: a data asset, texture, sprite, material, text, bytes, a <see cref="Template"/>, or a
    /// component of a template's root, to be copied.
    /// </summary>
    public static T? Load<T>(string path) where T : class => (T?)Load(path, typeof(T));

    /// <summary>The same, for an asset that has to be there.</summary>
    /// <exception cref="AssetException">It is missing, or broken.</exception>
    public static T Need<T>(string path) where T : class =>
        Load<T>(path) ?? throw new AssetException($"There is no {typeof(T).Name} '{path}'{HintFor(path, typeof(T))}");

    public static object? Load(string path, Type type)
    {
        if (typeof(Component).IsAssignableFrom(type) || type == typeof(Node))
        {
            var root = Load<Template>(path)?.Prototype;
            return root is null || type == typeof(Node) ? root : root.Get(type);
        }

        if (Loaded.TryGetValue((path, type), out var known) && known is not EngineObject { IsDestroyed: true }) return known;
        if (type == typeof(Sprite) && ShapeSprites.Find(path) is { } shape) return shape;
        if (type == typeof(Mesh) && MeshShapes.Find(path) is { } mesh) return mesh;
        var asset = Coming.Remove((path, type), out var coming) ? coming.GetAwaiter().GetResult() : Read(path, type);
        return asset is null ? null : Loaded[(path, type)] = asset;
    }

    /// <summary>Begins to read a data asset on another thread: whoever loads it waits for the rest at most. It must refer to no other asset.</summary>
    public static void ReadAhead<T>(string path) where T : DataAsset => Coming[(path, typeof(T))] = Task.Run(() => Read(path, typeof(T)));

    /// <summary>All assets of that kind in a folder, by name.</summary>
    public static IReadOnlyList<T> LoadAll<T>(string folder) where T : class
    {
        var place = Path.Combine(Root, folder);
        if (KindOf(typeof(T)) is not { } kind || !Directory.Exists(place)) return [];

        return Directory.EnumerateFiles(place).Where(file => kind.Extensions.Contains(Path.GetExtension(file)))
            .Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)
            .Select(name => Load<T>($"{folder.TrimEnd('/')}/{name}")).OfType<T>().ToArray();
    }

    /// <summary>Frees one asset; whoever still holds it sees it as missing.</summary>
    public static void Unload(object? asset)
    {
        if (asset is null) return;

        foreach (var (key, known) in Loaded)
            if (ReferenceEquals(known, asset)) Loaded.Remove(key);
        EngineObject.DestroyNow(asset as EngineObject);
    }

    /// <summary>Collects all memory, and forgets the assets that nothing else holds.</summary>
    public static void ReleaseUnused()
    {
        var held = Loaded.Select(pair => (pair.Key, Asset: new WeakReference(pair.Value))).ToArray();
        Loaded.Clear();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        foreach (var (key, asset) in held)
            if (asset.Target is { } alive) Loaded[key] = alive;
    }

    internal static void Reset()
    {
        Loaded.Clear();
        Coming.Clear();
        Variant = null;
    }

    /// <summary>Takes a changed file into the assets that came from it. A mistake in it is logged, and all stays as it was.</summary>
    internal static void Renew(string fullPath)
    {
        var name = Path.ChangeExtension(Path.GetRelativePath(Root, fullPath), null).Replace('\\', '/');
        foreach (var ((path, type), asset) in Loaded.ToArray())
        {
            if (path != name && !(asset is Template template && template.Includes(name))) continue;
            if (KindOf(type) is not { Renew: { } renew } kind || FindFile(path, kind) is not { } file) continue;

            try
            {
                renew(asset, file);
            }
            catch (AssetException exception)
            {
                Log.Error(exception.Message);
            }
        }
    }

    /// <summary>The paths of all assets of that kind.</summary>
    public static IEnumerable<string> NamesOf<T>() where T : class => NamesOf(typeof(T));

    private static IEnumerable<string> NamesOf(Type type)
    {
        if (KindOf(type) is not { } kind || !Directory.Exists(Root)) return [];

        return Directory.EnumerateFiles(Root, "*", SearchOption.AllDirectories).Where(file => kind.Extensions.Contains(Path.GetExtension(file)))
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(Root, file), null).Replace('\\', '/')).Order(StringComparer.Ordinal);
    }

    /// <summary>For messages: the nearest name among the assets of that kind.</summary>
    internal static string HintFor(string path, Type type) => Spelling.Hint(path, NamesOf(type));

    private static object? Read(string path, Type type)
    {
        if (KindOf(type) is not { } kind) throw new ArgumentException($"Nobody has told how a {type.Name} is read.");
        return FindFile(path, kind) is { } file ? kind.Read(file, type) : null;
    }

    // The last one told comes first, and a base class reads for its descendants.
    private static Kind? KindOf(Type type) => Kinds.FindLast(kind => kind.Type == type) ?? Kinds.FindLast(kind => kind.Type.IsAssignableFrom(type));

    private static AssetFile? FindFile(string path, Kind kind)
    {
        foreach (var folder in Folders)
            foreach (var extension in kind.Extensions)
            {
                var full = Path.Combine(folder, path + extension);
                if (File.Exists(full)) return new AssetFile(path, full);
            }

        return null;
    }

    private static DataAsset ReadData(AssetFile file, Type wanted)
    {
        var value = AssetValue.OfJson(file);
        var name = value.Find("type")?.Text ?? throw new AssetException($"{file.ShownPath}({value.Line}): a data asset begins with its class, as in \"type\": \"{wanted.Name}\".");
        var type = TypeNames.Find(name, typeof(DataAsset)) ?? throw new AssetException($"{file.ShownPath}({value.Line}): no data asset is called '{name}'{Spelling.Hint(name, TypeNames.AllOf(typeof(DataAsset)))}");
        if (!wanted.IsAssignableFrom(type)) throw new AssetException($"{file.ShownPath}({value.Line}): {wanted.Name} was asked for, but the file holds {type.Name}.");

        var asset = (DataAsset)Activator.CreateInstance(type, nonPublic: true)!;
        asset.Name = Path.GetFileName(file.Name);
        Fill(asset, file, value);
        return asset;
    }

    private static void FillData(DataAsset asset, AssetFile file) => Fill(asset, file, AssetValue.OfJson(file));

    private static void Fill(DataAsset asset, AssetFile file, AssetValue value)
    {
        new FieldReader(file).Fill(asset, value.Children.Where(child => child.Name != "type"));
        asset.OnLoaded();
    }
}
