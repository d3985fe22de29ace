namespace Orvane.Content.PlayerData;

/// <summary>Takes over the times at which arts were last opened from where older versions kept them.</summary>
public interface ILastOpenTimeDataMigration : IDisposable
{
    void MigrateDataIfNeeded();
}

/// <summary>Follows the user id when the cloud record brings another one.</summary>
public interface IUserIdConnector : IDisposable
{
    void Connect();
}
