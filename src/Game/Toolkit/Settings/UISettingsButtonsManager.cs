/*
 * Builds a button component for each option on construction, in the order of the list, and keeps
 * the pairs for refreshing and disposal. A click goes from the view to the component's OnButton
 * and on to Select, which runs the option and then updates that one button. New buttons start
 * active, so an option's own answer first counts at RefreshVisibility or after a click.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Makes a button for each option, and shows it while the option says so.</summary>
public sealed class UISettingsButtonsManager : OrvaneObject
{
    private readonly record struct SettingsButtonOption(ISettingsOption Option, ISettingsButtonComponent Component);

    private readonly Node _buttonsParent;
    private readonly List<SettingsButtonOption> _buttons = [];

    public UISettingsButtonsManager(Node buttonsParent, List<ISettingsOption> options)
    {
        _buttonsParent = buttonsParent;
        foreach (var option in options) _buttons.Add(new SettingsButtonOption(option, CreateButton(option)));
    }

    public void RefreshVisibility()
    {
        // Asks the options anew, so call this when something they depend on has changed.
        foreach (var (option, component) in _buttons) component.SetActive(option.ShouldOptionBeActive().Value);
    }

    protected override void OnDispose()
    {
        foreach (var (option, component) in _buttons)
        {
            // The manager takes over the options it is given and disposes them with their buttons,
            // so they must not be used after it.
            option.Dispose();
            component.Dispose();
        }

        _buttons.Clear();
        base.OnDispose();
    }

    private ISettingsButtonComponent CreateButton(ISettingsOption option)
    {
        var component = CreateComponent<ISettingsButtonComponent>();
        component.Setup(_buttonsParent);
        component.SetText(option.GetDefaultText());
        if (option.IsLocalizationEnabled()) component.SetLocalizationKey(option.GetLocalizedTerm());
        else
        {
            // Localization goes off before the text is set, so the default text is what is written
            // last.
            component.DisableLocalizations();
            component.SetText(option.GetDefaultText());
        }

        component.OnButton.Join(CreateAsyncHandler(() => Select(option, component)));
        component.SetActive(true);
        return component;
    }

    private static async Task Select(ISettingsOption option, ISettingsButtonComponent component)
    {
        // Awaited first, because running the option may change whether it should still be shown.
        // If it throws, the visibility stays as it was.
        await option.OnSelected();
        component.SetActive(option.ShouldOptionBeActive().Value);
    }
}

public interface ISettingsButtonComponent : IDisposable
{
    OrvaneEventSource OnButton { get; set; }
    void Setup(Engine.Node parent);
    void SetActive(bool isActive);
    void SetText(string text);
    void SetLocalizationKey(string term);
    void DisableLocalizations();
}

/// <inheritdoc cref="ISettingsButtonComponent"/>
[AutoRegisterComponent]
public sealed class SettingsButtonComponent : OrvaneComponent, ISettingsButtonComponent
{
    /// <summary>
    /// Null until Setup has run, so Setup has to come before the methods that use it.
    /// </summary>
    private ISettingsButtonView _view = null!;

    public OrvaneEventSource OnButton { get; set; } = new();

    public void Setup(Node parent)
    {
        _view = GetDependency<IViewProvider>().Get<ISettingsButtonView>(parent)!;
        // Forwards the view's click, so listeners need to know only the component.
        _view.OnClick.Join(CreateHandler(OnButton));
    }

    public void SetActive(bool isActive) => _view.SetActive(isActive);

    public void SetText(string text) => _view.SetButtonText(text);

    public void SetLocalizationKey(string term) => _view.SetLocalizationKey(term);

    public void DisableLocalizations() => _view.DisableLocalizations();
}
