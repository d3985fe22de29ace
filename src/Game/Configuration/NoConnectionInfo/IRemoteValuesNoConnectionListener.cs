namespace Orvane.Configuration;

/// <summary>Is told when the start waits for remote values that do not come.</summary>
public interface IRemoteValuesNoConnectionListener
{
    void ProvideBadConnectionInfo();
    void ProvideNoConnectionInfo();
}
