using Orvane.Engine;

namespace Orvane.BusinessLogic;

/// <summary>A part of a popup: a view made from a template, with its controller.</summary>
public abstract class SectionComponent<TView, TController>(string template) : OrvaneComponent
    where TView : class
    where TController : class, IDisposable
{
    public TController Controller { get; private set; } = null!;

    public void Initialize(ISectionsSpawner sectionsSpawner)
    {
        var prototype = Assets.Need<Template>(template).Prototype;
        var view = sectionsSpawner.SpawnElement<TView>(prototype) ?? throw new InvalidOperationException($"'{template}' has no {typeof(TView).Name}.");
        Controller = GetDependency<IControllersProvider>().Create<TController>();
        Connect(view);
    }

    /// <summary>Hands the view to the controller.</summary>
    protected abstract void Connect(TView view);

    // The view stays as it is while its popup fades out, and ends with that.
    protected override void OnDispose()
    {
        Controller?.Dispose();
        base.OnDispose();
    }
}
