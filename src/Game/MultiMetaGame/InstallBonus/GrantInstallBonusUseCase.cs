using System.Globalization;
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame;

public interface IGrantInstallBonusUseCase : IDisposable
{
    /// <returns>Where the lotuses are to fly from.</returns>
    Task<Vector2> Show(int amount);
}

public interface IGrantInstallBonusComponent : IJourneyPopupComponent<IGrantInstallBonusController>;

public interface IGrantInstallBonusController
{
    Task<Vector2> Show(int amount);
}

public interface IGrantInstallBonusView
{
    OrvaneEventSource OnOkButtonClicked { get; set; }

    Vector2 GetLotusPosition();
    void SetAmountText(string amount);
    void Close();
}

[AutoRegisterUseCase]
public sealed class GrantInstallBonusUseCase : OrvaneUseCase, IGrantInstallBonusUseCase
{
    public async Task<Vector2> Show(int amount)
    {
        using var component = UsingObjectScope(CreateComponent<IGrantInstallBonusComponent>);
        return await Async.WaitFor(component.Controller.Show(amount));
    }
}

[AutoRegisterComponent]
public sealed class GrantInstallBonusComponent()
    : JourneyPopupComponent<IGrantInstallBonusView, IGrantInstallBonusController>(view => new GrantInstallBonusController(view)),
        IGrantInstallBonusComponent;

public sealed class GrantInstallBonusController(IGrantInstallBonusView view) : OrvaneObject, IGrantInstallBonusController
{
    private readonly AsyncTrigger closeTrigger = new();

    public async Task<Vector2> Show(int amount)
    {
        view.SetAmountText(amount.ToString(CultureInfo.InvariantCulture));
        view.OnOkButtonClicked += CreateHandler(closeTrigger.Invoke);
        await Async.WaitFor(closeTrigger);
        return view.GetLotusPosition();
    }

    protected override void OnDispose()
    {
        view.Close();
        base.OnDispose();
    }
}

/// <summary>Greets a player who comes from another of the games, and names his gift.</summary>
[AutoRegisterPopupView(nameof(PopupType.GrantInstallBonusPopup))]
public sealed class GrantInstallBonusView : JourneyPopupView, IGrantInstallBonusView
{
    [Field] private Node lotus = null!;
    [Field] private Text title = null!;
    [Field] private Button okButton = null!;

    public OrvaneEventSource OnOkButtonClicked { get; set; } = new();

    public Vector2 GetLotusPosition() => PositionOf(lotus);

    public void SetAmountText(string amount) => title.Content = Translate("CrossPromoOffers/install_bonus_received", amount);

    public void Close() => ClosePopup();

    protected override void OnStart() => _ = ReportPress(okButton, _ => OnOkButtonClicked.Invoke());
}
