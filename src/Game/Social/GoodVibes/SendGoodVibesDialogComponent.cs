/*
 * Lets the player choose a vibe and ask for it to be sent. The component opens the view, and Run
 * fills it: it loads the templates, puts the vibes in order, places the first on the stage and
 * adds a button for each. Only then does it listen to the view, whose events change the stage,
 * pass on the wish to send, or close. Run then waits for Close, while the subscriber to
 * OnSendGoodVibesRequested does the sending.
 */
using Orvane.Engine;

namespace Orvane.Social;

public interface ISendGoodVibesDialogComponent : IDisposable
{
    ISendGoodVibesDialogController Controller { get; }
}

/// <summary>All vibes to choose from, and the chosen one in large.</summary>
[AutoRegisterComponent]
public sealed class SendGoodVibesDialogComponent : SocialDialogComponent, ISendGoodVibesDialogComponent
{
    /// <summary>
    /// The controller exists as soon as the component does, so the caller can subscribe before it
    /// calls Run with the names.
    /// </summary>
    public SendGoodVibesDialogComponent() => Controller = new SendGoodVibesDialogController(Open<ISendGoodVibesDialogView>());

    [AutoDispose] public ISendGoodVibesDialogController Controller { get; }
}

public interface ISendGoodVibesDialogController : IDisposable
{
    /// <summary>With the id of the chosen vibe. The dialog stays open.</summary>
    OrvaneEventSource<string> OnSendGoodVibesRequested { get; set; }

    /// <summary>Ends with <see cref="Close"/>, or when the player leaves. Without an id any vibe is chosen at first.</summary>
    Task Run(string friendName, string selectedVibeId);

    void Close();
}

public sealed class SendGoodVibesDialogController(ISendGoodVibesDialogView view) : OrvaneObject, ISendGoodVibesDialogController
{
    private const float StageScale = 0.97f;
    private const float IconScale = 0.5f;
    private const float SelectedIconScale = 0.71f;

    [Inject] private readonly ISocialGoodVibesProvider _goodVibesProvider = null!;
    private readonly AsyncTrigger _closeTrigger = new();
    [AutoDispose] private readonly SocialAnimFactory _animFactory = new();
    [AutoDispose] private readonly List<SocialSkeletonAnimationView> _animationViews = [];
    [AutoDispose] private readonly SocialVibesLocalizationProvider _vibesLocalizationProvider = new();
    [AutoDispose] private SocialSkeletonAnimationView? _selectedAnimationView;
    /// <summary>
    /// The row that is being filled. It is null only before the first vibe, for which the view asks
    /// for a new row, so AddVibe finds it set.
    /// </summary>
    private SingleGoodVibeRowView? _currentRow;

    public OrvaneEventSource<string> OnSendGoodVibesRequested { get; set; } = new();

    public async Task Run(string friendName, string selectedVibeId)
    {
        view.Initialize();
        // Without either template no button can be built. Run then returns at once, and its caller
        // goes on as if the dialog had been closed.
        if (Load("Social/SocialSingleGoodVibeView") is not { } button || Load("Social/SocialSingleRow") is not { } row) return;
        // Also leaves when there are no vibes, as the stage needs a first one.
        if (Arrange(selectedVibeId) is not [var first, ..] vibeIds) return;

        // Made before the handlers are attached, since SetNewSelectedAnimView changes this
        // animation and doesn't create one.
        _selectedAnimationView = CreateAnimation(first, view.SelectedVibeTransform, StageScale);
        _selectedAnimationView.RunAnimInLoop();
        foreach (var vibeId in vibeIds) AddVibe(vibeId, friendName, button, row);

        // The first choice is made by now, and was on the stage before it.
        view.OnGoodVibeSelected += CreateHandler(OnSendGoodVibesRequested);
        view.OnGoodVibeSelectChanged += CreateHandler<string>(SetNewSelectedAnimView);
        view.OnCloseButtonClicked += CreateHandler(Close);
        await Async.WaitFor(_closeTrigger);
    }

    public void Close() => _closeTrigger.Invoke();

    private Template? Load(string path)
    {
        var template = Assets.Load<Template>(path);
        if (template is null) OVL.Error($"The template '{path}' is missing.");
        return template;
    }

    /// <summary>In another order each time, but the wanted one first.</summary>
    private List<string> Arrange(string selectedVibeId)
    {
        // A list of its own, so that moving an entry leaves the provider's ids alone.
        var vibeIds = _goodVibesProvider.GetAllGoodVibeIds(isReceiving: false).Shuffle().ToList();
        if (string.IsNullOrEmpty(selectedVibeId)) return vibeIds;

        // Moves the wanted id to the front: with b wanted, c, a, b becomes b, c, a. An unknown id
        // is logged and the shuffled order stands, so a random vibe comes first.
        if (vibeIds.Remove(selectedVibeId)) vibeIds.Insert(0, selectedVibeId);
        else OVL.Error($"Selected vibe ID '{selectedVibeId}' not found in available vibes list");
        return vibeIds;
    }

    private void AddVibe(string vibeId, string friendName, Template buttonTemplate, Template rowTemplate)
    {
        // Must be asked before each button, as the view counts the buttons in its row. Seven vibes
        // give rows of 3, 3 and 1.
        if (view.ShouldCreateNewRow())
        {
            _currentRow = rowTemplate.Instantiate<SingleGoodVibeRowView>(view.VibeButtonsSection);
            view.RegisterRow(_currentRow);
        }

        var button = buttonTemplate.Instantiate<SingleGoodVibeView>(_currentRow!.Node, vibeId);
        // Drawn once for each vibe, so going back to a vibe shows the same text again.
        var text = _vibesLocalizationProvider.GetRandomLocalizedText(vibeId, isToSend: true, friendName);
        view.AddVibe(button, vibeId, _vibesLocalizationProvider.GetVibeName(vibeId), text, _currentRow);
        // Each button carries two animations, one for its normal and one for its chosen look. Both
        // go into the list that is disposed with the controller.
        _animationViews.Add(CreateAnimation(vibeId, button.VibePlacement, IconScale));
        _animationViews.Add(CreateAnimation(vibeId, button.SelectedVibePlacement, SelectedIconScale));
    }

    private SocialSkeletonAnimationView CreateAnimation(string vibeId, Node parent, float scale)
    {
        var animation = _animFactory.CreateVibeAnim(vibeId, parent, isForDialogs: false);
        animation.SetCustomSize(scale);
        return animation;
    }

    private void SetNewSelectedAnimView(string vibeId)
    {
        _selectedAnimationView!.ChangeAnimation(_goodVibesProvider.GetGoodVibeAnimationData(vibeId));
        _selectedAnimationView.RunAnimInLoop();
    }
}
