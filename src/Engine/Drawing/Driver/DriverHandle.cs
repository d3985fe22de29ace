namespace Orvane.Engine.Drawing;

/// <summary>Something on the graphics card. When nobody holds it any more, it is freed on the main thread.</summary>
internal sealed class DriverHandle(IDrawingDriver driver, DriverHandle.Kind kind, int id)
{
    public enum Kind { Texture, Target, Buffer, Vertices, Program }

    private static readonly Lock Gate = new();
    private static readonly List<DriverHandle> Unused = [];
    private readonly Kind kind = kind;
    private bool isFree;

    public IDrawingDriver Driver { get; } = driver;
    public int Id { get; } = id;

    public void Free()
    {
        if (isFree) return;

        isFree = true;
        GC.SuppressFinalize(this);
        lock (Gate) Unused.Add(this);
    }

    ~DriverHandle()
    {
        lock (Gate) Unused.Add(this);
    }

    public static void DeleteUnused(IDrawingDriver driver)
    {
        if (Unused.Count == 0) return;

        lock (Gate)
        {
            foreach (var handle in Unused)
            {
                // The things of an earlier driver are gone with it.
                if (!ReferenceEquals(handle.Driver, driver)) continue;

                if (handle.kind == Kind.Texture) driver.DeleteTexture(handle.Id);
                else if (handle.kind == Kind.Target) driver.DeleteTarget(handle.Id);
                else if (handle.kind == Kind.Buffer) driver.DeleteBuffer(handle.Id);
                else if (handle.kind == Kind.Vertices) driver.DeleteVertices(handle.Id);
                else driver.DeleteProgram(handle.Id);
            }

            Unused.Clear();
        }
    }
}
