using System.Collections.Concurrent;
using System.Reflection;

namespace Orvane.Engine;

/// <summary>The members of a class that asset files may preset, by the names that they have there.</summary>
internal sealed class FieldTable
{
    private static readonly ConcurrentDictionary<Type, FieldTable> Known = new();
    private readonly Dictionary<string, PresetField> byName = [];

    private FieldTable(Type type)
    {
        // Base classes first: what they hold is there when a derived class's property reacts to its value.
        if (type.BaseType is { } parent && parent != typeof(object))
        {
            var inherited = Of(parent);
            Fields.AddRange(inherited.Fields);
            foreach (var (name, field) in inherited.byName) byName[name] = field;
        }

        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var member in ListedClass.Of(type)?.Members ?? [])
        {
            var names = member.Split('=');
            var field = new PresetField((MemberInfo?)type.GetField(names[0], own) ?? type.GetProperty(names[0], own)!);
            Fields.Add(field);
            byName[field.Name] = field;
            if (names is [_, var other]) byName[PresetField.NameInFiles(other)] = field;
        }
    }

    public List<PresetField> Fields { get; } = [];
    public IEnumerable<string> Names => byName.Keys;

    public static FieldTable Of(Type type) => Known.GetOrAdd(type, static wanted => new FieldTable(wanted));

    public PresetField? Find(string name) => byName.GetValueOrDefault(name) ?? byName.GetValueOrDefault(PresetField.NameInFiles(name));
}

/// <summary>One such member.</summary>
internal sealed class PresetField
{
    private readonly FieldInfo? field;
    private readonly PropertyInfo? property;

    public PresetField(MemberInfo member)
    {
        field = member as FieldInfo;
        property = member as PropertyInfo;
        Type = field?.FieldType ?? property!.PropertyType;
        Name = NameInFiles(member.Name);
    }

    public string Name { get; }
    public Type Type { get; }

    /// <summary>A member that can only be filled, such as a signal.</summary>
    public bool IsFixed => property is { CanWrite: false };

    public object? Get(object target) => field is not null ? field.GetValue(target) : property!.GetValue(target);

    public void Set(object target, object? value)
    {
        if (field is not null) field.SetValue(target, value);
        else property!.SetValue(target, value);
    }

    /// <summary>"_okButton" and "OkButton" are both written "okButton".</summary>
    public static string NameInFiles(string name)
    {
        var plain = name.TrimStart('_');
        return plain.Length == 0 ? name : char.ToLowerInvariant(plain[0]) + plain[1..];
    }
}
