using Orvane.Engine;

namespace Orvane.UI;

/// <summary>The names of tags in the player's language.</summary>
public interface ICollectionTagsLocalizationsProvider
{
    /// <summary>The language is another one now.</summary>
    OrvaneEventSource OnLocalized { get; set; }

    string GetTranslation(Tag tag);
}

/// <inheritdoc cref="ICollectionTagsLocalizationsProvider"/>
[AutoRegister]
public sealed class CollectionTagsLocalizationsProvider : OrvaneObject, ICollectionTagsLocalizationsProvider
{
    public CollectionTagsLocalizationsProvider() => Terms.LanguageChanged += OnLanguageChanged;

    public OrvaneEventSource OnLocalized { get; set; } = new();

    public string GetTranslation(Tag tag) => Terms.Translate(tag.Name == "marowen" ? "MultiMetaGame/TITLE" : $"Tags/tag_{tag.Name}");

    protected override void OnDispose()
    {
        Terms.LanguageChanged -= OnLanguageChanged;
        base.OnDispose();
    }

    private void OnLanguageChanged() => OnLocalized.Invoke();
}
