using System.Reflection;
using System.Text;
using Orvane.Engine;

namespace Orvane.Library;

/// <summary>
/// Tells which members of which classes carry <see cref="Inject"/>, <see cref="AutoDispose"/> or an analytics mark, so that
/// nothing has to search the classes while the application runs. Written by each build.
/// </summary>
public sealed class OrvaneObjectRepository : DataAsset
{
    public const string AssetName = "OrvaneObjectRepository_V2";

    /// <summary>The one that came with this build.</summary>
    public static OrvaneObjectRepository Load() => Assets.Load<OrvaneObjectRepository>(AssetName)
        ?? throw new InvalidOperationException($"The build has written no {AssetName}: its project has to import BuildAssets.targets.");

    internal const BindingFlags OwnMembers = AllMembers | BindingFlags.DeclaredOnly;
    private const BindingFlags AllMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    // One line a class, member and mark: "class;member;mark", with full names.
    [Field] private string orvaneObjectFieldsDB = "";
    [Field] private string orvaneObjectPropertiesDB = "";

    private Dictionary<string, OrvaneObjectAttributesMap> _orvaneObjectFields = [];
    private Dictionary<string, OrvaneObjectAttributesMap> _orvaneObjectProperties = [];

    /// <summary>The marks of one class.</summary>
    public sealed class OrvaneObjectAttributesMap
    {
        /// <summary>The types of the marks that each member carries.</summary>
        public MultiValueDictionary<string, Type?> ItemsCache { get; } = [];

        internal void AddItem(string member, Type? attributeType) => ItemsCache.Add(member, attributeType);
    }

    public OrvaneObjectAttributesMap? GetFieldsCacheName(string className) => _orvaneObjectFields.GetValueOrDefault(className);

    public OrvaneObjectAttributesMap? GetPropertiesAttributes(string className) => _orvaneObjectProperties.GetValueOrDefault(className);

    // With the reading, which another thread does while the first picture comes.
    protected override void OnLoaded() =>
        (_orvaneObjectFields, _orvaneObjectProperties) = (Parse(orvaneObjectFieldsDB), Parse(orvaneObjectPropertiesDB));

    /// <summary>The fields that the class itself declares with one of the marks.</summary>
    internal IEnumerable<FieldInfo> FindOwnFields(Type type, params Type[] marks)
    {
        if (GetFieldsCacheName(NameOf(type)) is not { } map) yield break;

        foreach (var (name, attributes) in map.ItemsCache)
            if (attributes.Any(marks.Contains) && type.GetField(name, OwnMembers) is { } field) yield return field;
    }

    /// <summary>Lists the marked members of all classes of the given modules.</summary>
    public static OrvaneObjectRepository Build(IEnumerable<Assembly> modules)
    {
        var (fields, properties) = (new StringBuilder(), new StringBuilder());
        foreach (var type in modules.SelectMany(module => module.GetTypes()))
        {
            foreach (var field in type.GetFields(AllMembers))
                List(fields, type, field.Name, field.IsDefined(typeof(AutoDispose)), field.IsDefined(typeof(Inject)), isLogged: false);

            // An event may be marked on the interface that declares it.
            var candidates = type.GetProperties(AllMembers | BindingFlags.Static)
                .Concat(type.GetInterfaces().SelectMany(contract => contract.GetProperties()))
                .GroupBy(property => property.Name);
            foreach (var property in candidates)
                List(properties, type, property.Key,
                    property.Any(candidate => candidate.IsDefined(typeof(AutoDispose))), isInjected: false,
                    property.Any(candidate => Attribute.IsDefined(candidate, typeof(LogAttribute), inherit: true)));
        }

        var repository = new OrvaneObjectRepository
        {
            orvaneObjectFieldsDB = fields.ToString(),
            orvaneObjectPropertiesDB = properties.ToString(),
        };
        repository.OnLoaded();
        return repository;

        static void List(StringBuilder table, Type type, string member, bool isDisposed, bool isInjected, bool isLogged)
        {
            if (isDisposed) table.Append($"{type.FullName};{member};{typeof(AutoDispose).FullName}\n");
            if (isInjected) table.Append($"{type.FullName};{member};{typeof(Inject).FullName}\n");
            if (isLogged) table.Append($"{type.FullName};{member};{typeof(LogAttribute).FullName}\n");
        }
    }

    /// <summary>Generic classes are listed once, under the name of their definition.</summary>
    private static string NameOf(Type type) => (type.IsGenericType ? type.GetGenericTypeDefinition() : type).FullName!;

    private static Dictionary<string, OrvaneObjectAttributesMap> Parse(string table)
    {
        var marks = new[] { typeof(AutoDispose), typeof(Inject), typeof(LogAttribute) }.ToDictionary(static mark => mark.FullName!);
        Dictionary<string, OrvaneObjectAttributesMap> classes = [];
        foreach (var line in table.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var fields = line.Split(';', StringSplitOptions.RemoveEmptyEntries);
            if (!classes.TryGetValue(fields[0], out var map)) classes[fields[0]] = map = new OrvaneObjectAttributesMap();
            map.AddItem(fields[1], marks.GetValueOrDefault(fields[2]));
        }

        return classes;
    }
}
