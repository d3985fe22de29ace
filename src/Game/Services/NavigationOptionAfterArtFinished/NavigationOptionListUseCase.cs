using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Services;

/// <inheritdoc cref="INavigationOptionListUseCase"/>
[AutoRegisterUseCase]
public sealed class NavigationOptionListUseCase : OrvaneUseCase, INavigationOptionListUseCase
{
    private const string Category = "AfterAnimationFinished";
    private const string ShareSource = "Share";

    [AutoDispose] private readonly INavigationOptionComponent component = new NavigationOptionComponent();
    // Most games have none.
    private readonly IExtraNavigationOptionsProvider? extraOptionsProvider = Orl.Get<IExtraNavigationOptionsProvider>();
    private readonly Dictionary<string, INavigationOption> options = [];
    private IShareTextureProvider shareTextureProvider = null!;

    [LogEvent(Category, "Continue")]
    public OrvaneEventSource OnLogContinue { get; set; } = new();

    [LogEvent(Category, "ExtraOptionImpression", ["optionId"])]
    public OrvaneEventSource<string> OnExtraOptionImpression { get; set; } = new();

    [LogEvent(Category, "ExtraOptionTap", ["optionId"])]
    public OrvaneEventSource<string> OnExtraOptionTap { get; set; } = new();

    public void Initialize(Node spawnPoint, IShareTextureProvider shareTextureProvider)
    {
        this.shareTextureProvider = shareTextureProvider;
        component.Initialize(spawnPoint);
        component.Controller.OnShareArtRequested += CreateAsyncHandler(Share);
        component.Controller.OnNextRequested += CreateHandler(OnLogContinue);
        component.Controller.OnExtraOptionRequested += CreateHandler<string>(InvokeExtraOption);
    }

    public async Task ShowOptionList(bool hideNextButton)
    {
        options.Clear();
        var extras = extraOptionsProvider is null ? [] : await Async.WaitFor(extraOptionsProvider.GetOptions());
        foreach (var option in extras)
        {
            options[option.OptionId] = option;
            OnExtraOptionImpression.Invoke(option.OptionId);
        }

        component.Controller.BuildExtraOptions(
            [.. extras.Select(option => new ExtraOptionDescriptor(option.OptionId, option.LocalizationKey, option.IconResourceKey))]);
        await component.Controller.EnablePanel(hideNextButton);
    }

    private void InvokeExtraOption(string optionId)
    {
        if (!options.TryGetValue(optionId, out var option)) return;

        OnExtraOptionTap.Invoke(optionId);
        Async.Run(option.Execute);
    }

    private async Task Share()
    {
        var processingScreen = GetDependency<IProcessingScreen>();
        using var share = CreateUseCase<IShareUseCase>();
        processingScreen.OnDisplay(ShareSource, allowClose: false);
        try
        {
            var texture = await Async.WaitFor(shareTextureProvider.GetTextureToShare());
            await Async.WaitFor(share.Share(texture));
        }
        finally
        {
            processingScreen.OnHide(ShareSource);
        }
    }
}
