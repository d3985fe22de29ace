using Orvane.BusinessLogic;

namespace Orvane.Content;

/// <summary>Takes over the times at which arts were last opened from where older versions kept them.</summary>
public interface ILastOpenTimeDataMigration : IDisposable
{
    void MigrateDataIfNeeded();
}

/// <inheritdoc cref="ILastOpenTimeDataMigration"/>
[AutoRegisterUseCase]
public class LastOpenTimeDataMigration : OrvaneUseCase, ILastOpenTimeDataMigration
{
    private const string OldKey = "LAST_OPENED_ART_TIMES";

    public void MigrateDataIfNeeded()
    {
        var times = new Deprecated_PrefsDictionary<DateTime>(OldKey, loadNow: true);
        if (times.Value.Count == 0) return;

        var items = GetDependency<IUserState>().PlayableContent.AllItems.ToList();
        var transactions = GetDependency<ICoreTransactionsManager>();
        foreach (var (artId, time) in times.Value)
            if (items.Find(artId) is { } item) transactions.UpdateLastOpenTime(item, time);
        times.Value.Clear();
        times.SaveData();
    }
}
