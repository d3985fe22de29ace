using Orvane.Engine;

namespace Orvane.MultiMetaGame;

/// <summary>The list of the sister games; it closes when this is disposed.</summary>
public interface IMultiAppAccessUseCase : IDisposable
{
    Task DisplayAppAccessView(Node parent);
}

public interface IMultiAppAccessComponent : IDisposable
{
    IMultiAppAccessController GetMultiAppAccessController(Node parent);
}

[AutoRegisterUseCase]
public sealed class MultiAppAccessUseCase : OrvaneUseCase, IMultiAppAccessUseCase
{
    [AutoDispose] private IMultiAppAccessComponent? component;

    public Task DisplayAppAccessView(Node parent)
    {
        component = CreateComponent<IMultiAppAccessComponent>();
        return Async.WaitFor(component.GetMultiAppAccessController(parent).ShowView());
    }
}

[AutoRegisterComponent]
public sealed class MultiAppAccessComponent : OrvaneComponent, IMultiAppAccessComponent
{
    [AutoDispose] private IMultiAppAccessController? controller;
    [AutoDispose] private IMultiAppAccessView? view;

    public IMultiAppAccessController GetMultiAppAccessController(Node parent)
    {
        view = GetDependency<IViewProvider>().Get<IMultiAppAccessView>(parent)!;
        return controller = new MultiAppAccessController(view);
    }
}
