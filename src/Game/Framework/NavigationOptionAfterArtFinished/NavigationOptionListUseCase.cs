using Orvane.Engine;

namespace Orvane.Framework;

/// <inheritdoc cref="INavigationOptionListUseCase"/>
[AutoRegisterUseCase]
public sealed class NavigationOptionListUseCase : OrvaneUseCase, INavigationOptionListUseCase
{
    private const string Bar = "Prefabs/NavigationOptionBar";

    private NavigationOptionListView? view;

    public void Initialize(Node spawnPoint, IShareTextureProvider shareTextureProvider) => view = Assets.Load<Template>(Bar)!.Instantiate<NavigationOptionListView>(spawnPoint);

    public async Task ShowOptionList(bool hideNextButton)
    {
        if (hideNextButton || view == null) return;

        view.ShowPanel();
        await Async.WaitFor(view.OnNextButtonClicked);
        if (view != null) view.HidePanel();
    }

    protected override void OnDispose()
    {
        if (view != null) EngineObject.Destroy(view.Node);
        base.OnDispose();
    }
}
