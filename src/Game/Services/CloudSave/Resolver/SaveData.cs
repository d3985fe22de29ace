namespace Orvane.Services;

public enum StorageType
{
    Local = 0,
    Cloud = 1,

    /// <summary>The player takes the sign-in back through which the two records have met.</summary>
    Neither = 2,
}

public enum UserDataType
{
    Level = 0,
    Coins = 1,
    Galleries = 2,
    Dailies = 3,
    SaveTime = 4,
    Arts = 5,
}

/// <summary>What a player's record holds, in a few numbers for the player to compare.</summary>
public class SaveData(StorageType storageType)
{
    public StorageType StorageTypeData { get; } = storageType;

    /// <summary>In the order in which the values were added.</summary>
    public OrderedDictionary<UserDataType, long> UserData { get; } = [];

    public void AddUserData(UserDataType type, long value) => UserData[type] = value;

    public override string ToString() => string.Concat(UserData.Select(value => $"{value.Key} : {value.Value}, "));
}
