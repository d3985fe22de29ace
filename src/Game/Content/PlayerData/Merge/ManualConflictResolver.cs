using Orvane.Services;

namespace Orvane.Content;

/// <summary>Takes the record that holds all that the other one does. Where each has something of its own, the player decides.</summary>
public class ManualConflictResolver : OrvaneObject, IConflictResolver
{
    /// <summary>With the cloud's save id, what came of the comparison, who decided and which record stays.</summary>
    [LogEvent("PlayerData", "Evaluation", "Result", ["considerSaveID", "result", "source", "winner"])]
    public OrvaneEventSource<string, string, string, string> OnEvaluationFinish { get; set; } = new();

    [LogEvent("PlayerData", "Evaluation", "UserDecisionRequired")]
    public OrvaneEventSource OnManualSelectionDetected { get; set; } = new();

    public async Task<ConflictResolveResult> GetResolvedConflictData(IPlayerDataFacade newData, IPlayerDataFacade playerData, bool canRefuse)
    {
        OVL.Info("Staring manual cloud config resolve.");
        using var detection = CreateUseCase<ISaveDifferenceDetection>();
        var evaluation = detection.EvaluateDifference(playerData, newData);
        var isCloudBetter = evaluation.WinnerData == WinnerData.Second;
        switch (evaluation.Status)
        {
            case DifferenceEvaluation.ContainingData when isCloudBetter:
                OVL.Info("Conclusive data - cloud data is better than local data - applying changes.");
                return await Finish("AutoSelect", takesCloud: true);
            case DifferenceEvaluation.ContainingData:
                OVL.Info("Conclusive data - local data is better than cloud data - finishing manual resolve.");
                return await Finish("AutoSelectSkipp", takesCloud: false);
            case DifferenceEvaluation.NoDifference:
                OVL.Info($"No difference in cloud data: {playerData.CloudSaveID} vs {newData.CloudSaveID} - finishing manual resolve.");
                return await Finish("SelfConflict", takesCloud: false, winner: "None");
            case DifferenceEvaluation.SimilarData when isCloudBetter:
                OVL.Info("Similar data - cloud data is better than local data - finishing manual resolve.");
                return await Finish("AutoSelectSkipp", takesCloud: true);
            case DifferenceEvaluation.SimilarData:
                OVL.Info("Similar data - local data is better than cloud data - finishing manual resolve.");
                return await Finish("AutoSelectSkipp", takesCloud: false);
            default:
                return await ShowCloudResolverPopup();
        }

        async Task<ConflictResolveResult> ShowCloudResolverPopup()
        {
            OVL.Info("Manual user selecting cloud required - starting manual resolve.");
            OnManualSelectionDetected.Invoke();
            using var chooser = CreateUseCase<ICloudResolver>();
            var choice = await Async.WaitFor(chooser.DisplayCloudResolver(playerData, newData, canRefuse));
            if (choice == StorageType.Neither)
            {
                OnEvaluationFinish.Invoke(newData.CloudSaveID, evaluation.Status.ToString(), "ManualSelection", "None");
                return new ConflictResolveResult(null, MergeStatus.Refused);
            }

            var takesCloud = choice == StorageType.Cloud;
            OVL.Info(takesCloud
                ? "User selected cloud data - applying changes."
                : "User selected local data over cloud - finishing manual resolve.");
            return await Finish("ManualSelection", takesCloud);
        }

        async Task<ConflictResolveResult> Finish(string source, bool takesCloud, string? winner = null)
        {
            OnEvaluationFinish.Invoke(newData.CloudSaveID, evaluation.Status.ToString(), source, winner ?? (takesCloud ? "CloudSave" : "LocalSave"));
            await Async.DelayFrame();
            var data = await Async.WaitFor((takesCloud ? newData : playerData).GetDataToSaveLater());
            return new ConflictResolveResult(data, takesCloud ? MergeStatus.ChangesApplied : MergeStatus.NoChanges);
        }
    }
}
