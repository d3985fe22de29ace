using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

public enum GameplayInputScheme { Undefined = 0, OneHanded = 1, TwoHanded = 2 }

/// <summary>How the player holds the phone, for all arts.</summary>
public interface IGameplayInputScheme
{
    GameplayInputScheme InputScheme { get; set; }
}

[AutoRegister]
public sealed class GameplayInputSchemeService : OrvaneObject, IGameplayInputScheme
{
    private readonly PrefsValue<int> _initialInputConfig = new("BlockJigsaw_InitialInputConfig", 0);

    /// <summary>On a wide screen always two-handed, and what holds on an upright one stays kept meanwhile. A damaged value counts as no choice yet.</summary>
    public GameplayInputScheme InputScheme
    {
        get => Screen.IsWide ? GameplayInputScheme.TwoHanded : (GameplayInputScheme)_initialInputConfig.Value is var scheme && Enum.IsDefined(scheme) ? scheme : GameplayInputScheme.Undefined;
        set => _initialInputConfig.Value = (int)value;
    }
}

public interface ISelectInputScheme : IDisposable
{
    /// <summary>Asks the player, and stores the answer.</summary>
    Task ChooseScheme();
}

[AutoRegisterUseCase]
public sealed class SelectInputScheme : OrvaneUseCase, ISelectInputScheme
{
    [Inject] private readonly IGameplayInputScheme _inputScheme = null!;

    public async Task ChooseScheme()
    {
        using var screen = CreateComponent<ISelectInputSchemeComponent>();
        _inputScheme.InputScheme = await Async.WaitFor(screen.Controller.ShowSelectInputSchemeScreen(_inputScheme.InputScheme));
    }
}

/// <summary>The entry of the settings panel, on phones only.</summary>
public sealed class InputSchemeSettings : OrvaneObject, ISettingsOption
{
    private const string Title = "Input Settings";

    public async Task OnSelected()
    {
        using var choice = CreateUseCase<ISelectInputScheme>();
        await Async.WaitFor(choice.ChooseScheme());
    }

    /// <summary>A window may be wide by now, and whoever plays with a mouse holds no phone: there the choice would change nothing.</summary>
    public ValueWithReason<bool> ShouldOptionBeActive() =>
        new(!Input.IsMouse && !Screen.IsWide && GetDependency<IConfigurationProvider>().CreateConfig<InitialInputConfig>().AllowSchemeChange);

    public string GetLocalizedTerm() => Title;
    public bool IsLocalizationEnabled() => false;
    public string GetDefaultText() => Title;
}
