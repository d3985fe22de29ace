using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>A value between two others.</summary>
public interface RatioInterpolable<T>
{
    /// <param name="factor">The share of the way, from 0 to 1.</param>
    T GetInterpolated(T from, T to, float factor);
}

/// <summary>
/// Fits a value of its element to the shape of the screen. Layouts are made for 16:9; a value for squarer screens holds in
/// full at 4:3, one for longer screens at 2:1, and between them the design's own value is left by degrees.
/// </summary>
public abstract class RatioDependent<T> : OrvaneSceneObject where T : RatioInterpolable<T>, new()
{
    [Field] private bool supportSquared;
    [Field] private T squaredData = new();
    [Field] private bool supportPanoramic;
    [Field] private T panoramicData = new();

    private T defaultData = new();
    private RatioInfo ratioInfo = new(RatioType.Panoramic, 0);
    private T interpolatedData = new();

    /// <summary>Gives the value for squarer screens by code, before the element starts.</summary>
    public void SupportSquared(T data) => (supportSquared, squaredData) = (true, data);

    public T GetInterpolatedData() => interpolatedData;

    /// <summary>Takes the element as it is now for the design, and fits it again.</summary>
    public void ForceRefresh()
    {
        Initialize();
        RefreshVisuals();
    }

    /// <summary>Notes the design's own state and works out the value. Overrides note theirs first.</summary>
    protected new virtual void Initialize()
    {
        defaultData = GetDefaultData();
        // A wider screen is as high as a phone: whatever is made for one has its room there, and keeps its size.
        ratioInfo = RatioInfo.GetRatioInfo(Screen.PhoneWidth, Screen.Height);
        var chosen = ratioInfo.RatioType switch
        {
            RatioType.Squared => supportSquared ? squaredData : defaultData,
            RatioType.Panoramic => supportPanoramic ? panoramicData : defaultData,
            _ => NotDefined(),
        };
        interpolatedData = chosen.GetInterpolated(defaultData, chosen, ratioInfo.Factor);
    }

    protected virtual T GetDefaultData() => new();

    protected virtual void RefreshVisuals() { }

    protected override void OnStart() => ForceRefresh();

    private T NotDefined()
    {
        OVL.Error("NotDefinedBehaviour");
        return defaultData;
    }
}
