/*
 * Builds a headless host with one canvas node, places rectangles on that canvas and plays a finger
 * on it. A touch is reported to the shared input first and then read by a frame of the host, so
 * its effects can be checked as soon as the call returns. Dispose ends the host, so tests hold
 * this in a using declaration.
 */
using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Interface;

using Input = Engine.Input;

/// <summary>A host with a canvas, and a finger that touches it.</summary>
internal sealed class TestCanvas : IDisposable
{
    public TestCanvas()
    {
        Host = new HeadlessHost();
        Root = new Node("Canvas");
        Root.Add<Canvas>();
    }

    public HeadlessHost Host { get; }
    public Node Root { get; }

    /// <summary>A node with a rectangle, placed by its lower left corner.</summary>
    public Node Make(string name, float x, float y, float width, float height, Node? parent = null)
    {
        var node = new Node(name);
        node.SetParent(parent ?? Root, keepWorldPlacement: false);
        var rectangle = node.Add<Rectangle>();
        (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (rectangle.AnchoredPosition, rectangle.SizeDelta) = (new Vector2(x, y), new Vector2(width, height));
        return node;
    }

    public void Touch(TouchPhase phase, float x, float y)
    {
        Input.Report(0, new Vector2(x, y), phase);
        Host.Frame();
    }

    public void Tap(float x, float y)
    {
        Touch(TouchPhase.Began, x, y);
        Touch(TouchPhase.Ended, x, y);
        // One frame follows the release, so a tap takes three frames in all.
        Host.Frame();
    }

    public void Dispose() => Host.Dispose();
}
