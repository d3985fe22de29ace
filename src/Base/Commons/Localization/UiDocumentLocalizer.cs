using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Commons;

/// <summary>Writes the translations of its terms into the interface document on the same node.</summary>
public class UiDocumentLocalizer : Behaviour
{
    /// <summary>An element of the document by its name, and the term that it shows.</summary>
    public class Binding
    {
        [Field] public string elementName = "";
        [Field] public string term = "";
    }

    [Field] private List<Binding> _bindings = [];
    private Document? _document;

    /// <summary>To be called again whenever the language has changed. What has no translation keeps its text.</summary>
    public void Apply()
    {
        if (_document == null || _document.Root is not { } root) return;

        foreach (var binding in _bindings)
        {
            if (string.IsNullOrEmpty(binding.elementName) || Terms.Translate(binding.term) is not { Length: > 0 } text) continue;
            if (root.Find(binding.elementName) is { Kind: "label" or "button" } element) element.Text = text;
        }
    }

    protected override void OnWake() => _document = Get<Document>();
}
