using Orvane.Content;
using Orvane.Engine.Drawing;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

/// <summary>The popup of a new level. Disposing it closes the popup and cancels who waits.</summary>
public interface ILevelUpComponent : IDisposable
{
    /// <param name="colors">Of the confetti.</param>
    /// <param name="opened">The collections to tell of; without any, the popup tells of those that come soon.</param>
    Task Show(IReadOnlyList<Color> colors, List<IUnlockableContentCollection> opened);
}

public interface ILevelUpController : IDisposable
{
    Task Display(ILevelUpView view, IReadOnlyList<Color> colors, List<IUnlockableContentCollection> opened);
}

/// <inheritdoc cref="ILevelUpComponent"/>
[AutoRegisterComponent]
public class LevelUpComponent : OrvaneComponent, ILevelUpComponent
{
    [Inject] private readonly IControllersProvider _controllersProvider = null!;
    [Inject] private readonly IViewPopupProvider _viewPopupProvider = null!;

    public async Task Show(IReadOnlyList<Color> colors, List<IUnlockableContentCollection> opened)
    {
        using var controller = UsingObjectScope(_controllersProvider.Create<ILevelUpController>);
        if (_viewPopupProvider.GetPopupSync<ILevelUpView>() is { } view) await Async.WaitFor(controller.Display(view, colors, opened));
    }
}

[AutoRegisterController]
public class LevelUpController : OrvaneController, ILevelUpController
{
    [AutoDispose] private ILevelUpView? _view;

    public Task Display(ILevelUpView view, IReadOnlyList<Color> colors, List<IUnlockableContentCollection> opened)
    {
        _view = view;
        return view.Display(colors, opened);
    }
}
