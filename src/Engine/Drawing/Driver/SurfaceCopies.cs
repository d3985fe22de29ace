using System.Runtime.InteropServices;

namespace Orvane.Engine.Drawing;

/// <summary>Brings surfaces onto the graphics card when they are used there.</summary>
internal static class SurfaceCopies
{
    private static uint[] premultiplied = [];

    /// <summary>The driver's texture, with all changes up to now.</summary>
    public static int Get(Surface surface, IDrawingDriver driver)
    {
        if (!ReferenceEquals(surface.Handle?.Driver, driver)) Make(surface, driver);
        if (surface is Texture { IsWaiting: true } texture) Send(texture, driver);
        if (surface.AppliedSampling != surface.SamplingVersion)
        {
            driver.SetSampling(surface.Handle!.Id, surface.Filter, surface.Wrap, surface.HasMipmaps);
            surface.AppliedSampling = surface.SamplingVersion;
        }

        // What cameras have drawn gets its smaller copies when somebody first looks at it.
        if (surface is RenderTarget { HasMipmaps: true } target && target.MipmapsVersion != target.Version)
        {
            target.MipmapsVersion = target.Version;
            driver.MakeMipmaps(surface.Handle!.Id);
        }

        return surface.Handle!.Id;
    }

    /// <summary>The driver's frame of a target.</summary>
    public static int GetFrame(RenderTarget target, IDrawingDriver driver)
    {
        var texture = Get(target, driver);
        if (!ReferenceEquals(target.Frame?.Driver, driver))
        {
            var frame = driver.MakeTarget(texture, target.Width, target.Height, hasDepth: true, target.Samples, target.Format);
            target.Frame = new DriverHandle(driver, DriverHandle.Kind.Target, frame);
        }

        return target.Frame!.Id;
    }

    private static void Make(Surface surface, IDrawingDriver driver)
    {
        if (surface.Width > driver.LargestTexture || surface.Height > driver.LargestTexture)
            throw new InvalidOperationException($"'{surface.Name}' measures {surface.Width} × {surface.Height} pixels; this graphics card takes {driver.LargestTexture} at most.");

        surface.Handle = new DriverHandle(driver, DriverHandle.Kind.Texture, driver.MakeTexture(surface.Width, surface.Height, surface.Format, surface.HasMipmaps));
        surface.AppliedSampling = 0;
        // All of it, whatever has changed since another driver got it.
        if (surface is Texture { IsReadable: true } texture) texture.SendAll();
    }

    private static void Send(Texture texture, IDrawingDriver driver)
    {
        if (texture.TakeCopies() is [var whole, .. var smaller])
        {
            driver.WriteTexture(texture.Handle!.Id, 0, 0, texture.Width, texture.Height, texture.Format, whole);
            if (smaller.Length > 0) driver.WriteSmallerCopies(texture.Handle.Id, texture.Width, texture.Height, texture.Format, smaller);
        }
        else
        {
            SendPixels(texture, driver);
        }

        texture.MarkSent();
    }

    private static void SendPixels(Texture texture, IDrawingDriver driver)
    {
        var (from, to) = texture.ChangedRows == default ? (0, texture.RowsInUse ?? texture.Height) : texture.ChangedRows;
        var stride = texture.Width * texture.BytesPerPixel;
        ReadOnlySpan<byte> pixels = texture.TakePixels()[(from * stride)..(to * stride)];
        // Painted colours are blended and averaged rightly only when alpha is multiplied in; data is left as it is.
        if (texture is { Format: PixelFormat.Rgba8, IsLinear: false }) pixels = Premultiply(MemoryMarshal.Cast<byte, uint>(pixels));
        driver.WriteTexture(texture.Handle!.Id, 0, from, texture.Width, to - from, texture.Format, pixels);
        if (!texture.HasMipmaps) return;

        if (texture.Format == PixelFormat.Rgba8 && pixels.Length == stride * texture.Height)
            driver.WriteSmallerCopies(texture.Handle.Id, texture.Width, texture.Height, texture.Format, MadePixels.Shrink(MemoryMarshal.Cast<byte, uint>(pixels), texture.Width, texture.Height));
        else
            driver.MakeMipmaps(texture.Handle.Id);
    }

    private static ReadOnlySpan<byte> Premultiply(ReadOnlySpan<uint> pixels)
    {
        if (MadePixels.IsOpaque(pixels)) return MemoryMarshal.AsBytes(pixels);

        if (premultiplied.Length < pixels.Length) premultiplied = new uint[pixels.Length];
        var to = premultiplied.AsSpan(0, pixels.Length);
        for (var i = 0; i < pixels.Length; i++) to[i] = MadePixels.Premultiply(pixels[i]);

        // A large picture passes once; its working space must not stay.
        if (premultiplied.Length > 1 << 18) premultiplied = [];
        return MemoryMarshal.AsBytes(to);
    }
}
