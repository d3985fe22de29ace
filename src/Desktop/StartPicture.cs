using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Desktop;

/// <summary>What the window shows while the application wakes up. It makes way for the first picture of the application itself.</summary>
internal sealed class StartPicture : Behaviour
{
    public static void Show(WindowHost host)
    {
        Renderer.Surround = Assets.Load<Template>("StartPicture")!.Instantiate().GetInChildren<Image>()!.Color;
        host.Present();
    }

    protected override void OnLateUpdate()
    {
        if (Camera.Main != null || Node.FindComponents<Canvas>().Count > 1) DestroyNow(Node);
    }
}
