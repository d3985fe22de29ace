/*
 * Pools the picture's mesh renderers; all of its behaviour is inherited.
 */
using Orvane.Commons.Pools;

namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Art.Renderer;

public sealed class ArtRenderersPool : Pool<ArtMeshRenderer>;
