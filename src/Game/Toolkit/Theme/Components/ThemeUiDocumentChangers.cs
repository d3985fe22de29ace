using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Colours elements of an interface document.</summary>
public sealed class ThemeColorUiDocumentChanger : OrvaneSceneObject
{
    public enum ColorProperty
    {
        Color = 0,
        BackgroundColor = 1,
        BorderColor = 2,
        BackgroundImageTintColor = 3,
    }

    public sealed class Binding
    {
        [Field] public string elementName = "";
        [Field] public ColorProperty colorProperty;
        [Field] public ColorPlacement colorPlacement;
    }

    [Field] private List<Binding> _bindings = [];
    [Inject] private readonly IThemesManager _themesManager = null!;
    private readonly List<Action<Color>> _registeredActions = [];
    private Document? _document;

    protected override void OnEnabled()
    {
        _document = Get<Document>();
        _registeredActions.Clear();
        foreach (var binding in _bindings)
        {
            Action<Color> action = color => SetColor(binding, color);
            _registeredActions.Add(action);
            _themesManager.RegisterForColorChange(action, binding.colorPlacement);
        }
    }

    protected override void OnDisabled()
    {
        foreach (var action in _registeredActions) _themesManager.RemoveFromColorChange(action);
        _registeredActions.Clear();
    }

    private void SetColor(Binding binding, Color color)
    {
        if (_document == null || _document.Root?.Find(binding.elementName)?.Style is not { } style) return;

        switch (binding.colorProperty)
        {
            case ColorProperty.Color: style.TextColor = color; break;
            case ColorProperty.BackgroundColor: style.Background = color; break;
            case ColorProperty.BorderColor:
                style.BorderTopColor = style.BorderRightColor = style.BorderBottomColor = style.BorderLeftColor = color;
                break;
            case ColorProperty.BackgroundImageTintColor: style.BackgroundImageTint = color; break;
        }
    }
}

/// <summary>Tells the style sheet of an interface document by the class "theme-dark" that it is dark.</summary>
public sealed class ThemeModeUiDocumentChanger : OrvaneSceneObject
{
    private const string DarkClass = "theme-dark";

    [Inject] private readonly IThemesManager _themesManager = null!;
    private Document? _document;
    private bool _isSubscribed;

    protected override void OnEnabled()
    {
        _document = Get<Document>();
        Apply(_themesManager.IsDarkMode);
        if (_isSubscribed) return;

        _isSubscribed = true;
        _themesManager.OnDarkModeStateChanged.Join(CreateHandler<bool>(Apply));
    }

    private void Apply(bool isDarkMode)
    {
        if (_document == null || _document.Root is not { } root) return;

        if (isDarkMode) root.AddClass(DarkClass);
        else root.RemoveClass(DarkClass);
    }
}
