using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame;

public interface IMultiAppAccessView : IDisposable
{
    OrvaneEventSource OnCloseButtonClicked { get; set; }

    void Init(IEnumerable<AppAccessDataView> rows);
}

/// <summary>The list of games that drops from the level in the header.</summary>
public sealed class MultiAppAccessView : OrvaneSceneObject, IMultiAppAccessView
{
    [Field] private AppAccessViewItem rowTemplate = null!;
    [Field] private Node content = null!;
    private readonly List<AppAccessViewItem> spawnedRows = [];

    public OrvaneEventSource OnCloseButtonClicked { get; set; } = new();

    public void Init(IEnumerable<AppAccessDataView> rows)
    {
        foreach (var row in rows)
        {
            try
            {
                Spawn(row);
            }
            catch (Exception error)
            {
                OVL.Error($"[MultiAppAccessView] Error while creating app info item: {error}");
            }
        }
    }

    public void CloseButtonClicked() => OnCloseButtonClicked.Invoke();

    protected override void OnDispose()
    {
        foreach (var row in spawnedRows) row.Dispose();
        spawnedRows.Clear();
        Destroy(Node);
        base.OnDispose();
    }

    private void Spawn(AppAccessDataView row)
    {
        var item = rowTemplate.Node.Copy(content).Get<AppAccessViewItem>()!;
        spawnedRows.Add(item);
        if (row.IsCurrentApp) item.ShowCurrentAppView(row.AppIcon, row.AppName);
        else item.ShowOtherAppView(row.AppIcon, row.AppName, row.IsRewardsClaimed, row.IsDailyClaimed, row.AppAccessCallback, row.ButtonTerm);
        item.ShowBonus(row.ShouldShowBonus);
        item.Node.SetActive(true);
    }
}

/// <summary>One game: this one by its name, another with ticks for what has been claimed there today.</summary>
public sealed class AppAccessViewItem : OrvaneSceneObject
{
    [Field] private Node nameArea = null!;
    [Field] private Node otherAppArea = null!;
    [Field] private Image icon = null!;
    [Field] private Button button = null!;
    [Field] private Toggle bonusToggle = null!;
    [Field] private Toggle dailyToggle = null!;
    [Field] private LocalisedLabel nameText = null!;
    [Field] private LocalisedLabel otherNameText = null!;
    [Field] private LocalisedLabel buttonLabel = null!;

    public void ShowCurrentAppView(Task<Optional<Sprite>> appIcon, string appName)
    {
        Show(appIcon, isCurrent: true);
        nameText.Term = appName;
        button.IsInteractable = false;
    }

    public void ShowOtherAppView(
        Task<Optional<Sprite>> appIcon, string appName, bool isRewardsClaimed, bool isDailyClaimed, Action? onClickCallback, string buttonTerm)
    {
        otherNameText.Term = appName;
        buttonLabel.Term = buttonTerm;
        Show(appIcon, isCurrent: false);
        (bonusToggle.IsOn, dailyToggle.IsOn) = (isRewardsClaimed, isDailyClaimed);
        if (onClickCallback is null)
        {
            OVL.Error("[AppAccessViewItem] onClickCallback is null");
            return;
        }

        button.IsInteractable = true;
        button.Clicked.AddListener(onClickCallback);
    }

    public void ShowBonus(bool isShown) => bonusToggle.Node.SetActive(isShown);

    private void Show(Task<Optional<Sprite>> appIcon, bool isCurrent)
    {
        nameArea.SetActive(isCurrent);
        otherAppArea.SetActive(!isCurrent);
        Async.Run(async () =>
        {
            if ((await Async.WaitFor(appIcon)).TryGetValue(out var sprite)) (icon.Sprite, icon.Color) = (sprite, Color.White);
        });
    }
}
