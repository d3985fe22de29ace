/*
 * Pools ArtMeshRenderer objects, with all behaviour inherited from the generic base.
 */
namespace Orvane.Gameplays.Coloring;

public sealed class ArtRenderersPool : Pool<ArtMeshRenderer>;
