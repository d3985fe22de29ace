namespace Orvane.Content;

/// <summary>Follows the user id when the cloud record brings another one.</summary>
public interface IUserIdConnector : IDisposable
{
    void Connect();
}
