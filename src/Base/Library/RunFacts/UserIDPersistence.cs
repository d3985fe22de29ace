namespace Orvane.Library;

/// <summary>The user id that the player's record had last.</summary>
internal sealed class UserIDPersistence
{
    private const string DEFAULT_USER_ID = "empty";

    private readonly PrefsValue<string> _userId = new("Helpers_UserIDPersistence_userID", DEFAULT_USER_ID);

    public string UserId => _userId.Value;

    public void Set(string userId) => _userId.Value = userId;

    public string GetDefaultValue() => DEFAULT_USER_ID;
}
