using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.MultiMetaGame;

namespace Orvane.Tools;

/// <summary>The page of the journey: its event as the game sees it, and what the backend can be told to pretend.</summary>
public sealed class MultiMetaGameDebugConsoleTab : OrvaneSceneObject
{
    [Field] private Button addLotusRequest = null!;
    [Field] private Button claimEventRequest = null!;
    [Field] private Button requestRefresh = null!;
    [Field] private Button printEventInfoRequest = null!;
    [Field] private Text eventInfo = null!;
    [Field] private TextEntry pointsCount = null!;
    [Field] private Button printCurrentInfo = null!;
    [Field] private Button forceSetLevel = null!;
    [Field] private Button resetForceValues = null!;
    [Field] private Button invalidateInAllSKUPlayer = null!;
    [Field] private Button copyCredentialsToClipboard = null!;
    [Field] private Text info = null!;
    [Field] private TextEntry levelForceValue = null!;
    [Field] private Text credentialsInfo = null!;
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    [Inject] private readonly IClaimMultiMetaGameLevelingEvent _claim = null!;
    [Inject] private readonly IProgressMultiMetaGameLevelingEvent _addPoints = null!;
    [Inject] private readonly IRefreshMultiMetaGame _refreshMultiMetaGame = null!;
    [Inject] private readonly MultiMetaGameConfig _multiMetaGameConfig;
    [Inject] private readonly IMultiMetaGameUserIdProvider _userIdProvider = null!;

    [AutoDispose] private ForceValuesRemoteHelper? _forceValuesRemoteHelper;

    public void PrintEventInfo() => eventInfo.Content = $"Current level: {_multiMetaGame.CurrentLevel}\n"
        + (_multiMetaGame.GetLevelingEvent().TryGetValue(out var active) ? Describe(active) : "No event is active");

    public void RequestRefresh()
    {
        _refreshMultiMetaGame.Refresh(withHighPriority: false);
        PrintEventInfo();
    }

    public void ClaimEvent()
    {
        _claim.Claim();
        PrintEventInfo();
    }

    public void AddPoints()
    {
        if (pointsCount.AsNumber() is not { } points)
        {
            OVL.Error("Points count is not a number");
            return;
        }

        _addPoints.AddPoints(points);
        PrintEventInfo();
    }

    public void PrintRemoteForceInfo() => ShowAnswer(_forceValuesRemoteHelper!.GetCurrentForceStatus());

    public void ResetForceValues() => ShowAnswer(_forceValuesRemoteHelper!.RemoveOverrides());

    public void ForceSetLevel()
    {
        if (levelForceValue.AsNumber() is { } level) ShowAnswer(_forceValuesRemoteHelper!.SetNewLevel(level));
        else OVL.Error("level force value is not a number");
    }

    public void InvalidatePlayersInAllSKUs() => ShowAnswer(_forceValuesRemoteHelper!.InvalidatePlayerInAllSKUs());

    public void CopyCredentialsToClipboard() => SystemActions.Clipboard = Credentials(token => token);

    protected override void OnStart()
    {
        _forceValuesRemoteHelper = UsingObjectScope(() => new ForceValuesRemoteHelper());
        printEventInfoRequest.Clicked.AddListener(PrintEventInfo);
        claimEventRequest.Clicked.AddListener(ClaimEvent);
        addLotusRequest.Clicked.AddListener(AddPoints);
        requestRefresh.Clicked.AddListener(RequestRefresh);
        printCurrentInfo.Clicked.AddListener(PrintRemoteForceInfo);
        resetForceValues.Clicked.AddListener(ResetForceValues);
        forceSetLevel.Clicked.AddListener(ForceSetLevel);
        copyCredentialsToClipboard.Clicked.AddListener(CopyCredentialsToClipboard);
        invalidateInAllSKUPlayer.Clicked.AddListener(InvalidatePlayersInAllSKUs);
        if (_multiMetaGameConfig.IsConnectionDummy) info.Content = "Dummy connection is enabled, no data will be sent to the server";
    }

    protected override void OnEnabled() => credentialsInfo.Content = Credentials(ConsoleTexts.Mask);

    private static string Describe(IMultiMetaGameLevelingEvent active) =>
        FormattableString.Invariant($"Event is active\nStatus: {active.Status}\nStart time utc: {active.StartTime}\nEnd time utc: {active.EndTime}\n")
        + $"Points required: {active.PointsRequired}\nPoints collected: {active.PointsCollected}\n";

    private string Credentials(Func<string, string> showToken)
    {
        var account = _userIdProvider.GetAccountId();
        return $"Account id: {account.Id}\nCredential token: {showToken(account.CredentialToken)}";
    }

    private void ShowAnswer(Task<string> answer) => Async.Run(async () => info.Content = await Async.WaitFor(answer));
}
