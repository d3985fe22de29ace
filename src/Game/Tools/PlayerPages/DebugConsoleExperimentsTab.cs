using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>The page with a button for each running experiment.</summary>
public sealed class DebugConsoleExperimentsTab : OrvaneSceneObject
{
    [Field] private Template experimentButtonTemplate = null!;
    [Inject] private readonly IExperimentsProviderDebug _experimentsProviderDebug = null!;

    protected override void OnStart() => UsingObjectScope(() =>
    {
        foreach (var name in _experimentsProviderDebug.GetActiveExperiments().ToList())
            experimentButtonTemplate.Instantiate<DebugConsoleExperimentButton>(Node).Initialize(name);
    });
}

/// <summary>Steps through the variants of one experiment, and forces each in turn.</summary>
public sealed class DebugConsoleExperimentButton : OrvaneSceneObject
{
    [Field] private Text _experimentText = null!;
    [Inject] private readonly IExperimentsProviderDebug _experimentsProviderDebug = null!;
    [Inject] private readonly IExperimentsProvider _experimentsProvider = null!;

    private string _experimentName = "";
    private string _currentVariant = "";

    public void Initialize(string experimentName)
    {
        (_experimentName, _currentVariant) = (experimentName, _experimentsProvider.GetVariant(experimentName).VariantName);
        UpdateText();
    }

    public void RotateExperiment()
    {
        var variants = _experimentsProviderDebug.GetVariantNames(_experimentName).ToList();
        if (variants.Count > 0) ForceVariant(variants[(variants.IndexOf(_currentVariant) + 1) % variants.Count]);
    }

    public void ForceVariant(string variantName)
    {
        _currentVariant = variantName;
        _experimentsProviderDebug.ForceVariant(_experimentName, variantName);
        UpdateText();
    }

    private void UpdateText() =>
        _experimentText.Content = $"{_experimentName}\n{_currentVariant}{(_experimentsProviderDebug.IsVariantForced(_experimentName) ? " (forced)" : "")}";
}
