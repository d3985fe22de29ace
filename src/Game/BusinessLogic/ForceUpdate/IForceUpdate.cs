namespace Orvane.BusinessLogic;

/// <summary>Asks for an update of the application when this version is too old.</summary>
public interface IForceUpdate : IDisposable
{
    Task TryDisplayForceUpdatePopup();
}
