using System.Numerics;
using Engine;

namespace VYRClient;

public static class TransformExtension
{
    /// <summary>Finds an object by name anywhere below this one. A direct child comes before deeper ones.</summary>
    [PublicAPI]
    public static Transform? FindDeepChild(this Transform aParent, string aName)
    {
        var found = aParent.Find(aName);
        for (var i = 0; found == null && i < aParent.ChildCount; i++)
            found = aParent.Children[i].FindDeepChild(aName);
        return found;
    }

    /// <summary>Attaches a node to a parent, at the parent's position, rotation and scale.</summary>
    public static void AttachTo(this Transform node, Transform? parent)
    {
        node.SetParent(parent, keepWorld: false);
        node.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }
}
