namespace Orvane.Engine.Interface;

/// <summary>Keeps the text of its node in the chosen language.</summary>
public sealed class LocalisedLabel : Behaviour
{
    private readonly Dictionary<string, string> parameters = [];
    private string term = "";
    private string prefix = "";
    private string suffix = "";

    /// <summary>The term, such as "Menu/Settings". One that is missing is shown itself.</summary>
    [Field] public string Term { get => term; set => Set(ref term, value); }

    [Field] public string Prefix { get => prefix; set => Set(ref prefix, value); }
    [Field] public string Suffix { get => suffix; set => Set(ref suffix, value); }

    /// <summary>After the text was put in.</summary>
    public Signal Localised { get; } = new();

    /// <summary>The value of {[name]}, or of {0} for the name "0".</summary>
    public void SetParameter(string name, string value)
    {
        parameters[name] = value;
        if (IsActiveAndEnabled) Localise();
    }

    public string? GetParameter(string name) => parameters.GetValueOrDefault(name);

    /// <summary>Puts the text in now.</summary>
    public void Localise()
    {
        if (term.Length == 0 || Get<Text>() is not { } label) return;

        var text = Terms.TryTranslate(term, out var found) ? Terms.ApplyParameters(found, GetParameter) : term;
        foreach (var (name, value) in parameters) text = text.Replace($"{{{name}}}", value, StringComparison.Ordinal);
        label.Content = prefix + text + suffix;
        Localised.Invoke();
    }

    protected override void OnEnabled()
    {
        Terms.LanguageChanged += Localise;
        Localise();
    }

    protected override void OnDisabled() => Terms.LanguageChanged -= Localise;

    private void Set(ref string field, string value)
    {
        if (field == value) return;

        field = value;
        if (IsActiveAndEnabled) Localise();
    }
}
