namespace Orvane.Toolkit;

/// <summary>Gives the device's back key to the screen element in front: the one that was enabled last.</summary>
public interface IBackButtonController
{
    /// <summary>While there are any, the scenes' own stack of back actions leaves the key alone.</summary>
    bool HasActions();

    void Register(BackButtonSupport backButtonSupport);
    void UnRegister(BackButtonSupport backButtonSupport);

    /// <summary>For scenes that go. Open popups stay, and so do theirs.</summary>
    void ClearAllRegistered();

    void ChangeBackActivityState(bool isActive);
}
