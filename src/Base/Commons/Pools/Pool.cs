using System.Numerics;
using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>
/// Copies of a template that are used again instead of being destroyed, the longest idle one first. Whoever takes
/// one places and activates it, or its class does in <see cref="PoolingObject{T}.BeforeGetFromPool"/>.
/// </summary>
public abstract class Pool<T> : OrvaneSceneObject where T : PoolingObject<T>
{
    private static readonly Vector3 ParkingPlace = new(99999);

    [Field] private T template = null!;
    [Field] private int precreatedCopies = 0;
    private readonly List<T> _copies = [];
    private bool _isPoolDisposed;

    public T GetObject()
    {
        ClearCopiesFromNullElements();
        if (_copies.Count == 0) CreateCopies(1);

        var copy = _copies[0];
        copy.Acquire();
        _copies.Remove(copy);
        return copy;
    }

    public void ReturnObject(PoolingObject<T> toReturn)
    {
        if (_isPoolDisposed) return;

        Park(toReturn);
        toReturn.Node.SetParent(Node);
        toReturn.Dispose();
        _copies.Add((T)toReturn);
    }

    protected override void OnWake()
    {
        base.OnWake();
        CreateCopies(precreatedCopies);
    }

    protected override void OnDestroyed()
    {
        _isPoolDisposed = true;
        base.OnDestroyed();
    }

    private void CreateCopies(int count) => UsingObjectScope(() =>
    {
        for (var i = 0; i < count; i++)
        {
            var copy = template.Node.Copy(Node).Get<T>()!;
            copy.Node.Position = Vector3.Zero;
            copy.Node.Rotation = Quaternion.Identity;
            copy.SetPool(this);
            Park(copy);
            _copies.Add(copy);
        }
    });

    private void ClearCopiesFromNullElements()
    {
        for (var i = _copies.Count - 1; i >= 0; i--)
        {
            if (_copies[i] != null) continue;

            _copies.RemoveAt(i);
            Log.Warning("Pool ClearCopiesFromNullElements Empty element in copies");
        }
    }

    private static void Park(PoolingObject<T> copy)
    {
        copy.Node.Position = ParkingPlace;
        copy.Node.SetActive(false);
    }
}
