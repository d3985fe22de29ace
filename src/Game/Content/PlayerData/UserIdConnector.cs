namespace Orvane.Content;

/// <summary>Follows the user id when the cloud record brings another one.</summary>
public interface IUserIdConnector : IDisposable
{
    void Connect();
}

/// <inheritdoc cref="IUserIdConnector"/>
[AutoRegisterUseCase]
public class UserIdConnector : OrvaneUseCase, IUserIdConnector
{
    [Inject] private readonly IDataAccess _dataAccess = null!;
    [Inject] private readonly IUserIdUpdater _userIdUpdater = null!;

    public void Connect() => _dataAccess.OnChanged += CreateHandler(() => _userIdUpdater.UpdateUserId(_dataAccess.UserID));
}
