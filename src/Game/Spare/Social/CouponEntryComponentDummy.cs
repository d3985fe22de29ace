namespace Orvane.Social;

public interface ICouponEntryTestComponent
{
    ICouponEntryTestController TestController { get; }
}

public interface ICouponEntryTestController
{
    void SimulateConfirm(string code);
    void SimulateDismiss();
}

/// <summary>An entry of a code without a popup, for driving what waits for one. The game itself never makes it.</summary>
public sealed class CouponEntryComponentDummy : OrvaneComponent, ICouponEntryComponent, ICouponEntryTestComponent
{
    [AutoDispose] private readonly CouponEntryControllerDummy controller = new();

    public ICouponEntryController Controller => controller;
    public ICouponEntryTestController TestController => controller;
}

public sealed class CouponEntryControllerDummy : OrvaneObject, ICouponEntryController, ICouponEntryTestController
{
    private readonly AsyncTrigger<string> _resultTrigger = new();

    public Task<string> Run() => Async.WaitFor(_resultTrigger);

    public void SimulateConfirm(string code) => _resultTrigger.Invoke(code);

    public void SimulateDismiss() => _resultTrigger.Invoke("");
}
