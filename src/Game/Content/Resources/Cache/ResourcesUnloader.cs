/*
 * Frees a loaded content object in the way its type needs: the object's class is mapped to a
 * ResourceType, which selects the case.
 */
using Orvane.Engine;

namespace Orvane.Content;

public class ResourcesUnloader
{
    public void Unload(object resourceToUnload)
    {
        // Looks up the exact runtime type, so a derived class needs its own entry in the map.
        if (!ResourcesProvisionHelper.ResourceTypeMap.TryGetValue(resourceToUnload.GetType(), out var type))
        {
            OVL.Error((object)$"{nameof(ResourcesUnloader)}. {nameof(Unload)}. Resource type does not exists in types map! Type: {resourceToUnload.GetType().Name}");
            return;
        }

        switch (type)
        {
            case ResourceType.Texture: EngineObject.Destroy((EngineObject)resourceToUnload); break;
            // A text goes with its last reader.
            case ResourceType.TextFile: break;
            default: OVL.Error((object)$"{nameof(ResourcesUnloader)}. {nameof(Unload)}. Unsupported resource type! ResourceType: {type}"); break;
        }
    }
}
