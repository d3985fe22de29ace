using Orvane.Engine;

namespace Orvane.UI;

public interface IUIViewsFactoryDB
{
    void RegisterViews();
}

/// <summary>The template of a view, by the component that is the view.</summary>
public sealed class ViewRegisterObject
{
    [Field] public OrvaneSceneObject RegisterType { get; private set; } = null!;

    /// <summary>What else on the template could be its view.</summary>
    public List<OrvaneSceneObject> GetRegisteredTypes() => RegisterType == null ? [] : [.. RegisterType.Node.GetAll<OrvaneSceneObject>()];
}

/// <summary>Lists the templates from which views are made.</summary>
public sealed class UIViewsFactoryDB : OrvaneSceneObject, IUIViewsFactoryDB
{
    [Field] private List<ViewRegisterObject> registerObjects = [];

    public void RegisterViews()
    {
        var registrar = GetDependency<IViewRegistrar>();
        foreach (var view in registerObjects)
        {
            var type = view.RegisterType.GetType();
            registrar.Register(type, view.RegisterType.Node);
            foreach (var contract in type.GetInterfaces()) registrar.Register(contract, view.RegisterType.Node);
        }
    }
}
