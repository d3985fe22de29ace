using System.Runtime.CompilerServices;
using Orvane.Engine;

namespace Orvane.Library;

/// <summary>A service whose working object is a component of a template, copied when the service starts.</summary>
public abstract class GenericOrvaneService<T> : OrvaneService<T> where T : class
{
    private Type[] _interfaces = [];

    protected GenericOrvaneService() { }

    protected GenericOrvaneService(Node parent, string templateName)
    {
        TemplateName = templateName;
        SpawnAction = () => Service = SpawnTemplate<T>(parent);
    }

    public override Type[] Interfaces => _interfaces;

    /// <summary>The path by which the template is loaded.</summary>
    protected virtual string TemplateName { get; } = "";

    protected Action? SpawnAction { get; set; }

    /// <summary>Publishes under the class itself, and under these types.</summary>
    protected void RegisterInterfaces(Type[] types) => _interfaces = [typeof(T), .. types];

    protected override void OnStart()
    {
        SpawnAction?.Invoke();
        Initialize();
    }

    /// <summary>Prepares the new working object before it is published.</summary>
    protected virtual void Initialize() { }

    protected TComponent SpawnTemplate<TComponent>(Node parent) where TComponent : class
    {
        var template = Assets.Load<Template>(TemplateName)
            ?? throw new Exception($"{Prefix()}. AppDependencyFromPrefab. PrefabNotFound: {TemplateName}");
        return template.Instantiate(parent).Get<TComponent>()
            ?? throw new Exception($"Prefab does not have class: {TemplateName}");

        static string Prefix([CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
            LogsPrefix.GetLogMessagePrefix(printFilePath: false, nameof(SpawnTemplate), file, line);
    }
}
