using Orvane.Engine;

namespace Orvane.Toolkit.AssetSwapper;

/// <summary>The scene objects that the build replaces by templates.</summary>
public class SwappableTemplates : DataAsset
{
    [Field] public List<Template> Templates { get; private set; } = [];
}

public class Template
{
    [Field] public string TemplatePath = "";
    [Field] public string OriginalObjectPath = "";
}

/// <summary>The words that templates contain, and what the build puts in their place.</summary>
public class SwapperTemplateKeys : DataAsset
{
    [Field] public List<TemplateKeyValue> Keys { get; private set; } = [];

    protected override void OnLoaded()
    {
        if (Keys.DistinctBy(pair => pair.Key).Count() < Keys.Count)
            throw new InvalidOperationException("Duplicate keys are not allowed in SwapperTemplateKeys.");
    }
}

public class TemplateKeyValue
{
    [Field] public string Key = "";
    [Field] public string Value = "";
}
