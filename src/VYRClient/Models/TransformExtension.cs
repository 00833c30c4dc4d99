using System.Numerics;
using Engine;

namespace VYRClient;

public static class TransformExtension
{
    /// <summary>A child of that name goes before any that lies deeper.</summary>
    public static Transform? FindDeepChild(this Transform aParent, string aName)
    {
        var found = aParent.Find(aName);
        for (var i = 0; found == null && i < aParent.ChildCount; i++)
            found = aParent.Children[i].FindDeepChild(aName);
        return found;
    }

    /// <summary>Hangs a node on another, at its very place.</summary>
    public static void HangOn(this Transform node, Transform? parent)
    {
        node.SetParent(parent, false);
        node.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }
}
