using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Services;

namespace Orvane.UI;

/// <summary>The dot on the daily tab, while a picture of this month waits to be claimed.</summary>
public sealed class DailyReminder : OrvaneObject
{
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;

    [AutoDispose] private readonly IReminderComponent _reminderComponent;
    private List<IPlayableContentItem> _artsToClaim = [];

    public DailyReminder(IReminderAnchor anchor)
    {
        _reminderComponent = CreateComponent<IReminderComponent>();
        _reminderComponent.Controller.Setup(anchor, new ReminderShowOptions().WithAnchoredPosition(new(8, 2)));
        // Midnight may pass over the open menu.
        GetDependency<IContentUnlockStateManager>().OnUnlockStateRefreshComplete += CreateHandler(Activate);
    }

    public void Activate()
    {
        var now = _dateProvider.Now;
        var months = _userState.PlayableContent.Daily.Collections;
        var current = months.FirstOrDefault(month => (month.ReleaseDate.Year, month.ReleaseDate.Month) == (now.Year, now.Month));
        List<IPlayableContentItem> waiting = [.. current?.Items.Where(Waits) ?? []];
        foreach (var art in waiting.Except(_artsToClaim)) art.OnChanged += CreateHandler<IPlayableContentItem>(_ => Refresh());
        _artsToClaim = waiting;
        _reminderComponent.Controller.EnableReminder();
        Refresh();
    }

    private static bool Waits(IPlayableContentItem art) => art.GetLockType() == ArtLockType.DailyToClaim;

    private void Refresh()
    {
        if (!_artsToClaim.Exists(Waits)) _reminderComponent.Controller.DisableReminder();
    }
}
