/*
 * Converts parsed asset values into members of live objects by reflection, guided by the
 * FieldTable of each class. Fill finds the member for a value and then binds a signal, fills an
 * object that is already there, or sets what Read returns. Read chooses the conversion by the
 * target type and goes back to Fill for nested objects, so the two call each other down the tree.
 * References by "#id" look in Ids, so the nodes must be entered there before Fill meets such a
 * value.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>Turns the values of one asset file into those of the code.</summary>
internal sealed class FieldReader(AssetFile file)
{
    /// <summary>Of an enumeration with more names the message tells only its own, and the nearest of them.</summary>
    private const int MostNamesTold = 12;

    /// <summary>The nodes of this file that have an id, to which others refer by "#id".</summary>
    public Dictionary<string, Node> Ids { get; } = [];

    public AssetException Fault(int line, string message) => new($"{file.ShownPath}({line}): {message}");

    /// <summary>Presets the members that the values name.</summary>
    public void Fill(object target, IEnumerable<AssetValue> values)
    {
        var table = FieldTable.Of(target.GetType());
        foreach (var value in values)
        {
            var field = table.Find(value.Name)
                ?? throw Fault(value.Line, $"{target.GetType().Name} has no field '{value.Name}'{Spelling.Hint(value.Name, table.Names)}");
            var where = $"'{value.Name}' of {target.GetType().Name}";
            try
            {
                // The order matters: a signal with a text is bound to a method, a member without a
                // setter has its existing object filled in place, and only then is a member
                // replaced by a new value.
                if (field.Get(target) is LinkedSignal signal && value.Text is { } link) Connect(signal, link, value.Line, where);
                else if (field.IsFixed && field.Get(target) is { } part) Fill(part, value.Children);
                else field.Set(target, Read(value, field.Type, where));
            }
            catch (TargetInvocationException exception) when (exception.InnerException is { } cause)
            {
                // Reflection wraps what a setter or constructor throws, so the cause is taken out
                // and given the line of this value. A fault from a nested value is not wrapped and
                // passes with its own, more exact line.
                throw Fault(value.Line, $"{where}: {cause.Message}");
            }
        }
    }

    public object? Read(AssetValue value, Type type, string where)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Neither text nor children means the default: null for a class, 0 for a number. Lists are
        // let through, so that an empty one becomes a list without items and not null.
        if (value.Text is null && value.Children.Count == 0 && !IsList(type)) return type.IsValueType ? Activator.CreateInstance(type) : null;
        if (type == typeof(string)) return value.Text ?? throw Fault(value.Line, $"{where}: expected a text.");
        if (IsDictionary(type)) return ReadDictionary(value, type, where);
        if (IsList(type)) return ReadList(value, type, where);
        if (value.Text is null) return ReadObject(value, type);

        var text = value.Text;
        // Nodes and components are engine objects too, so this test must come before the one for
        // assets, which would try to load the text as a path.
        if (typeof(Node).IsAssignableFrom(type) || typeof(Component).IsAssignableFrom(type) || type.IsInterface)
            return text.Length == 0 ? null : ReadReference(text, type, value.Line, where);
        if (typeof(EngineObject).IsAssignableFrom(type))
            return text.Length == 0 ? null : Assets.Load(text, type) ?? throw Fault(value.Line, $"{where}: there is no {type.Name} '{text}'{Assets.HintFor(text, type)}");

        return ReadText(text, type) ?? throw Fault(value.Line, $"{where}: expected {Describe(type)}, found '{text}'{HintFor(text, type)}");
    }

    /// <summary>
    /// Makes an object from nested values. A text under "type" picks a class that fits the declared
    /// one, and is then kept out of Fill, since it names no field of the declared class.
    /// </summary>
    private object ReadObject(AssetValue value, Type type)
    {
        // A class may have a field of that name itself; then it cannot stand for others.
        var named = FieldTable.Of(type).Find("type") is null ? value.Find("type")?.Text : null;
        if (named is not null)
            type = TypeNames.Find(named, type) ?? throw Fault(value.Line, $"no {type.Name} is called '{named}'{Spelling.Hint(named, TypeNames.AllOf(type))}");
        var made = Activator.CreateInstance(type, nonPublic: true)!;
        Fill(made, value.Children.Where(child => named is null || child.Name != "type"));
        return made;
    }

    /// <summary>
    /// Finds a node by "#id" or as the prototype of a template, then gives that node or its
    /// component of the wanted type. The prototype itself is referred to, not a copy.
    /// </summary>
    private object ReadReference(string text, Type type, int line, string where)
    {
        Node? node;
        if (text.StartsWith('#'))
            node = Ids.GetValueOrDefault(text[1..]) ?? throw Fault(line, $"{where}: no node of this file has the id '{text[1..]}'{Spelling.Hint(text[1..], Ids.Keys)}");
        else
            node = Assets.Load<Template>(text)?.Prototype ?? throw Fault(line, $"{where}: there is no template '{text}'{Assets.HintFor(text, typeof(Template))}");

        if (type.IsInstanceOfType(node)) return node;
        return node.Get(type) ?? throw Fault(line, $"{where}: node '{node.Path}' has no {type.Name}.");
    }

    // "#tile.OnArtTileButton": a method of some component of that node.
    private void Connect(LinkedSignal signal, string link, int line, string where)
    {
        if (link.Length == 0) return;
        // The last dot separates id and method, so an id may contain dots. In
        // "#tile.OnArtTileButton" it is at 5, which gives "tile" from 1 to 4 and the method from 6
        // on. Below 2 the id would be empty or the dot missing.
        var dot = link.LastIndexOf('.');
        if (dot < 2 || link[0] != '#') throw Fault(line, $"{where}: expected '#id.Method', found '{link}'.");

        var (id, method) = (link[1..dot], link[(dot + 1)..]);
        var node = Ids.GetValueOrDefault(id) ?? throw Fault(line, $"{where}: no node of this file has the id '{id}'{Spelling.Hint(id, Ids.Keys)}");
        // Any stops at the first component that accepts the method, so of two candidates the
        // earlier one on the node is bound.
        if (!node.Components.Any(component => signal.TryBind(component, method)))
            throw Fault(line, $"{where}: no component of '{node.Path}' has a method '{method}' without parameters.");
    }

    private object ReadList(AssetValue value, Type type, string where)
    {
        var itemType = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        // Items are the children, or the parts of one text: "3; 5;" gives "3" and "5", because
        // blank parts are dropped. Both carry the line of the whole text.
        var items = value.Text is null ? value.Children
            : value.Text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(text => new AssetValue("", value.Line, text, [])).ToArray();
        var array = Array.CreateInstance(itemType, items.Count);
        for (var i = 0; i < items.Count; i++) array.SetValue(Read(items[i], itemType, $"{where}, item {i + 1}"), i);
        // An array is enough for array types and for interfaces such as IReadOnlyList; a List is
        // made only where it does not fit.
        if (type.IsAssignableFrom(array.GetType())) return array;

        var list = type.IsInterface ? typeof(List<>).MakeGenericType(itemType) : type;
        // The class needs a constructor that takes a collection. The variable is declared as Array
        // and so goes in as one argument; an object[] would be spread over the parameters.
        return Activator.CreateInstance(list, array)!;
    }

    private IDictionary ReadDictionary(AssetValue value, Type type, string where)
    {
        var types = type.GetGenericArguments();
        var made = (IDictionary)Activator.CreateInstance(type.IsInterface ? typeof(Dictionary<,>).MakeGenericType(types) : type)!;
        foreach (var member in value.Children)
        {
            var key = ReadText(member.Name, types[0]) ?? throw Fault(member.Line, $"{where}: expected {Describe(types[0])} as the name, found '{member.Name}'{HintFor(member.Name, types[0])}");
            // The indexer lets a later entry with an equal key replace the earlier one, where Add
            // would throw.
            made[key] = Read(member, types[1], $"{where}, '{member.Name}'");
        }

        return made;
    }

    private static bool IsList(Type type) => type.IsArray || (type.IsGenericType && !IsDictionary(type) && type.GetGenericArguments().Length == 1 && typeof(IEnumerable).IsAssignableFrom(type));

    private static bool IsDictionary(Type type) => type.IsGenericType && type.GetGenericArguments().Length == 2 && typeof(IEnumerable).IsAssignableFrom(type);

    /// <summary>
    /// Null means that the text does not fit the type; the callers know the line and the place, and
    /// throw the fault.
    /// </summary>
    private static object? ReadText(string text, Type type)
    {
        var culture = CultureInfo.InvariantCulture;
        if (type == typeof(string) || type == typeof(object)) return text;
        // By name alone: what a number means changes when a name is added before it.
        if (type.IsEnum) return Enum.TryParse(type, text, ignoreCase: true, out var named) && !int.TryParse(text, culture, out _) ? named : null;
        if (type == typeof(Vector2)) return Numbers(text, 2) is [var x, var y] ? new Vector2(x, y) : null;
        if (type == typeof(Vector3)) return Numbers(text, 3) is [var x, var y, var z] ? new Vector3(x, y, z) : null;
        if (type == typeof(Vector4)) return Numbers(text, 4) is [var x, var y, var z, var w] ? new Vector4(x, y, z, w) : null;
        if (type == typeof(Quaternion)) return Numbers(text, 3) is [var x, var y, var z] ? Turns.FromAngles(new Vector3(x, y, z)) : null;
        if (type == typeof(Rect)) return Numbers(text, 4) is [var x, var y, var width, var height] ? new Rect(x, y, width, height) : null;
        if (type == typeof(Insets)) return Numbers(text, 4) is [var left, var top, var right, var bottom] ? new Insets(left, top, right, bottom) : null;

        try
        {
            // The invariant culture reads "1.5" alike on every machine. "300" for a byte
            // overflows, is caught below and ends as null.
            if (typeof(IConvertible).IsAssignableFrom(type)) return Convert.ChangeType(text.Trim(), type, culture);
            if (type.GetMethod("Parse", [typeof(string)]) is { IsStatic: true } parse) return parse.Invoke(null, [text]);
            return type.GetMethod("Parse", [typeof(string), typeof(IFormatProvider)]) is { IsStatic: true } parseIn ? parseIn.Invoke(null, [text, culture]) : null;
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException or TargetInvocationException)
        {
            return null;
        }
    }

    /// <summary>That many numbers with commas between them; a single one stands for all.</summary>
    internal static float[]? Numbers(string text, int count)
    {
        // For three numbers, "2" gives 2, 2, 2, while "1,2" gives null, as two parts are neither
        // three nor one. An empty text is one part that does not parse, so it gives null too.
        var parts = text.Split(',');
        if (parts.Length != count && parts.Length != 1) return null;

        var numbers = new float[count];
        for (var i = 0; i < count; i++)
            if (!float.TryParse(parts[parts.Length == 1 ? 0 : i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }

    private static string HintFor(string text, Type type) => type.IsEnum ? Spelling.Hint(text, Enum.GetNames(type)) : "";

    /// <summary>
    /// Worded to follow "expected" in a message; a type without a case of its own shows its bare
    /// name.
    /// </summary>
    private static string Describe(Type type) => type switch
    {
        { IsEnum: true } => Enum.GetNames(type) is { Length: <= MostNamesTold } names ? $"one of {string.Join(", ", names)}" : $"a {type.Name}",
        _ when type == typeof(bool) => "true or false",
        _ when type == typeof(int) || type == typeof(long) => "a whole number",
        _ when type == typeof(float) || type == typeof(double) => "a number",
        _ when type == typeof(Vector2) => "two numbers such as '12,34'",
        _ when type == typeof(Vector3) => "three numbers such as '1,2,3'",
        _ when type == typeof(Insets) => "left, top, right and bottom, such as '24,0,24,0'",
        _ => type.Name,
    };
}
