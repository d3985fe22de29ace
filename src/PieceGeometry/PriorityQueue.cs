/*
 * Turns the library's lowest-first queue into a highest-first one by negating each priority;
 * values of equal priority come out in no promised order.
 */
namespace Orvane.PieceGeometry;

public sealed class QueueEmptyException : Exception;

/// <summary>Gives the value of the highest priority first.</summary>
public sealed class PriorityQueue<T>
{
    private readonly PriorityQueue<T, float> lowestFirst = new();

    public void Add(T value, float priority) => lowestFirst.Enqueue(value, -priority);

    public bool IsEmpty() => lowestFirst.Count == 0;

    public T Dequeue() => IsEmpty() ? throw new QueueEmptyException() : lowestFirst.Dequeue();
}
