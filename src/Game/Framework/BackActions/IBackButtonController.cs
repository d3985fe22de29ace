namespace Orvane.Framework.BackActions;

/// <summary>Gives the device's back button to whoever registered last.</summary>
public interface IBackButtonController
{
    void ClearAllRegistered();
}
