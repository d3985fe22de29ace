namespace Orvane.Services;

public enum LoadResponseStatusType
{
    Unknown = 0,
    OK = 1,
    UpToDate = 2,
    KeyNotExists = 3,
    UserNotExists = 4,
    CloudTokenNotExists = 5,
    AuthorizationFailed = 6,
    BadRequest = 7,
    InternalError = 8,
}

public enum SaveResponseStatusType
{
    Unknown = 0,
    OK = 1,
    Conflict = 2,
    AuthorizationFailed = 3,
    CloudTokenNotExists = 4,
    KeyIsLocked = 5,
    BadRequest = 6,
    InternalError = 7,
}

/// <summary>Reads the store's words for how a call went.</summary>
public static class ResponseHelper
{
    public static LoadResponseStatusType GetSuitableLoadResponseStatusType(string? status) => status switch
    {
        "ok" => LoadResponseStatusType.OK,
        "up_to_date" => LoadResponseStatusType.UpToDate,
        "key_not_exists" => LoadResponseStatusType.KeyNotExists,
        "user_not_exists" => LoadResponseStatusType.UserNotExists,
        "cloud_token_not_exists" => LoadResponseStatusType.CloudTokenNotExists,
        "authorization_failed" => LoadResponseStatusType.AuthorizationFailed,
        "bad_request" => LoadResponseStatusType.BadRequest,
        "internal_error" => LoadResponseStatusType.InternalError,
        _ => Unsupported(status, LoadResponseStatusType.Unknown),
    };

    public static SaveResponseStatusType GetSuitableSaveResponseStatusType(string? status) => status switch
    {
        "ok" => SaveResponseStatusType.OK,
        "conflict" => SaveResponseStatusType.Conflict,
        "authorization_failed" => SaveResponseStatusType.AuthorizationFailed,
        "cloud_token_not_exists" => SaveResponseStatusType.CloudTokenNotExists,
        "key_is_locked" => SaveResponseStatusType.KeyIsLocked,
        "bad_request" => SaveResponseStatusType.BadRequest,
        "internal_error" => SaveResponseStatusType.InternalError,
        _ => Unsupported(status, SaveResponseStatusType.Unknown),
    };

    private static T Unsupported<T>(string? status, T unknown)
    {
        OVL.Error((object)("Unsupported ResponseStatusType: " + status));
        return unknown;
    }
}
