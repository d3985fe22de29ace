namespace Orvane.Commons;

public static class FloatCollectionMethods
{
    public static bool Approximately(IEnumerable<float> firstCollection, IEnumerable<float> secondCollection) =>
        Approximately(firstCollection.ToArray(), secondCollection.ToArray());

    public static bool Approximately(float[] firstCollection, float[] secondCollection)
    {
        if (firstCollection.Length != secondCollection.Length) return false;

        for (var i = 0; i < firstCollection.Length; i++)
            if (!MathMethods.Approximately(firstCollection[i], secondCollection[i]))
                return false;
        return true;
    }
}
