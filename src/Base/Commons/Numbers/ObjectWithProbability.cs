namespace Orvane.Commons;

/// <summary>One candidate of a weighted draw. Weights need not add up to 1.</summary>
public class ObjectWithProbability<T>(T targetObject, float probability)
{
    public T targetObject = targetObject;
    public float probability = probability;
}
