using System.Globalization;
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.MultiMetaGame;

// All popups of the journey are made alike. A use case creates the component, which spawns the view and makes its
// controller; the use case awaits the controller and disposes the component, and with that the popup closes.

public interface IJourneyPopupComponent<out TController> : IDisposable
{
    TController Controller { get; }
}

public interface IJourneyPopupView
{
    void ClosePopup();
}

public abstract class JourneyPopupComponent<TView, TController> : OrvaneComponent where TView : class
{
    protected JourneyPopupComponent(Func<TView, TController> createController)
    {
        View = GetDependency<IViewPopupProvider>().GetPopupSync<TView>() ?? throw new InvalidOperationException($"{typeof(TView).Name} cannot be shown.");
        Controller = createController(View);
    }

    [AutoDispose] public TController Controller { get; }

    protected TView View { get; }
}

public abstract class JourneyPopupController<TView>(TView view) : OrvaneObject where TView : IJourneyPopupView
{
    protected readonly TView _view = view;

    protected override void OnDispose()
    {
        _view.ClosePopup();
        base.OnDispose();
    }
}

public abstract class JourneyPopupView : UIPopupView
{
    public virtual void ClosePopup() => UIPopup.ClosePopup();

    /// <summary>The middle of the screen once the popup is gone.</summary>
    protected static Vector2 PositionOf(Node node) =>
        node != null ? new(node.Position.X, node.Position.Y) : new(Screen.Width / 2f, Screen.Height / 2f);

    protected static string Translate(string term, object value) => string.Format(CultureInfo.InvariantCulture, Terms.Translate(term), value);

    /// <summary>Also ends when the popup has closed without it, so that no flow waits for ever.</summary>
    /// <returns>Whether the button was pressed.</returns>
    protected async Task<bool> WaitForPress(Button button)
    {
        var press = button.NextClick();
        await Waits.First(press, GenericComponent.WaitUntilClosed());
        if (press.IsCompletedSuccessfully) return true;

        // When the popup goes because the whole game does, the flow has ended by then, and starts nothing more.
        await Waits.NextFrame();
        return false;
    }

    protected async Task ReportPress(Button button, Action<bool> report) => report(await WaitForPress(button));
}

internal static class LevelLabel
{
    public const string Term = "MultiMetaGame/CURRENT_LEVEL";

    public static void SetLevel(this LocalisedLabel label, int level) => label.SetParameter("MULTIMETAGAME_LEVEL", level.AsText());

    public static string AsText(this int number) => number.ToString(CultureInfo.InvariantCulture);
}
