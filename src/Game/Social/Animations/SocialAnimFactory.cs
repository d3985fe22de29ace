/*
 * Both methods find the skeleton data, a vibe's through the provider and the gift's as an asset,
 * and leave the rest to one helper, which instantiates the shared template under the parent.
 */
using Orvane.Engine;

namespace Orvane.Social;

/// <summary>Puts the gift box or a vibe somewhere, standing still. The caller owns the view.</summary>
public sealed class SocialAnimFactory : OrvaneObject
{
    public SocialSkeletonAnimationView CreateVibeAnim(string vibeId, Node parent, bool isForDialogs) =>
        InstantiateSocialSkeletonAnimationView(parent, GetDependency<ISocialGoodVibesProvider>().GetGoodVibeAnimationData(vibeId), isForDialogs);

    public SocialSkeletonAnimationView CreateGiftAnim(Node parent, bool isForDialogs) =>
        InstantiateSocialSkeletonAnimationView(parent, Assets.Need<SkeletonData>("Social/gv_gift"), isForDialogs);

    private static SocialSkeletonAnimationView InstantiateSocialSkeletonAnimationView(Node parent, SkeletonData data, bool isBigSize)
    {
        var view = Assets.Need<Template>("Social/SocialSkeletonAnimation").Instantiate<SocialSkeletonAnimationView>(parent);
        // Sets data, scale and rest pose; nothing moves until the caller runs an animation on the
        // view.
        view.Setup(data, isBigSize);
        return view;
    }
}
