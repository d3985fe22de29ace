using Orvane.Engine;

namespace Orvane.Library;

/// <summary>Makes views: copies of the templates registered for them, or of a template that the caller brings.</summary>
public interface IViewProvider
{
    /// <summary>None when the copy has no such component; the copy stays in the scene.</summary>
    T? Get<T>() where T : class;

    T? Get<T>(Node parent) where T : class;
    T? Get<T>(Node parent, Node template) where T : class;
    Node Get(Node parent, Node template);
}

public interface IViewRegistrar
{
    void Register<T>(Node template) where T : class;
    void Register(Type type, Node template);
}

public interface IViewFactory : IViewProvider, IViewRegistrar;

/// <inheritdoc cref="IViewProvider"/>
public class ViewFactory : OrvaneObject, IViewFactory
{
    private readonly Dictionary<Type, Node> _templates = [];

    public virtual T? Get<T>() where T : class => _templates[typeof(T)].Copy().Get<T>();

    public virtual T? Get<T>(Node parent) where T : class => Get<T>(parent, _templates[typeof(T)]);

    public virtual T? Get<T>(Node parent, Node template) where T : class => Get(parent, template).Get<T>();

    public virtual Node Get(Node parent, Node template) => template.Copy(parent);

    public virtual void Register<T>(Node template) where T : class => Register(typeof(T), template);

    public virtual void Register(Type type, Node template) => _templates[type] = template;
}

public sealed class ComponentsViewService : OrvaneService<ViewFactory>
{
    public override Type[] Interfaces { get; } = [typeof(IViewProvider), typeof(IViewRegistrar)];

    protected override void OnStart() => Service = new ViewFactory();
}
