using Orvane.Engine.Drawing;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

/// <summary>The popup of a new level. Disposing it closes the popup and cancels who waits.</summary>
public interface ILevelUpComponent : IDisposable
{
    /// <param name="colors">Of the confetti.</param>
    /// <param name="firstLevel">The first of the levels to tell of.</param>
    Task Show(IReadOnlyList<Color> colors, int firstLevel);
}

public interface ILevelUpController : IDisposable
{
    Task Display(ILevelUpView view, IReadOnlyList<Color> colors, int firstLevel);
}

/// <inheritdoc cref="ILevelUpComponent"/>
[AutoRegisterComponent]
public class LevelUpComponent : OrvaneComponent, ILevelUpComponent
{
    [Inject] private readonly IControllersProvider _controllersProvider = null!;
    [Inject] private readonly IViewPopupProvider _viewPopupProvider = null!;

    public async Task Show(IReadOnlyList<Color> colors, int firstLevel)
    {
        using var controller = UsingObjectScope(_controllersProvider.Create<ILevelUpController>);
        if (_viewPopupProvider.GetPopupSync<ILevelUpView>() is { } view) await Async.WaitFor(controller.Display(view, colors, firstLevel));
    }
}

[AutoRegisterController]
public class LevelUpController : OrvaneController, ILevelUpController
{
    [AutoDispose] private ILevelUpView? _view;

    public Task Display(ILevelUpView view, IReadOnlyList<Color> colors, int firstLevel)
    {
        _view = view;
        return view.Display(colors, firstLevel);
    }
}
