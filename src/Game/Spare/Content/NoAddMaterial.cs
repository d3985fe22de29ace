/*
 * Fills the place of an additional material while leaving the image untouched.
 */
using Orvane.Engine.Interface;

namespace Orvane.Content;

public sealed class NoAddMaterial : AdditionalMaterialBase
{
    public override void AddMaterialToRawImage(RawImage image, bool isCanvasMaterial, bool isGalleryCover) { }
}
